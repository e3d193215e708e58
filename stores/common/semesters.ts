import type { TableDescription } from '../../database/describe'
import type { AnyRow } from '../../database/filter'
import { tables, type TableName } from '../../database/tables'
import { anyTable, clearMarks, write } from '../../database/transactions'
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
    const left = contents.filter((name) => name !== 'School').map((name) => {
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
