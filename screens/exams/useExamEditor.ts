import { useRef, useState } from 'react'

import { screensKey } from '../../config/routes'
import { useClose, useParams } from '../../navigation/navigation'
import { store, useAppState } from '../../state/store'
import { Class } from '../../stores/class'
import { ClassCourse } from '../../stores/classCourse'
import { Exam } from '../../stores/exam'
import { ExamClass } from '../../stores/examClass'
import { useRows } from '../../stores/useRows'
import { exam_add_alert_edit_success, exam_add_alert_success } from '../../texts/keys'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'
import { fieldsOf, formOf, refusalOf, type ExamForm, type Refusal } from './examForm'

/** What is typed and chosen about an exam, and its way into the store. */
export function useExamEditor(onRefused: (refusal: Refusal) => void) {
  const { examObject } = useParams(screensKey.ExamAddOrEdit)
  const close = useClose()
  const schoolID = useAppState((state) => state.userData.currentSchool?.SchoolID ?? 0)
  const [form, setForm] = useState(() => formOf(examObject, schoolID))
  const [links] = useState(() => examObject && ExamClass.GetExamClassByClientExamID(examObject.ClientExamID))
  // An exam that is edited is offered to the whole school, until its course is chosen anew.
  const [isCourseNew, setIsCourseNew] = useState(!examObject)
  const [refusal, setRefusal] = useState<Refusal>()
  const isDone = useRef(false) // The screen may still be on view when a second press comes.

  const { courseID, classIDs } = form
  const offered = useRows(
    ['Class', 'ClassCourse'],
    () => {
      if (!isCourseNew) return Class.GetBySchoolID(schoolID) ?? []
      return courseID ? ClassCourse.GetClassListByCourseID(courseID) : []
    },
    [isCourseNew, schoolID, courseID],
  )
  const chosen = useRows(['Class'], () => classIDs.flatMap((id) => Class.GetByClassID(id) ?? []), [classIDs])

  const change = (fields: Partial<ExamForm>) => {
    setForm((before) => ({ ...before, ...fields }))
    setRefusal(undefined)
  }
  /** A colleague's classes aren't offered; they stay in the exam. */
  const chooseClasses = (classes: readonly { ClassID: number }[]) => {
    const others = classIDs.filter((id) => !offered.some(({ ClassID }) => ClassID === id))
    return [...others, ...classes.map(({ ClassID }) => ClassID)]
  }
  const refuse = (refused: Refusal) => {
    SnackBars.show(snackBarTypes.error, refused.reason)
    setRefusal(refused)
    onRefused(refused)
  }

  function save() {
    if (isDone.current) return
    const refused = refusalOf(form)
    if (refused) return refuse(refused)
    const { userID, currentSemesterID } = store.getState().userData
    const fields = { ...fieldsOf(form), FK_SemesterID: currentSemesterID, FK_CreatorUserID: userID }
    isDone.current = Exam.saveExam(fields, classIDs, examObject && { exam: examObject, links: links ?? [] })
    if (!isDone.current) return
    SnackBars.show(snackBarTypes.success, examObject ? exam_add_alert_edit_success : exam_add_alert_success)
    close()
  }

  return {
    isEdit: !!examObject,
    form,
    change,
    refusal,
    refuse,
    offered,
    chosen,
    chooseCourse({ CourseID }: { CourseID: number }) {
      setIsCourseNew(true)
      change({ courseID: CourseID, classIDs: [], isGlobal: false })
    },
    chooseClasses: (classes: readonly { ClassID: number }[]) => change({ classIDs: chooseClasses(classes) }),
    dropClass: ({ ClassID }: { ClassID: number }) => change({ classIDs: classIDs.filter((id) => id !== ClassID) }),
    flipGlobal: () => change({ isGlobal: !form.isGlobal, classIDs: chooseClasses(form.isGlobal ? [] : offered) }),
    save,
    close,
  }
}
