import { db } from '../database/db'
import type { ToStore } from '../database/tables'
import { ATTENDANCE } from '../database/tables/attendance'
import { openTestDatabase } from '../tests/support/database'
import { Attendance } from './attendance'
import { teacher } from './common/teacher'
import { prepareUpload } from './common/uploads'
import { Students } from './students'

let device: ReturnType<typeof openTestDatabase>
beforeEach(() => (device = openTestDatabase()))

const day = '2024-01-10 08:00:00.000'
const absent = { Type: 0, DelayTime: null }
const mark = (more: ToStore<'Attendance'> = {}) =>
  Attendance.addAttendance({ FK_StudentID: 1, FK_SemesterID: 5, FK_CreatorUserID: 7, Date: day, ...absent, ...more })
const press = (more?: ToStore<'Attendance'>) => Attendance.InsertStudentAttendance([mark(more)])
const remove = (row = db.query('Attendance').at(-1)) =>
  Attendance.InsertStudentAttendance([{ ...row, IsDeleted: true }], true)
const shown = () =>
  db
    .query('Attendance')
    .map(({ ClientAttendanceID, BellId, IsDeleted, IsSync }) => ({ ClientAttendanceID, BellId, IsDeleted, IsSync }))

test('a mark for the day and marks for bells exclude each other by day; colleagues keep theirs', () => {
  press()
  press({ FK_CreatorUserID: 8 })
  press({ BellId: 3, Date: '2024-01-10 10:00:00' })
  press({ BellId: 4 })
  expect(shown()).toMatchObject([{ ClientAttendanceID: 2 }, { BellId: 3 }, { BellId: 4 }])
  prepareUpload('Attendance', db.notSynced('Attendance').slice(1, 2))
  press({ BellId: 0 })
  expect(shown()).toEqual([
    { ClientAttendanceID: 2, BellId: undefined, IsDeleted: false, IsSync: false },
    { ClientAttendanceID: 3, BellId: 3, IsDeleted: true, IsSync: false },
    { ClientAttendanceID: 5, BellId: undefined, IsDeleted: false, IsSync: false },
  ])
})

test('the other kind of mark goes only if the new one is stored', () => {
  press()
  device.whileStorageFails(() => expect(() => press({ BellId: 3 })).toThrow())
  expect(shown()).toMatchObject([{ BellId: undefined }])
})

test('taking a mark back sends a deletion only where the server may know it; the next press revives it', () => {
  press({ DelayTime: 10, Type: 1 })
  remove()
  expect(shown()).toMatchObject([{ IsDeleted: true, IsSync: true }])
  press()
  expect(db.query('Attendance')).toMatchObject([{ ClientAttendanceID: 1, IsDeleted: false, IsSync: false, Type: 0 }])
  expect(db.get('Attendance', 1)?.DelayTime).toBeUndefined()

  prepareUpload('Attendance', db.notSynced('Attendance'))
  remove()
  expect(shown()).toMatchObject([{ IsDeleted: true, IsSync: false }])
  press()
  expect(shown()).toMatchObject([{ ClientAttendanceID: 1, IsDeleted: false, IsSync: false }])
})

test.each([
  ['one’s own', 7, ATTENDANCE.ATTENDANCE_TYPE.ABSENT],
  ['one’s own', 7, ATTENDANCE.ATTENDANCE_TYPE.DELAY],
  ['a colleague’s', 8, ATTENDANCE.ATTENDANCE_TYPE.ABSENT],
])(
  'an absence that parents have excused, %s, stays excused when it was taken back and is marked again',
  (_, FK_CreatorUserID, Type) => {
    const excuse = { Status: 2, ParentComment: 'ill', TeacherComment: 'get well', IsTeacherSee: true }
    press()
    remove() // Before the excused one has arrived here.
    Attendance.Insert([{ AttendanceID: 70, ...mark({ FK_CreatorUserID }), ...excuse }])
    remove()
    press({ Type })
    const [sent] = prepareUpload('Attendance', db.notSynced('Attendance')).records
    expect(sent).toMatchObject({ FK_CreatorUserID: 7, IsDeleted: false, Type, ...excuse })
  },
)

test('where a colleague has taken a mark back the next one is one’s own, and gives way to that for a bell', () => {
  Attendance.Insert([{ AttendanceID: 70, ...mark({ FK_CreatorUserID: 8 }), IsDeleted: true }])
  press()
  press({ BellId: 3 })
  expect(db.query('Attendance').filter(({ IsDeleted }) => !IsDeleted)).toMatchObject([{ BellId: 3 }])
})

