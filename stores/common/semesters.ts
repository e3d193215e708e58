import type { TableDescription } from '../../database/describe'
import type { AnyRow } from '../../database/filter'
import { tables, writtenTables, type TableName } from '../../database/tables'
import type { SchoolModel } from '../../database/tables/school'
import { anyTable, clearMarks, tableOf, write } from '../../database/transactions'
import { contents } from '../../database/wipes'
import { scopeOf } from './arrivals'

/** Whether a kind is fetched for each semester. The others belong to a school for good, or to all of them. */
function isOfSemesters(name: TableName): boolean {
  const { scope }: TableDescription = tables[name]
  return scope !== undefined && scope !== 'FK_SchoolID'
}

/**
 * Makes room for a school's new semester. What the service lacks stays, to leave with the next upload; no other school
 * loses anything. What outlives a semester stays in use until it has come again.
 */
export const leaveSemester = (schoolID: number, ...semesters: readonly (number | undefined)[]) =>
  write(() => {
    const semesterIDs = semesters.filter((id) => id !== undefined)
    const left = contents
      .filter((name) => name !== 'School')
      .map((name) => {
        const isLeft = (row: AnyRow) =>
          row.IsSync !== false && (row.FK_SchoolID === schoolID || semesterIDs.includes(scopeOf(name, row) ?? 0))
        return [name, isOfSemesters(name) ? anyTable(name).all().filter(isLeft) : undefined] as const
      })
    for (const [name, rows] of left) {
      if (rows) clearMarks(name, { scopes: semesterIDs })
      else clearMarks(name, { scopes: [schoolID, undefined], keepsFrom: true })
      anyTable(name).remove(rows ?? [])
    }
  })

/** What was written for a school and never sent. */
const unsentOf = ({ SchoolID, FK_CurrentSemesterID }: SchoolModel) =>
  writtenTables.map((name) => {
    const isOfSchool = (row: AnyRow) =>
      [row.FK_SchoolID, row.SchoolId].includes(SchoolID) || scopeOf(name, row) === (FK_CurrentSemesterID ?? 0)
    return [name, anyTable(name).notSynced().filter(isOfSchool)] as const
  })

/** Schools in which the teacher doesn't work any more, with the records that they will never take. */
export const leftSchools = () =>
  tableOf('School')
    .all()
    .filter(({ IsDeleted }) => IsDeleted)
    .map((school) => ({ school, rows: unsentOf(school).flatMap(([, rows]) => rows) }))
    .filter(({ rows }) => rows.length > 0)

/** On the teacher's word. */
export const discardUnsent = (school: SchoolModel) =>
  write(() => unsentOf(school).forEach(([name, rows]) => anyTable(name).remove(rows)))
