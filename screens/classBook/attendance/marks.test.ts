import { db } from '../../../database/db'
import { setCurrentBell, setCurrentDate, setCurrentSchool, setCurrentSemesterID } from '../../../state/actions'
import { store } from '../../../state/store'
import { Attendance } from '../../../stores/attendance'
import { Capability } from '../../../stores/capability'
import { startDownload } from '../../../stores/common/arrivals'
import { Students } from '../../../stores/students'
import { openTestDatabase } from '../../../tests/support/database'
import { attendance_errorNanAttendance, capability_dontAccess } from '../../../texts/keys'
import { GetCurrentDate } from '../../../utils/dates'
import { SnackBars } from '../../../utils/snackBars'
import { pressAbsent, pressDelay } from './marks'

let mockSubmit: (minutes: string) => void = () => undefined
let mockAnswer: () => void = () => undefined
const mockClose = jest.fn()
jest.mock('../../../navigation/navigation', () => ({
  navigate(
    _name: string,
    { onClickSubmit, onPressSubmit }: { onClickSubmit?: typeof mockSubmit; onPressSubmit?: () => void },
  ) {
    if (onClickSubmit) mockSubmit = onClickSubmit
    if (onPressSubmit) mockAnswer = onPressSubmit
  },
  goBack: () => mockClose(),
}))

const today = { date: '2026-01-10 00:00:00.000' }
const withBell = { ...today, bell: { SchoolBellID: 3, Name: 'زنگ دوم' } }
const mark = (period: typeof today | typeof withBell = today, student = 1) =>
  Attendance.GetAttendanceByStudentAndBellAndDate(
    student,
    'bell' in period ? period.bell.SchoolBellID : undefined,
    today.date,
  )
const told = jest.spyOn(SnackBars, 'show')

beforeEach(() => {
  openTestDatabase()
  jest.clearAllMocks()
  store.dispatch(setCurrentSchool(101, 'مدرسه', 0, ''))
  store.dispatch(setCurrentDate({ ...today, pickedOn: GetCurrentDate(2) }))
  store.dispatch(setCurrentBell(withBell.bell.SchoolBellID, withBell.bell.Name))
  Capability.Insert([{ FK_SchoolID: 101, CapabilityID: 40 }])
  startDownload('SchoolAppearance', 101).finish()
  startDownload('SchoolBell', undefined).finish()
})

test.each([
  ['12', 12],
  ['۱۲', 12],
  ['', undefined],
  ['0', undefined],
  ['-5', undefined],
  ['7.5', undefined],
  ['دیر', undefined],
])('"%s" as the minutes of a delay is %s', (typed, minutes) => {
  pressDelay(1, today)
  mockSubmit(typed)
  expect(mark()?.DelayTime).toBe(minutes)
  expect(told.mock.calls.map(([, key]) => key)).toEqual(minutes === undefined ? [attendance_errorNanAttendance] : [])
  expect(mockClose).toHaveBeenCalledTimes(1)
})

test('one record turns from absent to late and back, and is taken back by what is stored', () => {
  pressAbsent(1, withBell)
  pressDelay(1, withBell)
  mockSubmit('5')
  mockSubmit('6')
  const late = mark(withBell)
  expect(late).toMatchObject({ Type: 1, DelayTime: 5, BellName: 'زنگ دوم', Date: today.date })
  expect(mockClose).toHaveBeenCalledTimes(1)
  pressAbsent(1, withBell)
  expect(mark(withBell)).toMatchObject({ ClientAttendanceID: late?.ClientAttendanceID, Type: 0 })
  expect(mark(withBell)?.DelayTime).toBeUndefined()
  pressAbsent(1, withBell)
  expect([mark(withBell), Attendance.GetNotSynced()]).toEqual([undefined, []])
})

test('without the right nothing is marked; for a delay that is said after the minutes', () => {
  store.dispatch(setCurrentSchool(102, 'مدرسهٔ دیگر', 0, ''))
  for (const kind of ['Capability', 'SchoolAppearance'] as const) startDownload(kind, 102).finish()
  pressAbsent(1, today)
  pressDelay(1, today)
  expect(told).toHaveBeenCalledTimes(1)
  mockSubmit('5')
  expect(told.mock.calls.map(([, key]) => key)).toEqual([capability_dontAccess, capability_dontAccess])
  expect([mark(), mockClose.mock.calls.length]).toEqual([undefined, 1])
})

test('a delay is asked for on one day and answered on the next: it is of the new day, unless the teacher has just picked the old one', () => {
  const midnight = GetCurrentDate(5)
  const marked = () => db.query('Attendance').map(({ Date }) => Date)
  pressDelay(1, withBell)
  mockSubmit('5')
  pressDelay(2, withBell)
  store.dispatch(setCurrentDate(today))
  mockSubmit('5')
  expect(marked()).toEqual([today.date, midnight])
})

test.each([
  ['absent', pressAbsent],
  ['late', pressDelay],
])('a press on "%s" in a list that stood there overnight only turns the day: the absence on view stays', (_, press) => {
  pressAbsent(1, withBell)
  store.dispatch(setCurrentDate(today))
  press(1, withBell)
  expect(store.getState().userData.currentDate?.date).toBe(GetCurrentDate(5))
  expect(db.query('Attendance').map(({ Date, Type }) => [Date, Type])).toEqual([[today.date, 0]])
})

test('a mark goes to the school and semester of the class, whatever school is chosen', () => {
  Students.Insert([{ StudentID: 1, ClassList: [{ ClassID: 7, FK_SchoolID: 5, FK_SemesterID: 50 }] }])
  pressAbsent(1, today)
  expect(mark()).toMatchObject({ SchoolId: 5, FK_SemesterID: 50 })
})

test('whether a mark means the whole day is asked once, as long as the school’s bells haven’t arrived', () => {
  openTestDatabase()
  Capability.Insert([{ FK_SchoolID: 101, CapabilityID: 40 }])
  db.InsertItems('School', [{ SchoolID: 101, Type: 0 }])
  store.dispatch(setCurrentSemesterID(5))
  pressAbsent(1, withBell)
  expect([mark(), mark(withBell)]).toEqual([undefined, undefined])
  mockAnswer()
  pressAbsent(2, withBell)
  expect(db.query('Attendance').map(({ FK_StudentID, BellId }) => [FK_StudentID, BellId])).toEqual([
    [1, undefined],
    [2, undefined],
  ])

  store.dispatch(setCurrentSemesterID()) // Between two school years no bells are awaited.
  pressAbsent(3, withBell)
  expect(mark(withBell, 3)).toBeDefined()
})
