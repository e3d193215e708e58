import { screensKey } from '../../../config/routes'
import { ATTENDANCE, type AttendanceModel } from '../../../database/tables/attendance'
import { menu_types } from '../../../database/tables/capability'
import { goBack, navigate } from '../../../navigation/navigation'
import { store } from '../../../state/store'
import type { CurrentBell } from '../../../state/userData'
import { Attendance } from '../../../stores/attendance'
import { tryToStore } from '../../../stores/common/saving'
import { attendance_errorNanAttendance } from '../../../texts/keys'
import { readWholeNumber } from '../../../utils/digits'
import { SnackBars, snackBarTypes } from '../../../utils/snackBars'
import { goOnToday } from '../../common/lesson'
import { placeOfStudent } from '../../common/place'
import { isAllowedOrTell } from '../../common/rights'
import { withBell } from '../../common/wholeDay'

const { ABSENT, DELAY } = ATTENDANCE.ATTENDANCE_TYPE

/** What a mark is for: a whole day, or one bell of it. */
export interface Period {
  readonly date: string
  readonly bell?: CurrentBell
}

const markOf = (studentID: number, { date, bell }: Period) =>
  Attendance.GetAttendanceByStudentAndBellAndDate(studentID, bell?.SchoolBellID, date)

function setMark(studentID: number, { date, bell }: Period, Type: number, DelayTime: number | null) {
  const { schoolID, semesterID } = placeOfStudent(studentID)
  const stored = markOf(studentID, { date, bell })
  const mark = stored
    ? { ClientAttendanceID: stored.ClientAttendanceID, Type, DelayTime, BellName: bell?.Name ?? null }
    : Attendance.addAttendance({
        SchoolId: schoolID,
        FK_StudentID: studentID,
        FK_SemesterID: semesterID,
        FK_CreatorUserID: store.getState().userData.data?.UserID,
        Date: date,
        BellId: bell?.SchoolBellID,
        BellName: bell?.Name,
        Type,
        DelayTime,
      })
  tryToStore(() => Attendance.InsertStudentAttendance([mark]))
}

const takeBack = ({ ClientAttendanceID }: AttendanceModel) =>
  tryToStore(() => Attendance.InsertStudentAttendance([{ ClientAttendanceID, IsDeleted: true }], true))

/** Whether a press on a list may change it; the teacher hears why not. A list that has turned just now isn't what was pressed. */
const mayMark = ({ bell }: Period) => isAllowedOrTell(menu_types.SUBMIT_ATTENDANCE) && !goOnToday(bell ? 'bell' : 'day')

/** Marks a student absent, or takes that back. */
export function pressAbsent(studentID: number, period: Period) {
  if (!mayMark(period)) return
  const stored = markOf(studentID, period)
  if (stored?.Type === ABSENT) takeBack(stored)
  else withBell(period.bell, (bell) => setMark(studentID, { ...period, bell }, ABSENT, null))
}

/** Asks for the minutes and marks a student late, or takes that back. */
export function pressDelay(studentID: number, period: Period) {
  if (!mayMark(period)) return
  const stored = markOf(studentID, period)
  if (stored?.Type === DELAY) {
    takeBack(stored)
    return
  }
  withBell(period.bell, (bell) => {
    let isAnswered = false // The key of the keyboard and the button may both be pressed.
    navigate(screensKey.DelayTimeLightBox, {
      onClickSubmit(text) {
        if (isAnswered) return
        isAnswered = true
        const minutes = readWholeNumber(text || '0') // Not everybody looks at the clock.
        if (minutes !== undefined && minutes >= 0) setMark(studentID, { ...period, bell }, DELAY, minutes)
        else SnackBars.show(snackBarTypes.error, attendance_errorNanAttendance)
        goBack()
      },
    })
  })
}
