import { db } from '../../../database/db'
import { setCurrentBell, setCurrentSchool, setCurrentSemesterID } from '../../../state/actions'
import { store } from '../../../state/store'
import { Attendance } from '../../../stores/attendance'
import { Capability } from '../../../stores/capability'
import { startDownload } from '../../../stores/common/arrivals'
import { SchoolBell } from '../../../stores/schoolBell'
import { Students } from '../../../stores/students'
import { openTestDatabase } from '../../../tests/support/database'
import { attendance_errorNanAttendance, capability_dontAccess } from '../../../texts/keys'
import { GetCurrentDate } from '../../../utils/dates'
import { SnackBars } from '../../../utils/snackBars'
import { beginToday, chooseDay } from '../../common/lesson'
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
  store.dispatch(setCurrentBell(withBell.bell.SchoolBellID, withBell.bell.Name))
  chooseDay(today)
  Capability.Insert([{ FK_SchoolID: 101, CapabilityID: 40 }])
  startDownload('SchoolAppearance', 101).finish()
  startDownload('SchoolBell', undefined).finish()
})

test.each([
  ['12', 12],
  ['۱۲', 12],
  ['', 0],
  ['0', 0],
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

test('without the right nothing is marked, and nobody is asked for minutes', () => {
  store.dispatch(setCurrentSchool(102, 'مدرسهٔ دیگر', 0, ''))
  for (const kind of ['Capability', 'SchoolAppearance'] as const) startDownload(kind, 102).finish()
  mockSubmit = jest.fn()
  pressAbsent(1, today)
  pressDelay(1, today)
  mockSubmit('5')
  expect(told.mock.calls.map(([, key]) => key)).toEqual([capability_dontAccess, capability_dontAccess])
  expect(mark()).toBeUndefined()
})

test('minutes belong to the lesson in which they were asked for', () => {
  pressDelay(1, withBell)
  chooseDay({ date: GetCurrentDate(5) })
  store.dispatch(setCurrentBell(4, 'زنگ سوم'))
  mockSubmit('5')
  expect(mark(withBell)).toMatchObject({ Type: 1, Date: today.date, BellName: 'زنگ دوم' })
})

describe('the list turns to another lesson', () => {
  const at = (day: number, hour: number) => jest.setSystemTime(new Date(2026, 0, day, hour))
  const students = () => db.query('Attendance').map(({ FK_StudentID }) => FK_StudentID)
  beforeEach(() => {
    jest.useFakeTimers()
    const ofSchool = { FK_SchoolID: 101, SemesterId: 5 }
    db.InsertItem('School', { SchoolID: 101, FK_CurrentSemesterID: 5 })
    SchoolBell.Insert([
      { SchoolBellID: 3, Name: 'زنگ دوم', StartTime: '8:00', EndTime: '9:00', ...ofSchool },
      { SchoolBellID: 4, Name: 'زنگ سوم', StartTime: '9:00', EndTime: '10:00', ...ofSchool },
    ])
    at(10, 8)
    beginToday()
  })
  afterEach(() => jest.useRealTimers())

  test.each([
    ['absent', pressAbsent, 'bell', 10, withBell, []],
    ['late', pressDelay, 'bell', 10, withBell, []],
    ['absent', pressAbsent, 'day', 11, withBell, []],
    ['absent', pressAbsent, 'day', 11, today, []],
    // Another bell changes nothing about a whole day.
    ['absent', pressAbsent, 'bell', 10, today, [1, 2]],
  ])('a press on "%s" that comes with the next %s only turns it', (_, press, __, day, period, marked) => {
    mockSubmit = jest.fn()
    at(day, 9)
    press(1, period)
    jest.advanceTimersByTime(400)
    press(2, period)
    mockSubmit('5')
    expect(students()).toEqual(marked)
    jest.advanceTimersByTime(200)
    press(3, period)
    mockSubmit('5')
    expect(students()).toEqual([...marked, 3])
  })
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
