/*
 * Reloads the grade rows of the selected class, course, semester and exam type from the Students
 * store and puts them into the app state.
 */
import {
  setClassGradeStudentList,
  setClassGradeStudentSearchList,
  setClassGradeStudentSearchText,
} from '../../app/state/actions'
import { useAppDispatch, useAppState } from '../../app/state/store'
import { Students } from '../../stores/students'

/** Throws away the grades that were typed and not sent: the list shows again what is stored. */
export function useDiscardGrades() {
  const dispatch = useAppDispatch()
  const { currentClass, currentSemesterID = 0 } = useAppState((state) => state.userData)
  const { classGradeCourse, classGradeExamType } = useAppState((state) => state.classGrade)
  // The store is read when this function is called, not on render. A selection that is missing is
  // looked up as 0.
  return () => {
    const rows = Students.GetClassGradeStudent(
      currentClass?.ClassID ?? 0,
      classGradeCourse?.CourseID ?? 0,
      currentSemesterID,
      classGradeExamType?.ExamTypeID ?? 0,
    )
    // The search is emptied along with both lists, so all three agree again.
    dispatch(setClassGradeStudentSearchText())
    dispatch(setClassGradeStudentList(rows))
    dispatch(setClassGradeStudentSearchList(rows))
  }
}
