import { db } from '../../../database/db'
import { navigate } from '../../../navigation/navigation'
import { pressAbsent, pressDelay } from '../../../screens/classBook/attendance/marks'
import { chooseDay } from '../../../screens/common/lesson'
import { setCurrentBell, setCurrentSchool, setCurrentSemesterID } from '../../../state/actions'
import { store } from '../../../state/store'
import { Attendance } from '../../../stores/attendance'
import { School } from '../../../stores/school'
import type { Place } from '../places'

/** A student in a lesson. */
export interface Seat {
  studentID: number
  date: string
  bellID: number
}

/** Presses something, and says "a lesson" and the minutes to the boxes that open. */
function answering(press: () => void, minutes = 0) {
  const open = jest.mocked(navigate)
  open.mockClear()
  press()
  for (const [, question] of open.mock.calls) {
    if (question && 'onPressBack' in question) question.onPressBack?.()
    if (question && 'onClickSubmit' in question) question.onClickSubmit(String(minutes))
  }
}

export const marksOn = () => ({
  /** What the lesson shows beside a student. */
  shown({ studentID, date, bellID }: Seat) {
    const mark = Attendance.GetAttendanceByStudentAndBellAndDate(studentID, bellID, date)
    return mark && { isLate: mark.Type === 1 }
  },
  /** Without minutes "absent" is pressed, else "late". Lessons of a semester that has ended aren't on offer any more. */
  press({ studentID, date, bellID }: Seat, { schoolID, semesterID }: Place, minutes?: number) {
    if (School.GetBySchoolID(schoolID)?.FK_CurrentSemesterID !== semesterID) return
    store.dispatch(setCurrentSchool(schoolID, '', School.GetBySchoolID(schoolID)?.Type ?? 0))
    store.dispatch(setCurrentSemesterID(semesterID))
    store.dispatch(setCurrentBell(bellID, 'lesson'))
    chooseDay({ date })
    const period = { date, bell: { SchoolBellID: bellID, Name: 'lesson' } }
    answering(() => (minutes === undefined ? pressAbsent(studentID, period) : pressDelay(studentID, period)), minutes)
  },
  isUnsent: ({ studentID, date, bellID }: Seat) =>
    db
      .notSynced('Attendance')
      .some(({ FK_StudentID, Date, BellId }) => FK_StudentID === studentID && Date === date && BellId === bellID),
})
