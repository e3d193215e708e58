import { useMemo } from 'react'

import { entriesOf, withEntries } from '../../../state/examGrades'
import { useAppState } from '../../../state/store'
import { Course } from '../../../stores/course'
import { Exam } from '../../../stores/exam'
import { useRows } from '../../../stores/useRows'
import { needsOf, useNeeds } from '../../common/useNeeds'

const tables = ['Exam', 'ExamClass', 'ExamType', 'Grade', 'Student', 'Course'] as const

/** The grade sheet of an exam for the class that is open: as the records say, and with what is typed. */
export function useExamSheet(examID: number) {
  const { currentClass, currentSemesterID: semesterID = 0 } = useAppState((state) => state.userData)
  const examGrade = useAppState((state) => state.examGrade)
  const classID = currentClass?.ClassID ?? 0
  useNeeds(needsOf(semesterID, ['Grade']))
  const { found, stored, courseName } = useRows(
    tables,
    () => {
      const { Exam: exam, StudentList } = Exam.GetExamStudents(examID, classID, semesterID)
      return { found: exam, stored: StudentList, courseName: Course.GetByCourseID(exam?.FK_CourseID)?.Name }
    },
    [examID, classID, semesterID],
  )
  const { exam, sheet, rows } = useMemo(() => {
    if (!found) return { rows: [] }
    const entries = entriesOf({ examGrade }, { exam: found, classID })
    // What stands typed can still be submitted, also when another phone has submitted the sheet meanwhile.
    const shown = { ...found, isClosed: found.isClosed && entries.length === 0 }
    return { exam: shown, sheet: { exam: shown, classID }, rows: withEntries(stored, entries) }
  }, [found, stored, classID, examGrade])
  return { exam, sheet, stored, rows, courseName, className: currentClass?.Name, semesterID }
}