test('who was excused for the whole day stays so when a single bell is marked instead', () => {
  const excuse = { Status: 2, ParentComment: 'ill', TeacherComment: 'get well', IsTeacherSee: true }
  press({ BellId: 3 })
  remove()
  Attendance.Insert([{ AttendanceID: 70, ...mark(), ...excuse }])
  press({ BellId: 3 })
  Attendance.Insert([{ AttendanceID: 71, ...mark({ FK_StudentID: 2 }), ...excuse }])
  press({ FK_StudentID: 2, BellId: 3 })
  const { records } = prepareUpload('Attendance', db.notSynced('Attendance'))
  const live = records.filter(({ IsDeleted }) => !IsDeleted)
  expect(live).toMatchObject([1, 2].map((FK_StudentID) => ({ FK_StudentID, BellId: 3, ...excuse })))
})

test('of several marks in one bell the teacher’s own is shown, whichever came first', () => {
  teacher.set(7)
  Students.Insert([{ StudentID: 1, ClassList: [{ ClassID: 10 }] }])
  const shownType = () => [
    Attendance.GetClassAttendanceStudent(10, 3, day)?.[0]?.Attendance?.Type,
    Attendance.GetAttendanceByStudentDate(1, day)?.Type,
  ]
  Attendance.Insert([{ AttendanceID: 70, ...mark({ BellId: 3, Type: 1, FK_CreatorUserID: 8 }) }])
  expect(shownType()).toEqual([1, 1])
  Attendance.Insert([{ AttendanceID: 71, ...mark({ BellId: 3 }) }])
  expect(shownType()).toEqual([0, 0])
})

test('changing the status of a mark leaves the others alone', () => {
  Attendance.Insert([
    { AttendanceID: 70, ...mark() },
    { AttendanceID: 71, ...mark({ BellId: 3 }) },
  ])
  Attendance.InsertStudentAttendance([{ ...db.get('Attendance', 1), Status: 2 }])
  Attendance.InsertStudentAttendance([{ ClientAttendanceID: 1, IsTeacherSee: true }])
  expect(shown()).toMatchObject([
    { IsDeleted: false, IsSync: false },
    { IsDeleted: false, IsSync: true },
  ])
})

test("a class's list of a day and bell, and a student's semester", () => {
  Students.Insert(
    [2, 1, 3].map((id) => ({
      StudentID: id,
      FirstName: `n${id}`,
      LastNameNumberOrder: `${id}`,
      FK_SchoolID: id === 3 ? 7 : 6,
      ClassList: [{ ClassID: id === 3 ? 11 : 10 }],
    })),
  )
  press()
  press({ FK_StudentID: 2, BellId: 3 })
  press({ FK_StudentID: 2, BellId: 4 })
  press({ FK_StudentID: 2, BellId: 3, Type: 1, Date: '2024-01-11' })
  press({ FK_StudentID: 2, FK_SemesterID: 6, Date: '2024-01-12' })
  press({ FK_StudentID: 99 }) // A student who isn't stored loses nothing.
  const list = (...[bell, isOnlyMarked, classID = 10, schoolID]: [number?, boolean?, number?, number?]) =>
    Attendance.GetClassAttendanceStudent(classID, bell, day, undefined, isOnlyMarked, schoolID)?.map((row) => [
      row.StudentID,
      row.Attendance?.BellId ?? Boolean(row.Attendance),
    ])
  expect(list()).toEqual([
    [1, true],
    [2, false],
  ])
  expect(list(3)).toEqual([
    [1, false],
    [2, 3],
  ])
  expect(list(3, true)).toEqual([[2, 3]])
  expect([list(3, true, 0, 6), list(3, true, 0, 7)]).toEqual([[[2, 3]], []])
  expect([list(3, false, 0)?.length, list(3, false, 12)]).toEqual([3, undefined])
  expect(db.with('Attendance', 'FK_StudentID', 99)).toHaveLength(1)

  const summary = Attendance.GetStudentAttendance(2, 5)
  expect(summary).toMatchObject({
    AttendanceDelayCount: 1,
    AttendanceDailyAbsentCount: 0,
    AttendanceBellAbsentCount: 2,
  })
  expect(summary.AttendanceList[0]?.Date).toBe('2024-01-11')
  expect(Attendance.GetFirstUpdateDate(99)).toMatch(/^\d{4}-.*\.000$/)
})
