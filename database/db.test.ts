/*
 * Drives the database through its public operations, on a device that is opened before each test.
 * Most tests store a few attendance rows and compare the keys that come back, which checks content
 * and order at once. Several restart the device in between, so that the answers must come from
 * what was stored and not from memory. The functions at the end are never called: they matter only
 * to the type check.
 */
import { openTestDatabase } from '../tests/support/database'
import { db } from './db'
import { not } from './filter'
import { anyTable } from './transactions'

let device: ReturnType<typeof openTestDatabase>
beforeEach(() => (device = openTestDatabase()))

/**
 * `more` is spread last, so it can override the student and the flag. Rows are marked as
 * synchronised unless a test says otherwise.
 */
const mark = (ClientAttendanceID: number, more = {}) => ({ ClientAttendanceID, FK_StudentID: 1, IsSync: true, ...more })
const ids = (rows: readonly { ClientAttendanceID: number }[]) => rows.map((row) => row.ClientAttendanceID)

test('a record changes only what it carries; null empties; flags are never empty', () => {
  const extra = { ...mark(1, { DelayTime: 5, TeacherComment: 'x' }), Unknown: 'passed over' }
  const first = db.InsertItem('Attendance', extra)
  // `Unknown` is missing here because the table has no such column: it is dropped without an
  // error.
  expect(first).toEqual({ ...mark(1), DelayTime: 5, TeacherComment: 'x', IsDeleted: false, IsDeliver: false })
  const second = db.InsertItem('Attendance', { ClientAttendanceID: 1, DelayTime: null, TeacherComment: undefined })
  expect(second).toMatchObject({ FK_StudentID: 1, TeacherComment: 'x' })
  expect(second.DelayTime).toBeUndefined()
  expect(Object.isFrozen(second)).toBe(true)
  // The second insert made a new object, so a row handed out earlier keeps its old values.
  expect(first.DelayTime).toBe(5)
  // A record that changes nothing gives back the very same object, so identity tells whether a row
  // has changed.
  expect(db.InsertItem('Attendance', { ClientAttendanceID: 1, FK_StudentID: 1 })).toBe(second)
})

test('rows keep the order of first storing, over a restart too, and an index follows every change', () => {
  db.InsertItems(
    'Attendance',
    [5, 2, 9, 4].map((id) => mark(id)),
  )
  // Storing key 2 again updates the row in its old place instead of moving it to the end.
  db.InsertItem('Attendance', mark(2, { FK_StudentID: 3, AttendanceID: 77 }))
  db.DeleteRow('Attendance', { ClientAttendanceID: 9 })
  const check = () => {
    expect(ids(db.query('Attendance'))).toEqual([5, 2, 4])
    expect(ids(db.query('Attendance', { FK_StudentID: 1 }))).toEqual([5, 4])
    expect(ids(db.query('Attendance', { AttendanceID: 77, IsDeleted: not(true) }))).toEqual([2])
  }
  check()
  // Row 5 leaves the index of student 1 and enters it again after row 4, yet must still be listed
  // before it.
  db.InsertItem('Attendance', mark(5, { FK_StudentID: 3 }))
  db.InsertItem('Attendance', mark(5, { FK_StudentID: 1 }))
  check()
  device.restart()
  check()
})

test('a table without a key gets a new row each time', () => {
  const capability = { CapabilityID: 41, FK_SchoolID: 1 }
  db.InsertItems('Capability', [capability, capability])
  expect(db.query('Capability', { CapabilityID: 41 })).toHaveLength(2)
  db.DeleteRow('Capability', { FK_SchoolID: 1 })
  expect(db.query('Capability')).toEqual([])
})

test('sorted questions', () => {
  db.InsertItems('Attendance', [
    mark(1, { Date: '2024-01-02' }),
    mark(2, { Date: '2024-01-03' }),
    mark(3),
    mark(4, { Date: '2024-01-03' }),
  ])
  // Rows 2 and 4 share a date and keep their stored order in both directions. Row 3 has no date,
  // which counts as the smallest value: last here, first in the ascending sort.
  expect(ids(db.QueryByMultiFilter('Attendance', [], 'Date'))).toEqual([2, 4, 1, 3])
  expect(ids(db.sort('Attendance', 'Date'))).toEqual([3, 1, 2, 4])
  // The filters drop rows 3 and 2. The limit applies after the sort, so of 4 and 1 the later date
  // remains.
  expect(
    ids(db.QueryByMultiFilter('Attendance', [{ Date: not(null) }, { ClientAttendanceID: not(2) }], 'Date', 1)),
  ).toEqual([4])
  expect(db.QueryByMultiFilter('Attendance', [], 'Date', 0)).toEqual([])
  // Row 4 has the same date, but only a strictly greater value replaces the row found first.
  expect(db.GetLast('Attendance', 'Date')?.ClientAttendanceID).toBe(2)
  expect(db.GetFirst('Attendance', 'Date', { Date: not(null) })?.ClientAttendanceID).toBe(1)
  expect(db.GetLast('Attendance', undefined, { Date: not(null) })).toBeNull()
  expect(db.GetLast('Attendance', 'Date', { FK_StudentID: 9 })).toBeUndefined()
})

