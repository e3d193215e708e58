import { where, type Filter } from './filter'
import { ATTENDANCE, attendanceTable } from './tables/attendance'

const rows = [
  { ClientAttendanceID: 1, FK_StudentID: 7, BellId: 3, Date: '2024-03-20 08:00:00', TeacherComment: 'Ünal said "no"*' },
  { ClientAttendanceID: 2, FK_StudentID: 7, Date: '2024-03-21 08:00:00', IsDeleted: true },
  { ClientAttendanceID: 3, FK_StudentID: 8, Date: '2024-03-20 09:00:00', IsDeleted: false, Type: 0 },
]
const found = (filter: Filter) => filter.select(rows, attendanceTable).map((row) => row.ClientAttendanceID)

test.each<[string, Filter, number[]]>([
  ['no text', where``, [1, 2, 3]],
  ['an empty flag is not deleted', where`IsDeleted != true`, [1, 3]],
  ['an empty column is neither true nor false', where`IsDeleted = false`, [3]],
  ['empty, written and bound', where`BellId == null and BellId = ${undefined}`, [2, 3]],
  ['set', where`BellId != null`, [1]],
  ['0 is a value', where`Type = ${0}`, [3]],
  ['a digit text equals its number', where`FK_StudentID = ${'8'}`, [3]],
  ['and binds more tightly than or', where`FK_StudentID = 8 or FK_StudentID = 7 and BellId = 3`, [1, 3]],
  ['parentheses, line breaks', where`(FK_StudentID = 8 OR FK_StudentID = 7)
    AND not BellId = 3`, [2, 3]],
  ['any of a list', where`ClientAttendanceID in ${[3, 1]}`, [1, 3]],
  ['a day', where`Date LIKE ${'2024-03-20*'}`, [1, 3]],
  ['text inside, any letter case', where`TeacherComment contains[c] ${'ÜNAL'}`, [1]],
  ['typed quotes and stars are only characters', where`TeacherComment contains[c] ${'"no"*'}`, [1]],
  ['typed text is no pattern', where`TeacherComment contains[c] ${'U*'}`, []],
  ['a quoted text with a quote', where`TeacherComment = 'Ünal said \"no\"*'`, [1]],
  ['the first row of each value', where`IsDeleted != true Distinct(FK_StudentID)`, [1, 3]],
  ['a bound column', where`${ATTENDANCE.FK_STUDENTID} = 7 distinct(${ATTENDANCE.FK_STUDENTID})`, [1]],
])('%s', (_, filter, expected) => expect(found(filter)).toEqual(expected))

test.each([
  ['an unknown column', () => found(where`StudentID = 1`)],
  ['an unknown bound column', () => found(where`${'Nothing'} = 1`)],
  ['a missing value', () => found(where`FK_StudentID =`)],
  ['an unclosed parenthesis', () => found(where`(FK_StudentID = 1`)],
  ['something behind the end', () => found(where`FK_StudentID = 1 FK_StudentID`)],
  ['a comparison that does not exist', () => found(where`FK_StudentID > 1`)],
])('%s is a mistake', (_, ask) => expect(ask).toThrow())
