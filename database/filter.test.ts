/*
 * Runs `select` over three small rows with the columns of the attendance table, one filter for
 * each case, and compares the keys that come back, so their order counts too.
 */
import { not, select, type Filter } from './filter'
import { attendanceTable, type AttendanceModel } from './tables/attendance'

/**
 * Row 1 lacks `IsDeleted`, rows 2 and 3 lack `BellId`: the cases about empty columns rest on these
 * gaps.
 */
const rows = [
  { ClientAttendanceID: 1, FK_StudentID: 7, BellId: 3 },
  { ClientAttendanceID: 2, FK_StudentID: 7, IsDeleted: true },
  { ClientAttendanceID: 3, FK_StudentID: 8, IsDeleted: false, Type: 0 },
]

test.each<[string, Filter<AttendanceModel>, number[]]>([
  ['nothing', {}, [1, 2, 3]],
  ['an empty flag is not deleted', { IsDeleted: not(true) }, [1, 3]],
  ['an empty column is neither true nor false', { IsDeleted: false }, [3]],
  ['empty', { BellId: null }, [2, 3]],
  ['empty, by a value that is missing', { BellId: undefined }, [2, 3]],
  ['set', { BellId: not(null) }, [1]],
  ['0 is a value', { Type: 0 }, [3]],
  ['one of a list', { ClientAttendanceID: [3, 1] }, [1, 3]],
  ['all together', { FK_StudentID: 7, IsDeleted: not(true) }, [1]],
])('%s', (_, filter, expected) => {
  expect(select(rows, filter as Filter, attendanceTable).map((row) => row.ClientAttendanceID)).toEqual(expected)
})
