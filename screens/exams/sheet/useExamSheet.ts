import { useMemo } from 'react'

import { entriesOf, withEntries } from '../../../state/examGrades'
import { useAppState } from '../../../state/store'
import { Course } from '../../../stores/course'
import { Exam } from '../../../stores/exam'
import { useRows } from '../../../stores/useRows'

const tables = ['Exam', 'ExamClass', 'ExamType', 'Grade', 'Student', 'Course'] as const

/** The grade sheet of an exam for the class that is open: as the records say, and with what is typed. */
export function useExamSheet(examID: number) {
  const { currentClass, currentSemesterID: semesterID = 0 } = useAppState((state) => state.userData)
  const examGrade = useAppState((state) => state.examGrade)
  const classID = currentClass?.ClassID ?? 0
  const { exam, stored, courseName } = useRows(
    tables,
    () => {
      const { Exam: found, StudentList } = Exam.GetExamStudents(examID, classID, semesterID)
      return { exam: found, stored: StudentList, courseName: Course.GetByCourseID(found?.FK_CourseID)?.Name }
    },
    [examID, classID, semesterID],
  )
  const sheet = useMemo(() => exam && { exam, classID }, [exam, classID])
  const rows = useMemo(() => (sheet ? withEntries(stored, entriesOf({ examGrade }, sheet)) : []), [stored, sheet, examGrade])
  return { exam, sheet, stored, rows, courseName, className: currentClass?.Name, semesterID }
}
