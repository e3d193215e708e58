/*
 * Checks what a school is allowed and how it is set up: capabilities, home menu, bells and
 * switches. Records go in through each store's Insert and are read back for a school, often with a
 * second school beside it to show that nothing leaks across. The database is opened again for each
 * test, and its handle can also make storage fail.
 */
import { db } from '../database/db'
import { menu_types } from '../database/tables/capability'
import { openTestDatabase } from '../tests/support/database'
import { Capability } from './capability'
import { SchoolAppearance } from './schoolAppearance'
import { SchoolBell } from './schoolBell'

let device: ReturnType<typeof openTestDatabase>
beforeEach(() => (device = openTestDatabase()))

const [school, other] = [{ SchoolID: 1 }, { SchoolID: 2 }]

test('a capability counts for its own school until the list without it arrives', () => {
  const grade = { CapabilityID: 89, FK_SchoolID: 1 }
  const holds = () => [school, other, undefined].map((asked) => Capability.IsExist(asked, menu_types.GRADE))
  // The same capability twice does no harm. Number 90 is deleted for school 1 but live for school
  // 2, so a lookup that ignored the school or the deletion would show up below.
  Capability.Insert([
    grade,
    grade,
    { CapabilityID: 90, FK_SchoolID: 1, IsDeleted: true },
    { CapabilityID: 90, FK_SchoolID: 2 },
  ])
  expect(holds()).toEqual([true, false, false])
  expect(Capability.IsExist(school, menu_types.ATTENDANCE)).toBe(false)

  // An empty list does not clear the capabilities, and a replacement that fails in storage throws
  // and leaves the old ones whole. The next check covers both.
  Capability.ReplaceBySchoolID(1, [])
  device.whileStorageFails(() => {
    expect(() => Capability.ReplaceBySchoolID(1, [{ CapabilityID: 45, FK_SchoolID: 1 }])).toThrow()
  })
  expect(holds()).toEqual([true, false, false])

  // Once stored, the new list removes 89 from school 1 and leaves school 2 with its 90.
  Capability.ReplaceBySchoolID(1, [{ CapabilityID: 45, FK_SchoolID: 1 }])
  expect(holds()).toEqual([false, false, false])
  expect([Capability.IsExist(school, menu_types.EXAM), Capability.IsExist(other, menu_types.ATTENDANCE)]).toEqual([
    true,
    true,
  ])
})

test('the home screen has a menu for Persian builds and one for all others', () => {
  expect(Capability.MENU_ITEMS('fa')).toHaveLength(11)
  expect(Capability.MENU_ITEMS('fa').at(-1)).toEqual({ type: menu_types.TAMRIK_TEACHER, isNew: false })
  expect(Capability.MENU_ITEMS('dari').map(({ type }) => type)).toEqual([
    '90',
    '89',
    '49',
    '45',
    '50',
    '91',
    '80',
    '85',
  ])
})

test('a day has the bells of every day and its own, whatever the time in a date', () => {
  const bell = (SchoolBellID: number, Date: string | null, more = {}) => ({
    SchoolBellID,
    FK_SchoolID: 1,
    SemesterId: 5,
    Date,
    ...more,
  })
  const bells = (date: string, semesterID = 5) =>
    SchoolBell.GetSchoolBellBySchoolID(1, semesterID, date)?.map(({ SchoolBellID }) => SchoolBellID)
  SchoolBell.Insert([bell(30, null), bell(20, '2024-03-20T00:00:00'), bell(10, '2024-03-21 00:00:00'), bell(40, '')])
  // Bells without a date, null or empty, belong to every day; the others match on the first ten
  // characters. None has a StartTime, so all sort as Infinity. The difference of two is NaN, which
  // sort treats as equal, and the stored order 30, 20, 40 remains.
  expect(bells('2024-03-20 09:15:00.000')).toEqual([30, 20, 40])
  expect(bells('2024-03-22 09:15:00.000')).toEqual([30, 40])
  expect(bells('2024-03-20 09:15:00.000', 6)).toBeUndefined()

  const [first] = db.query('SchoolBell')
  SchoolBell.Insert([bell(50, null), { ...bell(30, null, { IsDeleted: true }), ClientSchoolBellID: 4 }])
  // Bell 30 is deleted and then restored. It must return to its old place and keep its first
  // ClientSchoolBellID, although the record in between carried a 4.
  SchoolBell.Insert([bell(30, null, { IsDeleted: false })])
  expect(bells('2024-03-22')).toEqual([30, 40, 50])
  expect(db.query('SchoolBell')[0]?.ClientSchoolBellID).toBe(first?.ClientSchoolBellID)
  // Downloaded bells must not wait to be sent back.
  expect(db.notSynced('SchoolBell')).toEqual([])
})

test('a switch without a row is off, one that is marked as deleted still counts', () => {
  const { AttendanceIsBell, AttendanceIsDaily, NegativeGrade } = SchoolAppearance.Types
  SchoolAppearance.Insert([
    { SchoolAppearanceID: 1, FK_SchoolID: 1, FK_AppearanceID: AttendanceIsBell, IsShow: true, IsDelete: true },
    { SchoolAppearanceID: 2, FK_SchoolID: 1, FK_AppearanceID: AttendanceIsDaily, IsShow: null },
  ])
  expect(SchoolAppearance.GetSchoolAppearanceByID(1, AttendanceIsBell)).toBe(true)
  // A row whose IsShow is null need only be falsy; where there is no row, the answer is exactly
  // false.
  expect(SchoolAppearance.GetSchoolAppearanceByID(1, AttendanceIsDaily)).toBeFalsy()
  expect(SchoolAppearance.GetSchoolAppearanceByID(1, NegativeGrade)).toBe(false)
  expect(SchoolAppearance.GetSchoolAppearanceByID(2, AttendanceIsBell)).toBe(false)
})
