import type { AnyRow } from '../../database/filter'
import type { ToStore, Row, TableName, WrittenTable } from '../../database/tables'
import { anyTable, tableOf, write } from '../../database/transactions'
import { GetCurrentDate } from '../../utils/dates'
import { ownChange, withoutSame } from './changes'
import { toTheSecond } from './lists'
import { forChildren, parentDeviceIds, parentServerIds, type Fields } from './parents'
import { twinsOf } from './twins'

/** A stored row that is handed in as it is can't take its new dates: a copy does. */
export const writable = <Record extends object>(record: Record): Record =>
  Object.isFrozen(record) ? { ...record } : record

/**
 * Stores records that were made or changed on this device; they wait to be sent. Each given record gets its device id,
 * its dates and `IsSync`. A known row keeps who made it and when, and a new record about a thing that exists once is a
 * change of the row that is there.
 */
export const storeOwn = <Name extends WrittenTable>(
  name: Name,
  records: readonly ToStore<Name>[],
  { keepsGivenIds = false } = {},
): readonly Row<Name>[] =>
  write(() => {
    const table = tableOf(name)
    const { key } = table
    const greatest = table.greatestKey()
    const now = GetCurrentDate()
    return records.map((given, position) => {
      const record = writable(given)
      const fields: Fields = record
      const known: AnyRow | undefined = table.get(fields[key]) ?? twinsOf(name, fields)[0]
      const newId = (keepsGivenIds && fields[key]) || greatest + position + 1
      const { CreateDate = fields.CreateDate, FK_CreatorUserID = fields.FK_CreatorUserID } = known ?? {}
      const stamps = known ? { [key]: known[key], CreateDate, FK_CreatorUserID } : { [key]: newId, CreateDate: now }
      Object.assign(record, stamps, { UpdateDate: now, IsSync: false }, parentServerIds(name, fields))
      return table.put(ownChange(name, known, record))
    })
  })

/** The row of a record that was on view, also when a download from scratch has given it another device id. */
export function storedRow(name: WrittenTable, seen: AnyRow): AnyRow | undefined {
  const table = anyTable(name)
  const { key, serverId } = table
  return table.get(seen[key]) ?? (seen[serverId] ? table.with(serverId, seen[serverId])[0] : undefined)
}

/**
 * A change to a record that was on view, ready to be stored. Its row may have gone meanwhile, because a download began
 * anew: then the change goes to the row that took its place, or brings the whole record back. A record that a colleague
 * has deleted comes back under its own id.
 */
export function changeOf<Name extends WrittenTable>(name: Name, seen: Row<Name>, given: ToStore<Name>): ToStore<Name> {
  const change = withoutSame(name, seen, given)
  const table = anyTable(name)
  const { key, serverId } = table
  const row: AnyRow = seen
  const stored = storedRow(name, row)
  if (!stored) {
    const whole = { ...seen, ...parentDeviceIds(name, row) }
    if (!row[serverId]) return { ...whole, ...change }
    write(() => table.put(whole)) // As it was: only the change is this teacher's.
    return { ...change, [key]: row[key] }
  }
  if (!stored.IsDeleted) return { ...change, [key]: stored[key] }
  const lacking = Object.fromEntries(Object.entries(row).filter(([column]) => stored[column] == null)) as ToStore<Name> // Columns of the same table.
  return { ...lacking, IsDeleted: false, ...change, [key]: stored[key] }
}

/** When somebody has deleted a record that was on view here; nothing while it is there. */
export function deletionOf(name: WrittenTable, seen: AnyRow) {
  const { IsDeleted, UpdateDate } = storedRow(name, seen) ?? {}
  return IsDeleted ? (toTheSecond(UpdateDate) ?? '') : undefined
}

/** A row that was in a request may be known to the server, even if no answer came. */
export const mayBeKnown = (name: WrittenTable, row: AnyRow) => Boolean(row[anyTable(name).serverId] || row.WasSent)

/** Marks rows as deleted, so that the deletion is sent; true when there was one. */
export const softDelete = (name: WrittenTable, rows: readonly AnyRow[]) =>
  write(() => {
    const table = anyTable(name)
    const deletion = { IsDeleted: true, UpdateDate: GetCurrentDate() }
    for (const row of rows) table.change(row, ownChange(name, table.get(row[table.key]), deletion))
    return rows.length > 0
  })

/** Removes rows of which the server knows nothing, and with them what would wait for them for ever. */
export function removeUnknown(name: TableName, rows: readonly AnyRow[]) {
  const table = anyTable(name)
  forChildren(name, (child, { deviceId }) => {
    for (const row of rows) removeUnknown(child, anyTable(child).with(deviceId, row[table.key]))
  })
  table.remove(rows)
}

/** Takes rows back: for good where the server never heard of them, else as a deletion to be sent. */
export const takeBack = (name: WrittenTable, rows: readonly AnyRow[]) =>
  write(() => {
    softDelete(
      name,
      rows.filter((row) => mayBeKnown(name, row)),
    )
    removeUnknown(
      name,
      rows.filter((row) => !mayBeKnown(name, row)),
    )
    return rows.length > 0
  })
