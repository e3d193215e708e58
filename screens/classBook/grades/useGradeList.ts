import { useCallback, useLayoutEffect, useRef } from 'react'

import { hasTypedGrades, isListCurrent, takeRows } from '../../../state/gradeList'
import { useAppState } from '../../../state/store'
import { Students } from '../../../stores/students'
import { useRows } from '../../../stores/useRows'

/**
 * Keeps the list of grades in line with the chosen class, course and type and with the stored records. Typed grades of
 * another choice stay in it until the teacher has been asked.
 */
export function useGradeList() {
  const { currentClass, currentDate, currentSemesterID = 0 } = useAppState((state) => state.userData)
  const courseID = useAppState((state) => state.classGrade.classGradeCourse?.CourseID) ?? 0
  const examTypeID = useAppState((state) => state.classGrade.classGradeExamType?.ExamTypeID) ?? 0
  const isCurrent = useAppState(isListCurrent)
  const isLeftOver = useAppState((state) => !isListCurrent(state) && hasTypedGrades(state))

  const classID = currentClass?.ClassID ?? 0
  const day = currentDate?.date
  const isChosen = [classID, courseID, currentSemesterID, examTypeID].every((id) => id !== 0)
  const stored = useRows(
    ['Class', 'Student', 'Grade'],
    useCallback(
      () =>
        isChosen
          ? Students.GetClassGradeStudent(classID, courseID, currentSemesterID, examTypeID, undefined, day)
          : undefined,
      [isChosen, classID, courseID, currentSemesterID, examTypeID, day],
    ),
  )
  // Before the screen is painted: nobody sees the students of another class.
  const taken = useRef<typeof stored | null>(null)
  useLayoutEffect(() => {
    if (isLeftOver || (isCurrent && taken.current === stored)) return
    taken.current = stored
    takeRows(stored)
  }, [stored, isCurrent, isLeftOver])

  return { isChosen, isCurrent }
}
