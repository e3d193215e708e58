import { useState } from 'react'

import { screensKey } from '../../config/routes'
import { navigate, useClose, useParams } from '../../navigation/navigation'
import { callEditStudent } from '../../server/endpoints/classManagement'
import { credentials } from '../../state/store'
import { ImagePack_Section, type ImagePack } from '../../stores/class'
import { tryToStore } from '../../stores/common/saving'
import { Students } from '../../stores/students'
import { ClassesManagement, global_Error } from '../../texts/keys'
import { isWholeCellphone } from '../../utils/digits'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'
import { usePublishing } from '../common/usePublishing'
import { followStudents } from './followStudents'
import { failureOf, studentsOfSemester } from './requests'
import { changeOnce, isAsSent } from './sendOnce'
import { usePictures } from './usePictures'

const texts = ClassesManagement.StudentProfile

/** A student's profile while it is changed. */
export function useStudentProfile() {
  const { student } = useParams(screensKey.ClassesManagePages.StudentProfile)
  const { StudentID } = student
  const close = useClose()
  const { isSending, publish } = usePublishing(`Student ${StudentID}`, close)
  const [before, setBefore] = useState({
    FirstName: student.FirstName ?? undefined,
    LastName: student.LastName ?? undefined,
    CellphoneMother: student.CellphoneMother ?? undefined,
    CellphoneFather: student.CellphoneFather ?? undefined,
  })
  const [form, setForm] = useState(before)
  const change = (fields: Partial<typeof form>) => setForm((now) => ({ ...now, ...fields }))
  const [picture, setPicture] = useState<ImagePack>()
  const choosePicture = usePictures(
    { title: texts.chooseImageDialogTitle, imageType: ImagePack_Section.userImage },
    setPicture,
  )

  const { CellphoneMother, CellphoneFather } = form
  const hasNewNumbers = CellphoneMother !== before.CellphoneMother || CellphoneFather !== before.CellphoneFather

  /** Half a number mustn't take the place of the right one. */
  const isHalf = (typed?: string, stored?: string) => !!typed && typed !== stored && !isWholeCellphone(typed)
  const wrongNumber = isHalf(CellphoneMother, before.CellphoneMother)
    ? texts.snackBar.wrongMotherCellPhone
    : isHalf(CellphoneFather, before.CellphoneFather)
      ? texts.snackBar.wrongFatherCellPhone
      : undefined

  function invite() {
    if (!hasNewNumbers) return SnackBars.show(snackBarTypes.warning, texts.snackBar.enterParentsCellPhone)
    if (wrongNumber) return SnackBars.show(snackBarTypes.error, wrongNumber)
    navigate(screensKey.InviteParentLightBox, {
      student: { StudentID, ...form },
      isDisableTextInput: true,
      onGoBack: () => setBefore({ ...before, CellphoneMother, CellphoneFather }),
    })
  }

  async function send() {
    const edited = { StudentID, ...form, FK_ProfileImageID: picture?.FK_ImageID ?? undefined }
    const answer = await changeOnce(`edit: student ${StudentID}`, {
      list: studentsOfSemester,
      find: (students) => students.some((other) => isAsSent(edited, other)),
      send: () => callEditStudent(...credentials(), edited),
    })
    return answer.ok || (await failureOf(answer.message)).reason
  }
  const save = () =>
    publish({
      refusal: !form.FirstName?.trim()
        ? texts.snackBar.noFirstName
        : !form.LastName?.trim()
          ? texts.snackBar.noLastName
          : wrongNumber,
      steps: [[send, global_Error]],
      onSaved() {
        const { FirstName, LastName } = form
        if (Students.GetByStudentID(StudentID))
          tryToStore(() => Students.UpdateStudentClassList({ StudentID, FirstName, LastName }))
        followStudents({ student: { StudentID, ...form } })
      },
    })

  return {
    form,
    change,
    imageUrl: picture?.ImageUrl ?? student.ImageUrl,
    choosePicture,
    hasNewNumbers,
    invite,
    isSending,
    save: () => void save(),
    close,
  }
}
