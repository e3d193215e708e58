/*
 * Feeds readRows a mix of good and odd records and compares the rows that come out.
 */
import { readRows } from './readRows'

test('a strange value costs its own field at most, a record without an id itself', () => {
  jest.spyOn(console, 'log').mockImplementation()
  const good = { AttendanceID: 1, FK_StudentID: 2, IsDeleted: false, Date: null, Unknown: [1] }
  // 1e999 is Infinity in JavaScript, so that field falls away, while '2' becomes 2.
  const strange = {
    AttendanceID: '2',
    FK_StudentID: 1e999,
    IsDeleted: 1,
    Date: 20240102,
    DelayTime: 'soon',
    Type: {},
    BellName: [],
  }
  expect(readRows('Attendance', [good, strange, { FK_StudentID: 2 }, 'text', null])).toEqual([
    good,
    { AttendanceID: 2, IsDeleted: true, Date: '20240102' },
  ])
  // Without a list around it, even a good record yields no rows.
  expect(readRows('Attendance', { AttendanceID: 1 })).toEqual([])
  expect(readRows('Capability', [{}, { FK_SchoolID: 1 }, { CapabilityID: 45 }])).toEqual([{ CapabilityID: 45 }])
  expect(readRows('Class', [{ ClassID: 5, StudentIDs: ['7'] }])).toEqual([{ ClassID: 5 }])
  // The inner record goes through readRows under its own table name: 'True' turns into true, 'no'
  // is dropped.
  const ExamType = { ExamTypeID: 3, IsDeleted: 'True', IsSingle: 'no' }
  expect(readRows('Exam', [{ ExamID: 5, ExamType }])).toEqual([
    { ExamID: 5, ExamType: { ExamTypeID: 3, IsDeleted: true } },
  ])
})
