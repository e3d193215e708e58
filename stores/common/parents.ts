import type { ParentLink } from '../../database/describe'
import type { AnyRow } from '../../database/filter'
import { tableNames, tables, type TableName } from '../../database/tables'
import { anyTable } from '../../database/transactions'

export type Fields = Readonly<Record<string, unknown>>

const parentsOf = (name: TableName): readonly ParentLink[] => anyTable(name).description.parents ?? []
const isTable = (name: string): name is TableName => name in tables

/** Links have no creator of their own: each is a part of the record that it belongs to. */
export const isLink = (name: TableName) => !('FK_CreatorUserID' in anyTable(name).description.columns)

/** Where a record names a parent by the server's id, the device id of the stored parent. */
export function parentDeviceIds(name: TableName, record: Fields): Fields | undefined {
  const links = parentsOf(name)
  if (links.length === 0) return undefined
  const found = links.flatMap((link) => {
    const id = record[link.serverId]
    if (!id || !isTable(link.table)) return []
    const { key, serverId } = anyTable(link.table)
    const [parent] = anyTable(link.table).with(serverId, id)
    return parent ? [[link.deviceId, parent[key]]] : []
  })
  return Object.fromEntries(found)
}

/** Where a record names a parent by the device id, the server's id of the stored parent, if it has one already. */
export function parentServerIds(name: TableName, record: Fields): Fields | undefined {
  const links = parentsOf(name)
  if (links.length === 0) return undefined
  const found = links.flatMap((link) => {
    if (!isTable(link.table)) return []
    const { serverId } = anyTable(link.table)
    const id = anyTable(link.table).get(record[link.deviceId])?.[serverId]
    return id ? [[link.serverId, id]] : []
  })
  return Object.fromEntries(found)
}

/**
 * A record whose parent the server doesn't know yet has to wait for it. A link that goes with a deleted record waits until that
 * was taken: if it is refused, the record keeps its links.
 */
export const waitsForParent = (name: TableName, row: AnyRow) =>
  parentsOf(name).some(({ table, serverId, deviceId }) => {
    if (!row[deviceId] || !row[serverId]) return Boolean(row[deviceId])
    const parent = row.IsDeleted && isLink(name) && isTable(table) ? anyTable(table).get(row[deviceId]) : undefined
    return parent?.IsDeleted === true && parent.IsSync === false
  })

/** Calls back for each kind of record that names rows of this table as its parents. */
export function forChildren(name: TableName, work: (child: TableName, link: ParentLink) => void) {
  for (const child of tableNames) for (const link of parentsOf(child)) if (link.table === name) work(child, link)
}

/**
 * After a parent was stored: records that name it by one of its ids get the other one. Nothing else in them changes, so
 * what waits to be sent leaves with the ids that the server knows. Gives back whom it has changed.
 */
export function giveIdsToChildren(name: TableName, parents: readonly AnyRow[]) {
  const { key, serverId } = anyTable(name)
  const changed: [child: TableName, row: AnyRow][] = []
  forChildren(name, (child, link) => {
    const table = anyTable(child)
    for (const parent of parents) {
      if (!parent[serverId]) continue
      const ids = { [link.deviceId]: parent[key], [link.serverId]: parent[serverId] }
      const waiting = table.with(link.deviceId, parent[key]).filter((row) => !row[link.serverId])
      for (const row of [...waiting, ...table.with(link.serverId, parent[serverId])]) {
        const given = table.change(row, ids)
        if (given !== row) changed.push([child, given])
      }
    }
  })
  return changed
}

/** Two rows turned out to be one record: what belonged to the one that goes belongs to the other now. */
export function moveChildren(name: TableName, from: unknown, to: unknown) {
  forChildren(name, (child, { deviceId }) => {
    const table = anyTable(child)
    for (const row of table.with(deviceId, from)) table.change(row, { [deviceId]: to })
  })
}
