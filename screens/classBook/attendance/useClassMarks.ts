import { Attendance, type AttendanceStudent } from '../../../stores/attendance'
import { useRows } from '../../../stores/useRows'
import type { Period } from './marks'

/** A student of the class with the mark of the day or bell, and how often they were missing or late this semester. */
export interface MarkedStudent {
  readonly student: AttendanceStudent
  readonly absences: number
  readonly delays: number
}

const nobody: readonly MarkedStudent[] = []

/** Without a class or a date there is nobody to mark. */
export const useClassMarks = (
  classID: number | undefined,
  period: Period | undefined,
  semesterID: number,
  searchText: string,
): readonly MarkedStudent[] =>
  useRows(
    ['Attendance', 'Student', 'Class'],
    () => {
      if (!classID || !period) return nobody
      const students = Attendance.GetClassAttendanceStudent(classID, period.bell?.SchoolBellID, period.date, searchText)
      return (students ?? []).map((student) => {
        const semester = Attendance.GetStudentAttendance(student.StudentID, semesterID)
        return {
          student,
          absences: semester.AttendanceDailyAbsentCount + semester.AttendanceBellAbsentCount,
          delays: semester.AttendanceDelayCount,
        }
      })
    },
    [classID, period, semesterID, searchText],
  )
