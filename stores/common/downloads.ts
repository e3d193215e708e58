import type { TableDescription } from '../../database/describe'
import type { AnyRow } from '../../database/filter'
import type { ToStore, TableName } from '../../database/tables'
import { anyTable, write } from '../../database/transactions'
import { columnsIn, wasGoneBefore, withoutChanged } from './changes'
import { joinTwins, keepChildren, settleChildren } from './joining'
import { toTheSecond } from './lists'
import { parentDeviceIds, type Fields } from './parents'

/** Ids and marks of this device are the device's own, whatever the server says. */
function ownColumnsOf(name: TableName): readonly string[] {
  const { key, serverId, description } = anyTable(name)
  const { parents = [], ownColumns = [] } = description
  const ids = serverId ? [key, 'WasSent', 'Changed', ...parents.map(({ deviceId }) => deviceId)] : []
  return [...ids, ...ownColumns]
}

/** What the server may tell about a record, with the device ids of its parents. */
export function fromServer(name: TableName, record: Fields, own = ownColumnsOf(name)): Record<string, unknown> {
  const content: Record<string, unknown> = { ...record }
  for (const column of own) if (column in content) content[column] = undefined
  return Object.assign(content, parentDeviceIds(name, record))
}

/** For an unsent row: the server's ids that it lacks, of itself and of its parents, and nothing else. */
export function missingIds(name: TableName, row: AnyRow, record: Fields): Fields {
  const { key, serverId, description } = anyTable(name)
  const { parents = [] } = description
  const ids = [serverId, ...parents.map((parent) => parent.serverId)].filter((column) => !row[column])
  const taken = Object.fromEntries(ids.map((column) => [column, record[column] ?? undefined]))
  return { ...taken, ...parentDeviceIds(name, taken), [key]: row[key] }
}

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
 * A record as it is stored. If a change of it was given up here, nothing stays of what the teacher had written that the
 * service doesn't tell.
 */
function synchronised(
  known: AnyRow | undefined,
  content: Record<string, unknown>,
  { key, newId }: { key: string; newId: number },
) {
  if (typeof known?.Changed === 'string') {
    for (const column of columnsIn(known.Changed)) content[column] ??= null
    content.Changed = null
  }
  content[key] = known?.[key] ?? newId
  content.CreateDate = known?.CreateDate ?? content.CreateDate
  content.IsSync = true
  return content
}

/**
 * Stores a page of a download. The server's id decides which row a record belongs to, and what this device has changed and
 * not sent yet is never touched. Each given record gets its device id.
 */
export function storeDownloaded<Name extends TableName>(name: Name, records: readonly ToStore<Name>[]) {
  const table = anyTable(name)
  const { key, serverId } = table
  write(() => {
    const greatest = serverId ? table.greatestKey() : 0
    const own = ownColumnsOf(name)
    const unanswered = new Set(serverId ? table.notSynced().filter((row) => row.WasSent && !row[serverId]) : [])
    const rows = records.map((record: Fields, position) => {
      const content = fromServer(name, record, own)
      if (!serverId) return table.put(content)
      const id = record[serverId]
      const known =
        (id ? table.with(serverId, id)[0] : undefined) ??
        [...unanswered].find((row) => isSameRecord(table.description, row, record))
      if (known) unanswered.delete(known)
      const isWaiting = known?.IsSync === false && !wasGoneBefore(known, record)
      const row = isWaiting
        ? table.put({ ...withoutChanged(name, known, content), ...missingIds(name, known, record), IsSync: false })
        : table.put(synchronised(known, content, { key, newId: greatest + position + 1 }))
      if (record.IsDeleted === true && !row.IsDeleted) keepChildren(name, row, record.UpdateDate)
      Object.assign(record, { [key]: row[key], IsSync: row.IsSync })
      return row
    })
    joinTwins(name, rows)
    if (serverId) settleChildren(name, rows)
  })
}
