import type { TableDescription } from '../../database/describe'
import type { AnyRow } from '../../database/filter'
import { tables, type WrittenTable } from '../../database/tables'
import { scopeOf } from '../../stores/common/arrivals'
import { fetchKind, type FetchedTable } from './download'
import type { Run } from './runs'
import { together, type StepResult } from './steps'

export type ReadTable = FetchedTable & WrittenTable

/**
 * Whether it matters for a row what the service has by now: a change leaves alone what it hasn't touched, what was sent
 * before may have arrived, and what exists once may stand there already.
 */
function dependsOnService(name: WrittenTable, row: AnyRow) {
  const { serverId = '', once }: TableDescription = tables[name]
  if (row[serverId]) return !row.IsDeleted
  return Boolean(row.WasSent) || (once !== undefined && (!once.where || row[once.where] === true))
}

/** What only this teacher writes: at worst another phone has sent the same, and the two are joined later. */
function canLeaveUnread(name: WrittenTable, row: AnyRow) {
  const { serverId = '', once }: TableDescription = tables[name]
  return !row[serverId] && !row.WasSent && once?.columns.includes('FK_CreatorUserID') === true
}

/**
 * Before rows are sent: reads what others have changed of their kind. Rows of a semester that wasn't read wait for the next
 * time, also those that are entered meanwhile.
 */
export async function readFirst(
  run: Run,
  caller: { userID: number; token: string },
  name: ReadTable,
  rows: readonly AnyRow[],
) {
  const dependent = rows.filter((row) => dependsOnService(name, row))
  const results = new Map<number, StepResult>()
  for (const id of new Set(dependent.map((row) => scopeOf(name, row)))) {
    if (id !== undefined) results.set(id, await fetchKind(run, caller, name, id))
  }
  return {
    result: together([...results.values()]),
    isHeld(row: AnyRow) {
      const id = scopeOf(name, row)
      const isRead = id === undefined || results.get(id)?.isError === false
      return !isRead && dependsOnService(name, row) && !canLeaveUnread(name, row)
    },
  }
}
