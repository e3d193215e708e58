/*
 * Describes the attendance rows and derives their type and name constants. A student can have
 * several rows on one date, because the columns listed under `once` also include the bell and the
 * creator. Type and delay time are listed under `together`, since the minutes of a delay mean
 * nothing without the type that goes with them.
 */
import { describeTable, fieldNames, writtenColumns, type RowOf } from '../describe'

/** A student's absence or lateness, for a whole day (no bell) or for one bell. */
export const attendanceTable = describeTable({
  name: 'Attendance',
  key: 'ClientAttendanceID',
  serverId: 'AttendanceID',
  indexes: ['FK_StudentID'],
  days: { of: 'FK_StudentID', date: 'Date' },
  sameIn: ['BellId'],
  scope: 'FK_SemesterID',
  once: {
    columns: ['FK_StudentID', 'FK_CreatorUserID', 'Date', 'BellId'],
    kept: ['Status', 'ParentComment', 'TeacherComment', 'IsTeacherSee'],
  },
  together: ['Type', 'DelayTime'],
  columns: {
    ClientAttendanceID: 'int',
    AttendanceID: 'int',
    FK_StudentID: 'int',
    SchoolId: 'int',
    UserId: 'int',
    UserCreatorFullName: 'text',
    DelayTime: 'int',
    FK_SemesterID: 'int',
    BellId: 'int',
    BellName: 'text',
    FK_CreatorUserID: 'int',
    Date: 'text',
    IsShortTime: 'bool',
    SchoolComment: 'text',
    ParentComment: 'text',
    TeacherComment: 'text',
    Type: 'int',
    Status: 'int',
    IsParentSee: 'bool',
    IsTeacherSee: 'bool',
    IsDeliver: 'flag',
    ...writtenColumns,
  },
})
export type AttendanceModel = RowOf<typeof attendanceTable>

/**
 * The TEMP_ names are not columns of the table. In ATTENDANCE_TYPE the 0 stands for an absence, so
 * a test for truth would take an absent student for one without a type; compare with the
 * constants, and use NONE (2) for neither.
 */
export const ATTENDANCE = {
  TABLE_NAME: attendanceTable.name,
  ...fieldNames(attendanceTable.columns),
  // The summary of one student's semester.
  TEMP_ATTENDANCELIST: 'AttendanceList',
  TEMP_ATTENDANCEDELAYCOUNT: 'AttendanceDelayCount',
  TEMP_ATTENDANCEDAILYABSENTCOUNT: 'AttendanceDailyAbsentCount',
  TEMP_ATTENDANCEBELLABSENTCOUNT: 'AttendanceBellAbsentCount',
  ATTENDANCE_TYPE: { ABSENT: 0, DELAY: 1, NONE: 2 },
  ATTENDANCE_STATUS: { None: 0, Pending: 1, Accepted: 2, Rejected: 3 },
} as const