test('a transaction is stored whole or not at all, and is heard of once', () => {
  db.InsertItems('Attendance', [mark(1), mark(2)])
  db.InsertItem('School', { SchoolID: 1, Name: 'before' })
  const heard = jest.fn()
  const stop = db.subscribe(['Attendance', 'School'], heard)
  const change = () =>
    db.write(() => {
      db.DeleteRow('Attendance', { ClientAttendanceID: 1 })
      db.InsertItems('Attendance', [mark(2, { IsSync: false }), mark(3)])
      db.InsertItem('School', { SchoolID: 1, Name: 'after' })
      // Inside the transaction, reads already see its changes.
      expect(ids(db.query('Attendance'))).toEqual([2, 3])
    })
  // Asks by an index, by the unsent rows and by key, so that a change left behind in one of them
  // shows.
  const isUntouched = () => {
    expect(ids(db.query('Attendance', { FK_StudentID: 1 }))).toEqual([1, 2])
    expect(db.notSynced('Attendance')).toEqual([])
    expect(db.get('School', 1)?.Name).toBe('before')
    expect(heard).not.toHaveBeenCalled()
  }

  device.whileStorageFails(() => expect(change).toThrow('The disk is full.'))
  isUntouched()
  // `change` is a complete write inside another. The outer one fails afterwards on the school
  // without a key, and must take the inner changes back with it.
  const mistake = () => db.write(() => (change(), db.InsertItem('School', { Name: 'without an id' })))
  expect(mistake).toThrow('SchoolID')
  isUntouched()
  device.restart()
  isUntouched()

  change()
  // Four changed rows in two subscribed tables make a single call.
  expect(heard).toHaveBeenCalledTimes(1)
  device.restart()
  expect(ids(db.query('Attendance'))).toEqual([2, 3])
  stop()
})

test.each([0, 1])(
  'unsent rows are found when %i slices of their table are read, and stay the same objects',
  (slices) => {
    db.InsertItems('Attendance', [
      mark(1),
      mark(2, { IsSync: false }),
      mark(3),
      mark(4, { IsSync: false, IsDeleted: true }),
    ])
    device.restart()
    // With 0, `notSynced` is the first to read the table after the restart; with 1, part of it may
    // be in memory already. Both must give the same rows.
    if (slices > 0) anyTable('Attendance').readSlice()
    const unsent = db.notSynced('Attendance')
    expect(ids(unsent)).toEqual([2, 4])
    expect(db.get('Attendance', 2)).toBe(unsent[0])
    expect(db.notSynced('Attendance')).toEqual(unsent)
  },
)

test('wipes leave what the server lacks, unless asked for it too', () => {
  const fill = () => {
    db.InsertItems('Attendance', [mark(1), mark(2, { IsSync: false })])
    db.InsertItem('User', { UserID: 1 })
    db.InsertItem('Guide', { GuideID: 1 })
    db.InsertItem('UserChannel', { ChannelId: 1, UpdateDate: '2024-01-01' })
    db.InsertItem('ClassCourse', { ClassCourseID: 1 })
    db.InsertItem('Course', { CourseID: 1 })
  }
  fill()
  db.DeleteAllTableExpectUser()
  expect(ids(db.query('Attendance'))).toEqual([2])
  expect(db.query('User')).toHaveLength(1)
  db.DeleteAllTable({ unsentToo: true })
  expect([db.query('Attendance'), db.query('User'), db.query('Course')]).toEqual([[], [], []])
  expect(db.query('Guide')).toHaveLength(1)
  // The row outlives the wipe but loses its `UpdateDate`; `IsDelete` is the default of a flag.
  expect(db.query('UserChannel')).toEqual([{ ChannelId: 1, IsDelete: false }])
  fill()
  db.DeleteAllCourseTables()
  expect([db.query('ClassCourse').length, db.query('Course').length]).toEqual([0, 1])
  // The second assignment doesn't mention `IsSync`, so the flag is false and the row counts as
  // unsent.
  db.InsertItems('Assignment', [{ ClientAssignmentID: 1, IsSync: true }, { ClientAssignmentID: 2 }])
  db.DeleteNotSyncedAssignments_Attachments()
  expect(db.query('Assignment')).toHaveLength(2)
  db.DeleteNotSyncedAssignments_Attachments({ unsentToo: true })
  expect(db.query('Assignment').map((row) => row.ClientAssignmentID)).toEqual([1])
})

/**
 * Held in a variable, the object escapes TypeScript's check for excess properties in literals, so
 * the `Given` type itself has to refuse the column.
 */
const ofSchool = { FK_ScholID: 1, IsDeleted: false }
// @ts-expect-error A misspelt column is no condition at all: every row would go.
void (() => db.DeleteRow('News', ofSchool))
// @ts-expect-error The same in one of several filters.
void (() => db.QueryByMultiFilter('News', [{ IsDeleted: false }, ofSchool]))
