import { DateOfOrigin } from '../../config/constants'
import type { TableDescription } from '../../database/describe'
import type { AnyRow } from '../../database/filter'
import type { Table } from '../../database/table'
import { tables, type TableName } from '../../database/tables'
import { anyTable, clearMarks, markOf, setMark, write, type Scope } from '../../database/transactions'

// What finished downloads have brought, for each kind of record and each semester or school. Two dates tell it: from when
// on everything is here, and up to when.

/** From when on to ask the service. */
export const changedSince = (name: TableName, scope?: Scope) => markOf(name, scope, 'until') ?? DateOfOrigin

/**
 * Whether a download of the kind has finished, also one that brought nothing. With a date: whether it has brought
 * everything from then on. What isn't here may still exist as long as this says no.
 */
export function hasArrived(name: TableName, scope?: Scope, date?: string) {
  const from = markOf(name, scope, 'from')
  // Versions before this one kept the other date alone.
  return date === undefined ? (from ?? markOf(name, scope, 'until')) !== undefined : from !== undefined && from <= date
}

/** The semester or school for which the service is asked for a row, as far as it can be told. */
export function scopeOf(name: TableName, row: AnyRow): Scope {
  const { scope }: TableDescription = tables[name]
  if (scope === undefined) return undefined
  if (typeof scope === 'string') {
    return Number(row[scope] ?? anyTable('School').get(row.FK_SchoolID)?.FK_CurrentSemesterID) || undefined
  }
  const { table, id, column } = scope
  const teller = table as TableName // The tests go through all descriptions.
  const found = column ? anyTable(teller).with(column, row[id])[0] : anyTable(teller).get(row[id])
  return found && scopeOf(teller, found)
}

const idColumn = ({ key, serverId }: Table) => serverId || key

interface Outdated {
  /** The server ids that haven't come again. */
  readonly ids: Set<unknown>
  /** By scope: from when on the service was asked since. */
  readonly since: Map<Scope, string>
  /** By scope: up to when everything was here. */
  readonly until: Map<Scope, string>
}

/** What was here before everything is fetched anew. */
const outdated = new Map<TableName, Outdated>()

/** From now on every download asks from the beginning. What is here stays in use until the new records have arrived. */
export const outdate = (names: readonly TableName[]) =>
  write(() => {
    for (const name of names) {
      const table = anyTable(name)
      const id = idColumn(table)
      const until = new Map(clearMarks(name, { keepsFrom: true }))
      outdated.set(name, { ids: new Set(table.all().map((row) => row[id])), since: new Map(), until })
    }
  })

/**
 * After these kinds have arrived: what the service was asked for and didn't bring isn't there any more. Records of a
 * semester or school for which it wasn't asked stay.
 */
export const dropOutdated = (names: readonly TableName[]) =>
  write(() => {
    const gone = names.map((name) => [name, goneRows(name)] as const)
    for (const [name, rows] of gone) {
      // Whoever has left keeps the name: a school for what was never sent to it, a student for past marks and grades.
      if (name === 'School' || name === 'Student')
        for (const row of rows) anyTable(name).change(row, { IsDeleted: true })
      else anyTable(name).remove(rows)
      if (outdated.get(name)?.since.size) outdated.delete(name)
    }
  })

function goneRows(name: TableName): readonly AnyRow[] {
  const { ids, since } = outdated.get(name) ?? {}
  if (!ids || !since?.size) return []
  const table = anyTable(name)
  const { changeDate = 'UpdateDate' } = table.description
  const id = idColumn(table)
  if (name === 'School' && ids.size === table.all().length) return [] // A list without any school says nothing about them.
  return table.all().filter((row) => {
    if (row.IsSync === false || !ids.has(row[id])) return false
    if (row.FK_SchoolID && anyTable('School').get(row.FK_SchoolID)?.IsDeleted !== false) return true // The teacher has left it.
    const asked = since.get(undefined) ?? since.get(scopeOf(name, row))
    return asked !== undefined && (asked === DateOfOrigin || String(row[changeDate] ?? '') >= asked)
  })
}

/**
 * Follows one download of a kind for a school, a semester or everything. Only a finished one moves the date from which
 * the next download asks, and only if it has left no gap behind that date.
 */
export function startDownload(name: TableName, scope?: Scope, since: string = changedSince(name, scope)) {
  const table = anyTable(name)
  const { changeDate = 'UpdateDate' } = table.description
  const idName = idColumn(table)
  const old = outdated.get(name)
  const seen = new Set<unknown>()
  const known = markOf(name, scope, 'until')
  let newest = ''
  let newestOfFirstPage: string | undefined
  let hasMoved = false
  return {
    since,
    /** To be told each page, after it is stored. */
    brought(records: readonly object[]) {
      // A single date from a clock that runs ahead would hide all that changes until then.
      const tomorrow = new Date(Date.now() + 86_400_000).toJSON()
      for (const record of records) {
        const date: unknown = Reflect.get(record, changeDate)
        if (typeof date === 'string' && date > newest && date < tomorrow) newest = date
        const id: unknown = Reflect.get(record, idName)
        if (id && seen.has(id)) hasMoved = true
        old?.ids.delete(id)
        seen.add(id)
      }
      newestOfFirstPage ??= newest
    },
    finish() {
      const asked = old?.since.get(scope)
      if (old && (asked === undefined || since < asked)) old.since.set(scope, since)
      // What changes between two pages moves to the end and comes again; another record slips through in its place.
      const reached = hasMoved ? newestOfFirstPage : newest
      const until = markOf(name, scope, 'until')
      if (until !== undefined && since > until) return
      if (known !== undefined && until === undefined) return // Everything is asked for again since.
      if (reached) setMark(name, scope, 'until', until && until > reached ? until : reached)
      const from = markOf(name, scope, 'from')
      // Where no date is known, a discarded change has asked for everything again: nobody can tell what is missing.
      const hasGap = since > (until ?? old?.until.get(scope) ?? DateOfOrigin)
      if (from === undefined || since < from || hasGap) setMark(name, scope, 'from', since)
    },
  }
}
