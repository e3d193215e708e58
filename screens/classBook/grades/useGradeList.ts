import { useEffect, useLayoutEffect, useRef } from 'react'

import { useIsFocused } from '../../../navigation/navigation'
import { setClassGradeCourse, setClassGradeExamType } from '../../../state/actions'
import { hasTypedGrades, isListCurrent, returnToOwner, takeRows } from '../../../state/gradeList'
import { useAppDispatch, useAppState } from '../../../state/store'
import { Course } from '../../../stores/course'
import { examTypes } from '../../../stores/examType'
import { Students } from '../../../stores/students'
import { useRows } from '../../../stores/useRows'
import { examType_choose } from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { askAboutGrades } from './typedGrades'

/** The tab starts with a type and a course to be chosen. */
function useFirstChoice(classID: number) {
  const dispatch = useAppDispatch()
  const schoolID = useAppState((state) => state.userData.currentSchool?.SchoolID ?? 0)
  const hasCourse = useAppState((state) => !!state.classGrade.classGradeCourse)
  const hasType = useAppState((state) => !!state.classGrade.classGradeExamType)
  useEffect(() => {
    if (!hasType) dispatch(setClassGradeExamType(0, t(examType_choose), examTypes.QUALITATIVE))
    const course = hasCourse ? undefined : Course.GetCurrentClassGradeCourse(schoolID, classID)
    if (course) dispatch(setClassGradeCourse(course.CourseID, course.Name))
  }, [hasType, hasCourse, classID, schoolID, dispatch])
}

/**
 * Keeps the list of grades in line with the chosen class, course and type and with the stored records. Typed grades of
 * another choice are never replaced unasked: whoever keeps them is led back to where they belong.
 */
export function useGradeList() {
  const { currentClass, currentSemesterID = 0 } = useAppState((state) => state.userData)
  const courseID = useAppState((state) => state.classGrade.classGradeCourse?.CourseID) ?? 0
  const examTypeID = useAppState((state) => state.classGrade.classGradeExamType?.ExamTypeID) ?? 0
  const isCurrent = useAppState(isListCurrent)
  const isLeftOver = useAppState((state) => !isListCurrent(state) && hasTypedGrades(state))

  const classID = currentClass?.ClassID ?? 0
  useFirstChoice(classID)

  const ids = [classID, courseID, currentSemesterID, examTypeID] as const
  const isChosen = ids.every((id) => id !== 0)
  const stored = useRows(
    ['Class', 'Student', 'Grade'],
    () => (isChosen ? Students.GetClassGradeStudent(...ids) : undefined),
    ids,
  )
  // Before the screen is painted: nobody sees the students of another class.
  const taken = useRef<typeof stored | null>(null)
  useLayoutEffect(() => {
    if (isLeftOver || (isCurrent && taken.current === stored)) return
    taken.current = stored
    takeRows(stored)
  }, [stored, isCurrent, isLeftOver])

  const isFocused = useIsFocused()
  const wasAsked = useRef(false)
  useEffect(() => {
    if (!isLeftOver) wasAsked.current = false
    else if (!wasAsked.current) wasAsked.current = askAboutGrades()
    else if (isFocused) returnToOwner()
  }, [isLeftOver, isFocused])

  return { isChosen, isCurrent }
}
