/*
 * Describes the stored bells; the row type and the column names both derive from that one
 * description. A row's key is ClientSchoolBellID, with the server's id in a column of its own, and
 * rows are scoped by semester, not by school.
 */
import { describeTable, fieldNames, type RowOf } from '../describe'

/** The lessons of a school day. A bell with a date is for that day only. */
export const schoolBellTable = describeTable({
  name: 'SchoolBell',
  key: 'ClientSchoolBellID',
  serverId: 'SchoolBellID',
  scope: 'SemesterId',
  columns: {
    ClientSchoolBellID: 'int',
    SchoolBellID: 'int',
    Name: 'text',
    FK_SchoolID: 'int',
    SemesterId: 'int',
    Date: 'text',
    StartTime: 'text',
    StartDateTime: 'text',
    EndTime: 'text',
    EndDateTime: 'text',
    DateShamsi: 'text',
    WeekDay: 'text',
    WeekDayName: 'text',
    ShiftType: 'int',
    ShiftTypeName: 'text',
    IsSync: 'flag',
    IsDeleted: 'flag',
    UpdateDate: 'text',
    CreateDate: 'text',
  },
})
export type SchoolBellModel = RowOf<typeof schoolBellTable>

/**
 * Keys below the spread win over equal ones from it. Their values are literals, so renaming a
 * column means changing them here, too.
 */
export const SCHOOLBELL = {
  TABLE_NAME: schoolBellTable.name,
  ...fieldNames(schoolBellTable.columns),
  START_TIME: 'StartTime',
  START_DATE_TIME: 'StartDateTime',
  END_TIME: 'EndTime',
  END_DATE_TIME: 'EndDateTime',
  DATE_SHAMSI: 'DateShamsi',
  WEEKDAY_NAME: 'WeekDayName',
  SHIFT_TYPE: 'ShiftType',
} as const
