import { db } from '../../../database/db'
import { navigate } from '../../../navigation/navigation'
import { pressAbsent, pressDelay } from '../../../screens/classBook/attendance/marks'
import { setCurrentSchool, setCurrentSemesterID } from '../../../state/actions'
import { store } from '../../../state/store'
import { Attendance } from '../../../stores/attendance'
import type { Place } from '../places'

/** A student in a lesson. */
export interface Seat {
  studentID: number
  date: string
  bellID: number
}

export const marksOn = () => ({
  /** What the lesson shows beside a student. */
  shown({ studentID, date, bellID }: Seat) {
    const mark = Attendance.GetAttendanceByStudentAndBellAndDate(studentID, bellID, date)
    return mark && { isLate: mark.Type === 1 }
  },
  /** Without minutes "absent" is pressed, else "late". */
  press({ studentID, date, bellID }: Seat, { schoolID, semesterID }: Place, minutes?: number) {
    store.dispatch(setCurrentSchool(schoolID))
    store.dispatch(setCurrentSemesterID(semesterID))
    const period = { date, bell: { SchoolBellID: bellID } }
    if (minutes === undefined) return pressAbsent(studentID, period)
    jest.mocked(navigate).mockClear()
    pressDelay(studentID, period)
    const [, question] = jest.mocked(navigate).mock.lastCall ?? []
    if (question && 'onClickSubmit' in question) question.onClickSubmit(String(minutes))
  },
  isUnsent: ({ studentID, date, bellID }: Seat) =>
    db
      .notSynced('Attendance')
      .some(({ FK_StudentID, Date, BellId }) => FK_StudentID === studentID && Date === date && BellId === bellID),
})
