import type { AnyRow } from '../../database/filter'
import type { TableName } from '../../database/tables'
import { anyTable } from '../../database/transactions'
import { differences } from '../../utils/differences'
import { toTheSecond } from './lists'
import type { Fields } from './parents'

// What a teacher has changed about a record holds; every other column stays as the service has it. So a row that waits
// names the columns that were written here.

const ofSynchronisation = ['IsSync', 'WasSent', 'Changed', 'CreateDate', 'UpdateDate']
const contentColumns = new Map<TableName, readonly string[]>()

/** The columns that say something about the record itself. */
function contentColumnsOf(name: TableName) {
  const known = contentColumns.get(name)
  if (known) return known
  const { key, serverId, parents = [], columns } = anyTable(name).description
  const others = [
    key,
    serverId,
    ...ofSynchronisation,
    ...parents.flatMap((parent) => [parent.serverId, parent.deviceId]),
  ]
  const content = Object.keys(columns).filter((column) => !others.includes(column))
  contentColumns.set(name, content)
  return content
}

/** What a row says, also what it leaves empty. */
export const contentOf = (name: TableName, row: AnyRow): Fields =>
  Object.fromEntries(contentColumnsOf(name).map((column) => [column, row[column] ?? null]))

const dateWord = (date: unknown) => toTheSecond(date)?.replace(' ', 'T') ?? ''
const isDate = (word: string) => /^\d/.test(word)
/** The columns that `Changed` names. */
export const columnsIn = (changed: string) => changed.split(' ').filter((word) => word && !isDate(word))

/**
 * A row comes back with the record to which it belongs, which somebody had deleted. The date of that is noted beside the
 * changed columns: what had been deleted before, by itself, stays deleted.
 */
export function broughtBack(name: TableName, row: AnyRow, deletedOn: unknown): Fields {
  const own = changedColumns(name, row)
  return { IsSync: false, Changed: own.length > 0 ? withChange(name, row, {}) : `IsDeleted ${dateWord(deletedOn)}` }
}

/** Whether the service tells that such a row had been deleted before the record to which it belongs. */
export function wasGoneBefore({ IsSync, Changed }: AnyRow, { IsDeleted, UpdateDate }: Fields) {
  const parentDeletedOn = IsSync === false && String(Changed).split(' ').find(isDate)
  return Boolean(IsDeleted && parentDeletedOn && dateWord(UpdateDate) < parentDeletedOn)
}

/** The columns in which a row that waits may differ from the service's record. */
export function changedColumns(name: TableName, row: AnyRow): readonly string[] {
  if (row.IsSync !== false) return []
  const { together = [] } = anyTable(name).description
  const columns =
    typeof row.Changed === 'string'
      ? columnsIn(row.Changed)
      : contentColumnsOf(name).filter((column) => row[column] != null) // An older version has stored it.
  return together.some((column) => columns.includes(column)) ? [...new Set([...columns, ...together])] : columns
}

/** The same after a further change. Whoever changes a record wants it to be there, or not to be there. */
export function withChange(name: TableName, stored: AnyRow | undefined, change: Fields) {
  const isOther = (column: string) =>
    change[column] !== undefined && (!stored || (change[column] ?? undefined) !== stored[column])
  const before = stored ? changedColumns(name, stored) : []
  return [...new Set([...before, ...contentColumnsOf(name).filter(isOther), 'IsDeleted'])].join(' ')
}

/** Boxes hand in all that they show. What stood there when they opened isn't this teacher's, and may be another by now. */
export function withoutSame<Change extends Fields>(name: TableName, seen: AnyRow, change: Change): Change {
  const { together = [] } = anyTable(name).description
  const own = differences<Fields>(seen, change)
  const isMeant = (column: string) => column in own || (together.includes(column) && together.some((one) => one in own))
  return Object.fromEntries(Object.entries(change).filter(([column]) => isMeant(column))) as Change // All may be missing.
}

/** A change in place, ready to be stored: it waits to be sent. */
export const ownChange = <Change extends Fields>(name: TableName, stored: AnyRow | undefined, change: Change) => ({
  ...change,
  IsSync: false,
  Changed: withChange(name, stored, change),
})

/**
 * What the service tells about a row that waits, without the columns that hold as they were written here. Of what is to be
 * deleted nothing else matters any more.
 */
export function withoutChanged(name: TableName, row: AnyRow, record: Fields): Fields {
  if (row.IsDeleted) return {}
  const own = new Set([...changedColumns(name, row), 'UpdateDate', 'CreateDate'])
  return Object.fromEntries(Object.entries(record).filter(([column]) => !own.has(column)))
}

/** A row as it is sent. What a change has emptied goes out as null: a column that is left out stays as the service has it. */
export function asSent(name: TableName, row: AnyRow): Fields {
  const isKnown = row.WasSent || row[anyTable(name).serverId]
  const emptied = isKnown ? changedColumns(name, row).filter((column) => row[column] == null) : []
  return {
    ...row,
    ...Object.fromEntries(emptied.map((column) => [column, null])),
    WasSent: undefined,
    Changed: undefined,
  }
}
