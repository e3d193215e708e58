import type { TableDescription } from '../../database/describe'
import type { AnyRow } from '../../database/filter'
import type { Draft, TableName } from '../../database/tables'
import { anyTable, write } from '../../database/transactions'
import { columnsIn, wasGoneBefore, withoutChanged } from './changes'
import { joinTwins, keepChildren, settleChildren } from './joining'
import { toTheSecond } from './lists'
import { parentDeviceIds, type Fields } from './parents'

/** Ids and marks of this device are the device's own, whatever the server says. */
function ownFields(name: TableName): Fields {
  const { key = '', serverId, parents = [], ownColumns = [] } = anyTable(name).description
  const ids = serverId ? [key, 'WasSent', 'Changed', ...parents.map(({ deviceId }) => deviceId)] : []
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

/** A record whose change was given up: of what the teacher had written, nothing stays that the service doesn't tell. */
function renewed(known: AnyRow | undefined, content: Record<string, unknown>) {
  if (typeof known?.Changed !== 'string') return content
  return { ...Object.fromEntries(columnsIn(known.Changed).map((column) => [column, null])), ...content, Changed: null }
}

/**
 * Stores a page of a download. The server's id decides which row a record belongs to, and what this device has changed and
 * not sent yet is never touched. Each given record gets its device id.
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
        known?.IsSync === false && !wasGoneBefore(known, record)
          ? table.put({ ...withoutChanged(name, known, content), ...missingIds(name, known, record), IsSync: false })
          : table.put(
              Object.assign(renewed(known, content), {
                [key]: known?.[key] ?? greatest + position + 1,
                CreateDate: known?.CreateDate ?? content.CreateDate,
                IsSync: true,
              }),
            )
      if (record.IsDeleted === true && !row.IsDeleted) keepChildren(name, row, record.UpdateDate)
      Object.assign(record, { [key]: row[key], IsSync: row.IsSync })
      return row
    })
    joinTwins(name, rows)
    if (serverId) settleChildren(name, rows)
  })
}
