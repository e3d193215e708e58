import { DateOfOrigin } from '../../config/constants'
import type { TableDescription } from '../../database/describe'
import type { AnyRow } from '../../database/filter'
import { tables, type WrittenTable } from '../../database/tables'
import { changedSince, scopeOf } from '../../stores/common/arrivals'
import { fetchKind, type FetchedTable } from './download'
import type { Run } from './runs'
import { together, type StepResult } from './steps'

export type ReadTable = FetchedTable & WrittenTable

/**
 * Whether others may have a say in what a row is sent as: a change leaves alone what it hasn't touched, and what exists
 * once may stand at the service already.
 */
function dependsOnOthers(name: WrittenTable, row: AnyRow) {
  const { serverId = '', once }: TableDescription = tables[name]
  if (row[serverId]) return !row.IsDeleted
  return once !== undefined && (!once.where || row[once.where] === true)
}

/**
 * Before rows are sent: reads what others have changed of their kind. Rows of a semester that wasn't read wait for the next
 * time, also those that are entered meanwhile.
 */
export async function readFirst(run: Run, caller: { userID: number; token: string }, name: ReadTable, rows: readonly AnyRow[]) {
  const dependent = rows.filter((row) => dependsOnOthers(name, row))
  const results = new Map<number, StepResult>()
  for (const id of new Set(dependent.map((row) => scopeOf(name, row)))) {
    if (id !== undefined) results.set(id, await fetchKind(run, caller, name, id))
  }
  const known = [...results.keys()].filter((id) => changedSince(name, id) !== DateOfOrigin)
  return {
    result: together([...results.values()]),
    isHeld(row: AnyRow) {
      const id = scopeOf(name, row)
      return id !== undefined && dependsOnOthers(name, row) && results.get(id)?.isError !== false
    },
    /** A colleague's record that can't be changed is given up here: it comes again as the service has it. */
    async readAgain() {
      for (const id of known) if (changedSince(name, id) === DateOfOrigin) await fetchKind(run, caller, name, id)
    },
  }
}
