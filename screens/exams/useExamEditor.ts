import { useCallback, useRef, useState } from 'react'

import type { Refusal } from '../../components/useFormFields'
import { screensKey } from '../../config/routes'
import { useClose, useParams } from '../../navigation/navigation'
import { store, useAppState } from '../../state/store'
import { draftKeysOf, useDraft } from '../../state/useDraft'
import { Class } from '../../stores/class'
import { ClassCourse } from '../../stores/classCourse'
import { choiceOf, chosenClassIDs } from '../../stores/common/classLinks'
import { Exam } from '../../stores/exam'
import { ExamClass } from '../../stores/examClass'
import { useRows } from '../../stores/useRows'
import { exam_add_alert_edit_success, exam_add_alert_success } from '../../texts/keys'
import { differences } from '../../utils/differences'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'
import { placeOf } from '../common/place'
import { useGivingUp } from '../common/useGivingUp'
import { fieldsOf, formOf, refusalOf, type ExamForm, type FieldName } from './examForm'

/** What is typed and chosen about an exam, and its way into the store. */
export function useExamEditor(onRefused: (refusal: Refusal<FieldName>) => void) {
  const { examObject } = useParams(screensKey.ExamAddOrEdit)
  const close = useClose()
  const schoolID = useAppState((state) => state.userData.currentSchool?.SchoolID ?? 0)
  const [links] = useState(() => (examObject ? ExamClass.GetExamClassByClientExamID(examObject.ClientExamID) : []))
  const [stored] = useState(() => formOf(examObject, links, schoolID))
  const draft = useDraft(examObject ? draftKeysOf('Exam', examObject) : `Exam of school ${schoolID}`, stored)
  const [refusal, setRefusal] = useState<Refusal<FieldName>>()
  const isDone = useRef(false) // The screen may still be on view when a second press comes.
  useGivingUp({
    draft,
    asksAbout: ['title', 'location', 'topic', 'classes'],
    isStored: !!examObject,
    isSaving: () => isDone.current,
  })

  const form: ExamForm = draft.fields
  const { courseID, classes, isCourseChosen, isGlobal } = form
  const classIDs = chosenClassIDs(links, classes)
  const offered = useRows(
    ['Class', 'ClassCourse'],
    useCallback(() => {
      if (examObject && !isCourseChosen) return Class.GetBySchoolID(schoolID) ?? []
      return courseID ? ClassCourse.GetClassListByCourseID(courseID) : []
    }, [examObject, isCourseChosen, schoolID, courseID]),
  )

  const change = (fields: Partial<ExamForm>) => {
    draft.change(fields)
    setRefusal(undefined)
  }
  const refuse = (refused: Refusal<FieldName>) => {
    SnackBars.show(snackBarTypes.error, refused.reason)
    setRefusal(refused)
    onRefused(refused)
  }

  function save() {
    if (isDone.current) return
    const refused = refusalOf(form, classIDs, examObject)
    if (refused) return refuse(refused)
    const { userID } = store.getState().userData
    // What a colleague has made of the exam meanwhile stays.
    const fields = examObject
      ? differences(fieldsOf(stored), fieldsOf(form))
      : { ...fieldsOf(form), FK_SemesterID: placeOf(...classIDs).semesterID, FK_CreatorUserID: userID }
    isDone.current = Exam.saveExam(fields, classes, examObject && { exam: examObject, links })
    if (!isDone.current) return
    SnackBars.show(snackBarTypes.success, examObject ? exam_add_alert_edit_success : exam_add_alert_success)
    draft.drop()
    close()
  }

  return {
    isEdit: !!examObject,
    links,
    form,
    change,
    refusal,
    refuse,
    offered,
    chooseCourse({ CourseID }: { CourseID: number }) {
      if (CourseID === courseID) return
      // A colleague's classes aren't offered: only the way back brings them.
      if (CourseID === stored.courseID) {
        return change({ courseID: CourseID, isCourseChosen: false, classes: stored.classes, isGlobal: stored.isGlobal })
      }
      change({
        courseID: CourseID,
        isCourseChosen: true,
        classes: { ...classes, ...choiceOf(classIDs, false) },
        isGlobal: false,
      })
    },
    /** A colleague's classes aren't offered: they stay in the exam. */
    flipGlobal: () =>
      change({
        isGlobal: !isGlobal,
        classes: {
          ...classes,
          ...choiceOf(
            offered.map(({ ClassID }) => ClassID),
            !isGlobal,
          ),
        },
      }),
    save,
    close,
  }
}
