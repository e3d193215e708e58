import { useState } from 'react'

import { screensKey } from '../../config/routes'
import { navigate, useClose, useIsOpen, useParams } from '../../navigation/navigation'
import { callGetOnlineClassBasees, callGetOnlineCourses } from '../../server/endpoints/classManagement'
import { credentials, useAppState } from '../../state/store'
import { useDraft } from '../../state/useDraft'
import { getSchoolClassTmpObject, type ClassBase, type NewClassRecord, type OfferedCourse } from '../../stores/class'
import { class_management_no_item_to_edit, global_Error } from '../../texts/keys'
import { useGivingUp } from '../common/useGivingUp'
import { isBeingSaved, usePublishing } from '../common/usePublishing'
import { changesOf, formOf, readers, refusalOf } from './classForm'
import { followClass } from './followClass'
import { classesOfSemester, failureOf } from './requests'
import { isMadeBy, saveClass } from './saveClass'
import { useWasOnline } from './useWasOnline'
import { useOnlineList } from './useOnlineList'

/** What is typed and chosen about a class, and its way to the service. */
export function useClassEditor() {
  const { schoolClass, onGoBack } = useParams(screensKey.ClassesManagePages.AddEditClass)
  const { currentSchool, currentSemesterID = 0 } = useAppState((state) => state.userData)
  const schoolID = currentSchool?.SchoolID ?? 0
  const close = useClose()
  const isOpen = useIsOpen()
  const wasOnline = useWasOnline()
  const [before] = useState(() => formOf(schoolClass))
  const key = schoolClass ? `Class ${schoolClass.ClassID}` : `Class of school ${schoolID}`
  const draft = useDraft(key, before, readers)
  const { fields: form, change } = draft
  const back = () => {
    onGoBack?.()
    close()
  }
  const { isSending, publish } = usePublishing(key, back)
  useGivingUp({ draft, asksAbout: ['name'], isStored: !!schoolClass, isSaving: () => isBeingSaved(key) })

  // A new class whose answer was lost on an earlier visit may stand in the list by now: then the form begins empty.
  const [left] = useState(schoolClass || isBeingSaved(key) ? undefined : draft.typed)
  const settled = useOnlineList(wasOnline && left?.sent ? currentSemesterID : undefined, async (id) => {
    const answer = await classesOfSemester(id)
    if (left && typeof answer.result !== 'string' && answer.result.some(isMadeBy(left.sent))) draft.dropSaved(left)
    return answer
  })

  const bases = useOnlineList(wasOnline ? schoolID : undefined, (id) => callGetOnlineClassBasees(...credentials(), id))
  const courses = useOnlineList(wasOnline ? form.base?.ClassBaseID : undefined, (id) =>
    callGetOnlineCourses(...credentials(), currentSemesterID, id),
  )
  const lists = [settled, bases, courses]

  async function save() {
    const { name, base, picture, courses: chosen, sent } = form
    const changes = changesOf(form, before)
    const isSame = schoolClass && !sent && Object.keys(changes).length === 0
    let saved: NewClassRecord = {}
    async function send() {
      if (!base) return false
      // After a try without an answer the service may say anything: it gets all that the form says.
      const known = sent && schoolClass
      const values = schoolClass
        ? { ...known, ...changes }
        : getSchoolClassTmpObject(name, base, chosen, picture, schoolID, currentSemesterID)
      const answer = await saveClass({ schoolClass, values, sent, onSend: (latest) => change({ sent: latest }) })
      if (!answer.ok) return (await failureOf(answer.message)).reason
      saved = answer.result
      return true
    }
    await publish({
      refusal: refusalOf(form) ?? (isSame ? class_management_no_item_to_edit : undefined),
      steps: [[send, global_Error]],
      onSaved() {
        draft.drop()
        followClass(saved)
        const { ClassID } = saved
        if (!ClassID) return
        if (schoolClass) onGoBack?.({ schoolClass: { ...saved, ClassID } })
        // The page of a new class takes the editor's place: from there the way back leads to whoever opened the editor.
        else if (isOpen())
          navigate(screensKey.ClassesManagePages.ClassStudents, { schoolClass: { ...saved, ClassID }, onGoBack })
        else onGoBack?.()
      },
    })
  }

  return {
    isEdit: schoolClass !== undefined,
    wasOnline,
    form,
    change,
    bases,
    courses,
    failure: lists.find(({ failure }) => failure)?.failure,
    isBusy: isSending || (wasOnline && left?.sent !== undefined && !settled.rows && !settled.failure),
    save: () => void save(),
    /** The courses belong to the base. */
    chooseBase: (base: ClassBase) =>
      change(base.ClassBaseID === form.base?.ClassBaseID ? { base } : { base, courses: [] }),
    dropCourse: (dropped: OfferedCourse) => change({ courses: form.courses.filter((course) => course !== dropped) }),
    retry() {
      for (const list of lists) if (!list.rows) list.read()
    },
    back,
  }
}
