import { useState } from 'react'

import { screensKey } from '../../config/routes'
import { navigate, useClose, useIsOpen, useParams } from '../../navigation/navigation'
import { callGetOnlineClassBasees, callGetOnlineCourses } from '../../server/endpoints/classManagement'
import { useAppState } from '../../state/store'
import { useDraft } from '../../state/useDraft'
import { getSchoolClassTmpObject, type ClassBase, type OfferedCourse } from '../../stores/class'
import { class_management_no_item_to_edit, global_NoInternet } from '../../texts/keys'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'
import { changesOf, formOf, readers, refusalOf } from './classForm'
import { followClass } from './followClass'
import { asker, classesOfSemester, showFailure, useSending } from './requests'
import { isMadeBy, saveClass } from './saveClass'
import { useGivingUp } from '../common/useGivingUp'
import { useOnline } from './useOnline'
import { useOnlineList } from './useOnlineList'

/** What is typed and chosen about a class, and its way to the service. */
export function useClassEditor() {
  const { schoolClass, onGoBack } = useParams(screensKey.ClassesManagePages.AddEditClass)
  const { currentSchool, currentSemesterID = 0 } = useAppState((state) => state.userData)
  const schoolID = currentSchool?.SchoolID ?? 0
  const close = useClose()
  const isOpen = useIsOpen()
  const isOnline = useOnline()
  const { isSending, send } = useSending()
  const [before] = useState(() => formOf(schoolClass))
  const draft = useDraft(schoolClass ? `Class ${schoolClass.ClassID}` : `Class of school ${schoolID}`, before, readers)
  const { fields: form, change } = draft
  useGivingUp({ draft, texts: ['name'], isStored: !!schoolClass, isSaving: () => isSending })

  // A new class whose answer was lost on an earlier visit may stand in the list by now: then the form begins empty.
  const [left] = useState(schoolClass ? undefined : form.sent)
  const settled = useOnlineList(isOnline && left ? currentSemesterID : undefined, async (id) => {
    const answer = await classesOfSemester(id)
    if (typeof answer.result !== 'string' && answer.result.some(isMadeBy(left))) draft.drop()
    return answer
  })

  const bases = useOnlineList(isOnline ? schoolID : undefined, (id) => callGetOnlineClassBasees(...asker(), id))
  const courses = useOnlineList(isOnline ? form.base?.ClassBaseID : undefined, (id) =>
    callGetOnlineCourses(...asker(), currentSemesterID, id),
  )
  const lists = [settled, bases, courses]

  async function request() {
    const { name, base, picture, courses: chosen } = form
    if (!base) return
    const record = schoolClass
      ? { ...schoolClass, ...changesOf(form, before) }
      : getSchoolClassTmpObject(name, base, chosen, picture, schoolID, currentSemesterID)
    const answer = await saveClass(record, form.sent, (sent) => change({ sent }))
    if (!answer.ok) return showFailure(answer.message)
    draft.drop()
    const ClassID = schoolClass?.ClassID ?? answer.result?.ClassID
    followClass({ ...record, ClassID })
    onGoBack?.(schoolClass && { schoolClass: { ...record, ClassID: schoolClass.ClassID } })
    // The page of a new class takes the editor's place: from there the way back leads to whoever opened the editor.
    if (!schoolClass && ClassID && isOpen()) {
      navigate(screensKey.ClassesManagePages.ClassStudents, { schoolClass: { ...record, ClassID }, onGoBack: () => onGoBack?.() })
    }
    close()
  }

  function save() {
    const isSame = schoolClass && !form.sent && Object.keys(changesOf(form, before)).length === 0
    const refusal = isOnline ? (refusalOf(form) ?? (isSame && class_management_no_item_to_edit)) : global_NoInternet
    if (refusal) SnackBars.show(snackBarTypes.error, refusal)
    else send(request)
  }

  return {
    isEdit: schoolClass !== undefined,
    isOnline,
    form,
    change,
    bases,
    courses,
    failure: lists.find(({ failure }) => failure)?.failure,
    isBusy: isSending || (isOnline && left !== undefined && !settled.rows && !settled.failure),
    save,
    /** The courses belong to the base. */
    chooseBase: (base: ClassBase) => change(base.ClassBaseID === form.base?.ClassBaseID ? { base } : { base, courses: [] }),
    dropCourse: (dropped: OfferedCourse) => change({ courses: form.courses.filter((course) => course !== dropped) }),
    retry() {
      for (const list of lists) if (!list.rows) list.read()
    },
    back() {
      onGoBack?.()
      close()
    },
  }
}
