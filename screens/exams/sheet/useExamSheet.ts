import { useCallback, useMemo } from 'react'

import { entriesOf, leftSheets, withEntries } from '../../../state/examGrades'
import { useAppState } from '../../../state/store'
import { Class } from '../../../stores/class'
import { Course } from '../../../stores/course'
import { Exam } from '../../../stores/exam'
import type { StudentClassGrade } from '../../../stores/studentClassGrade'
import { useRows } from '../../../stores/useRows'
import { needsOf, useNeeds } from '../../common/useNeeds'

const tables = ['Exam', 'ExamClass', 'ExamType', 'Grade', 'Student', 'Course', 'Class'] as const

const isOf =
  (student: StudentClassGrade) =>
  ({ StudentID }: StudentClassGrade) =>
    StudentID === student.StudentID

/**
 * The grade sheet of an exam for one of its classes: as the records say, and with what is typed.
 * Where a new semester has taken the records away, what is typed remains.
 */
export function useExamSheet(examID: number, classID: number) {
  const currentSemesterID = useAppState((state) => state.userData.currentSemesterID)
  const examGrade = useAppState((state) => state.examGrade)
  const left = useRows(
    tables,
    useCallback(
      () =>
        leftSheets({ examGrade }).find(
          (sheet) => sheet.exam.ClientExamID === examID && sheet.classID === classID && !sheet.obstacle,
        ),
      [examGrade, examID, classID],
    ),
  )
  const { found, stored, courseName, className, semesterID } = useRows(
    tables,
    useCallback(() => {
      const semester =
        Exam.IsExistByClientExamID(examID)?.FK_SemesterID ?? left?.exam.FK_SemesterID ?? currentSemesterID ?? 0
      const { Exam: exam, StudentList } = Exam.GetExamStudents(examID, classID, semester)
      return {
        found: exam ?? (left && { ...left.exam, isGraded: false, isClosed: false }),
        stored: StudentList,
        courseName: Course.GetByCourseID((exam ?? left?.exam)?.FK_CourseID)?.Name,
        className: Class.GetByClassID(classID)?.Name ?? left?.className,
        semesterID: semester,
      }
    }, [examID, classID, currentSemesterID, left]),
  )
  useNeeds(needsOf(semesterID, ['Grade']))
  const { exam, sheet, asRead, rows } = useMemo(() => {
    if (!found) return { asRead: [], rows: [] }
    const entries = entriesOf({ examGrade }, { exam: found, classID })
    // What stands typed can still be submitted, also when another phone has submitted the sheet meanwhile.
    const shown = { ...found, isClosed: found.isClosed && entries.length === 0 }
    const asRead = [
      ...stored,
      ...entries.flatMap(({ student }) => (student && !stored.some(isOf(student)) ? student : [])),
    ]
    return { exam: shown, sheet: { exam: shown, classID, className }, asRead, rows: withEntries(asRead, entries) }
  }, [found, stored, classID, className, examGrade])
  return { exam, sheet, asRead, rows, courseName, className, semesterID }
}

export type SheetOnView = ReturnType<typeof useExamSheet>
