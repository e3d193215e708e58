import { DateOfOrigin } from '../../config/constants'
import type { TableDescription } from '../../database/describe'
import type { AnyRow } from '../../database/filter'
import type { Draft, TableName } from '../../database/tables'
import { anyTable, clearMarks, markOf, setMark, write, type Scope } from '../../database/transactions'
import { giveIdsToChildren, parentDeviceIds, type Fields } from './parents'

/** Ids and marks of this device are the device's own, whatever the server says. */
function ownFields(name: TableName): Fields {
  const { key = '', serverId, parents = [], ownColumns = [] } = anyTable(name).description
  const ids = serverId ? [key, 'WasSent', ...parents.map(({ deviceId }) => deviceId)] : []
  return Object.fromEntries([...ids, ...ownColumns].map((column) => [column, undefined]))
}

/** What the server may tell about a record, with the device ids of its parents. */
export const fromServer = (name: TableName, record: Fields, own = ownFields(name)): Record<string, unknown> => ({
  ...record,
  ...own,
  ...parentDeviceIds(name, record),
})

/** For an unsent row: the server's ids that it lacks, of itself and of its parents, and nothing else. */
export function missingIds(name: TableName, row: AnyRow, record: Fields): Fields {
  const { key = '', serverId = '', parents = [] } = anyTable(name).description
  const ids = [serverId, ...parents.map((parent) => parent.serverId)].filter((column) => !row[column])
  const taken = Object.fromEntries(ids.map((column) => [column, record[column] ?? undefined]))
  return { ...taken, ...parentDeviceIds(name, taken), [key]: row[key] }
}

const toTheSecond = (date: unknown) => (typeof date === 'string' ? date.slice(0, 19).replace('T', ' ') : undefined)

/**
 * Our own record may come back before we know its server id, when the answer to its upload was lost: made in the same
 * second, for the same student, exam and so on.
 */
function isSameRecord({ columns, sameIn = [] }: TableDescription, row: AnyRow, record: Fields) {
  const made = toTheSecond(row.CreateDate)
  if (!made || made !== toTheSecond(record.CreateDate)) return false
  const references = Object.keys(columns).filter((column) => /^FK_(?!Client)/.test(column))
  return [...references, ...sameIn].every(
    (column) => row[column] == null || record[column] === undefined || row[column] === record[column],
  )
}

/**
 * Stores a page of a download. The server's id decides which row a record belongs to, and what the server lacks is never
 * touched. Each given record gets its device id.
 */
export function storeDownloaded<Name extends TableName>(name: Name, records: readonly Draft<Name>[]) {
  const table = anyTable(name)
  const { key = '', serverId } = table.description
  write(() => {
    const greatest = serverId ? table.greatestKey() : 0
    const own = ownFields(name)
    const unanswered = new Set(serverId ? table.notSynced().filter((row) => row.WasSent && !row[serverId]) : [])
    const rows = records.map((record: Fields, position) => {
      const content = fromServer(name, record, own)
      if (!serverId) return table.put(content)
      const id = record[serverId]
      const known =
        (id ? table.with(serverId, id)[0] : undefined) ??
        [...unanswered].find((row) => isSameRecord(table.description, row, record))
      if (known) unanswered.delete(known)
      const row =
        known?.IsSync === false
          ? table.put(missingIds(name, known, record))
          : table.put(
              Object.assign(content, {
                [key]: known?.[key] ?? greatest + position + 1,
                CreateDate: known?.CreateDate ?? content.CreateDate,
                IsSync: true,
              }),
            )
      Object.assign(record, { [key]: row[key], IsSync: row.IsSync })
      return row
    })
    if (serverId) giveIdsToChildren(name, rows)
  })
}

/** From when on to ask the server: what finished downloads of this kind and scope have brought. */
export const changedSince = (name: TableName, scope?: Scope) => markOf(name, scope) ?? DateOfOrigin

/** What was here before everything is fetched anew: the server ids that haven't come again, and from when on they would. */
const outdated = new Map<TableName, { readonly ids: Set<unknown>; since?: string }>()
const idColumn = ({ key = '', serverId = key }: TableDescription) => serverId

/** From now on every download asks from the beginning. What is here stays in use until the new records have arrived. */
export const outdate = (names: readonly TableName[]) =>
  write(() => {
    for (const name of names) {
      const table = anyTable(name)
      const id = idColumn(table.description)
      outdated.set(name, { ids: new Set(table.all().map((row) => row[id])) })
      clearMarks(name)
    }
  })

/** After these kinds have arrived: what the server was asked for and didn't bring isn't there any more. */
export const dropOutdated = (names: readonly TableName[]) =>
  write(() => {
    for (const name of names) {
      const { ids, since } = outdated.get(name) ?? {}
      if (!ids || since === undefined) continue
      const table = anyTable(name)
      const { changeDate = 'UpdateDate' } = table.description
      const id = idColumn(table.description)
      const isGone = (row: AnyRow) =>
        row.IsSync !== false && ids.has(row[id]) && (since === DateOfOrigin || String(row[changeDate] ?? '') >= since)
      table.remove(table.all().filter(isGone))
      outdated.delete(name)
    }
  })

/**
 * Follows one download of a kind for a school, a semester or everything. Only a finished one moves the date from which
 * the next download asks, and only if it has left no gap behind that date.
 */
export function startDownload(name: TableName, scope?: Scope, since: string = changedSince(name, scope)) {
  const { description } = anyTable(name)
  const { changeDate = 'UpdateDate' } = description
  const idName = idColumn(description)
  const old = outdated.get(name)
  if (old && !(old.since && old.since <= since)) old.since = since
  const seen = new Set<unknown>()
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
      // What changes between two pages moves to the end and comes again; another record slips through in its place.
      const reached = hasMoved ? newestOfFirstPage : newest
      const mark = markOf(name, scope)
      if (reached && (mark == null || since <= mark)) setMark(name, scope, mark && mark > reached ? mark : reached)
    },
  }
}
