/*
 * States which values count as a text, a number or a flag, and what is expected of whole records
 * with odd fields.
 */
import { flag, number, readRows, text } from './reading'

// Each row holds the value, then its expected text, number and flag; undefined means that it can't
// be read so.
test.each([
  ['7', '7', 7, undefined],
  [' 12 ', ' 12 ', 12, undefined],
  [1, '1', 1, true],
  [true, undefined, undefined, true],
  ['soon', 'soon', undefined, undefined],
  ['', '', undefined, undefined],
  [null, undefined, undefined, undefined],
  [[3], undefined, undefined, undefined],
])('%j is read as a text, a number and a mark where it can be one', (value, asText, asNumber, asFlag) => {
  expect([text(value), number(value), flag(value)]).toEqual([asText, asNumber, asFlag])
})

test('a strange value costs its own field at most, a record without an id itself', () => {
  jest.spyOn(console, 'log').mockImplementation()
  const good = { AttendanceID: 1, FK_StudentID: 2, IsDeleted: false, Date: null, Unknown: [1] }
  const strange = { AttendanceID: '2', FK_StudentID: 1e999, IsDeleted: 1, Date: 20240102, DelayTime: 'soon', Type: {}, BellName: [] }
  // toEqual treats an undefined field like an absent one, so a dropped field may be either.
  expect(readRows('Attendance', [good, strange, { FK_StudentID: 2 }, 'text', null])).toEqual([
    good,
    { AttendanceID: 2, IsDeleted: true, Date: '20240102' },
  ])
  expect(readRows('Attendance', { AttendanceID: 1 })).toEqual([])
  expect(readRows('Class', [{ ClassID: 5, StudentIDs: ['7'] }])).toEqual([{ ClassID: 5 }])
})
