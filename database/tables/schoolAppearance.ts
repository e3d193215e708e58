/*
 * Describes how a school's settings are stored and reduces two of them, with the teacher's choice,
 * to one attendance mode. GetDailyOrBellAttendance makes that mode, and ShowBell and
 * ShowAttendanceTypeCheckBox read nothing but it, so the settings need to be looked at only once.
 */
import { describeTable, sameNames, type RowOf } from '../describe'

/** One switch of a school's settings. */
export const schoolAppearanceTable = describeTable({
  name: 'SchoolAppearance',
  key: 'SchoolAppearanceID',
  scope: 'FK_SchoolID',
  columns: {
    SchoolAppearanceID: 'int',
    FK_SchoolID: 'int',
    FK_AppearanceID: 'int',
    Type: 'int',
    Status: 'int',
    IsShow: 'bool',
    IsDelete: 'flag',
    UpdateDate: 'text',
    CreateDate: 'text',
  },
})
export type SchoolAppearanceModel = RowOf<typeof schoolAppearanceTable>

export const SchoolAppearance = {
  TABLE_NAME: schoolAppearanceTable.name,
  ...sameNames(schoolAppearanceTable.columns),
  Types: { NegativeGrade: 15, isLimitedEdition: 18, AttendanceIsDaily: 24, AttendanceIsBell: 25 },
} as const

/** Whether a class session records attendance for the whole day or for a bell, and what the teacher may choose. */
export const ATTENDANCE_BELL_OR_DAILY = {
  OnlyDaily: 1,
  OnlyBell: 2,
  BothDailyAndBell_SelectBell: 3,
  BothDailyAndBell_SelectDaily: 4,
} as const
export type AttendanceMode = (typeof ATTENDANCE_BELL_OR_DAILY)[keyof typeof ATTENDANCE_BELL_OR_DAILY]

/** A school with neither setting works by bells. */
export function GetDailyOrBellAttendance(isDaily: unknown, isBell: unknown, chosenBell: unknown): AttendanceMode {
  // Tested for truthiness, so 0, null and undefined all count as off. With daily off the other two
  // arguments don't matter: (0, 1, 1) and (0, 0, 0) both give OnlyBell.
  if (!isDaily) return ATTENDANCE_BELL_OR_DAILY.OnlyBell
  if (!isBell) return ATTENDANCE_BELL_OR_DAILY.OnlyDaily
  // Both settings are on here, so the choice decides: (1, 1, 1) gives 3 and (1, 1, 0) gives 4.
  // Without a choice it is the whole day.
  return chosenBell
    ? ATTENDANCE_BELL_OR_DAILY.BothDailyAndBell_SelectBell
    : ATTENDANCE_BELL_OR_DAILY.BothDailyAndBell_SelectDaily
}

export const ShowBell = (mode: AttendanceMode) =>
  mode === ATTENDANCE_BELL_OR_DAILY.OnlyBell || mode === ATTENDANCE_BELL_OR_DAILY.BothDailyAndBell_SelectBell

/**
 * True for modes 3 and 4, where the school leaves a choice. A mode added later gives false here
 * and in ShowBell until it is named in them.
 */
export const ShowAttendanceTypeCheckBox = (mode: AttendanceMode) =>
  mode === ATTENDANCE_BELL_OR_DAILY.BothDailyAndBell_SelectBell ||
  mode === ATTENDANCE_BELL_OR_DAILY.BothDailyAndBell_SelectDaily
