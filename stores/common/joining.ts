import type { AnyRow } from '../../database/filter'
import type { TableName, WrittenTable } from '../../database/tables'
import { anyTable } from '../../database/transactions'
import { broughtBack, changedColumns, contentOf, ownChange } from './changes'
import { softDelete } from './ownRecords'
import { forChildren, giveIdsToChildren, isLink, type Fields } from './parents'
import { teacher } from './teacher'
import { twinsOf } from './twins'

/** What waits is newer than what stands at the service. Links say all the same. */
function isLater(name: WrittenTable, a: AnyRow, b: AnyRow) {
  const { serverId } = anyTable(name)
  if (!isLink(name) && a.IsSync !== b.IsSync) return a.IsSync === false
  const [date, other] = [a, b].map(({ UpdateDate }) => String(UpdateDate ?? ''))
  return isLink(name) || date === other ? Number(a[serverId]) > Number(b[serverId]) : String(date) > String(other)
}

/** Links have no creator: they are as much this teacher's as anybody's. */
export const isOwn = (row: AnyRow) => row.FK_CreatorUserID == null || teacher.is(row.FK_CreatorUserID)

/** An absence that parents have excused stays excused, whoever marks it again without knowing that. */
export function keptFrom(name: WrittenTable, row: AnyRow, other: AnyRow): Fields {
  const { kept = [] } = anyTable(name).description.once ?? {}
  const lacking = kept.filter((column) => !row[column] && other[column] != null && other[column] !== row[column])
  return Object.fromEntries(lacking.map((column) => [column, other[column]]))
}

/**
 * Of two rows that the service has, the later one counts. Which of them stays mustn't depend on what waits here, or two
 * phones would take away both: so the newer record stays, and takes over what the later one says.
 */
function settle(name: WrittenTable, later: AnyRow, earlier: AnyRow) {
  const table = anyTable(name)
  const { serverId } = table
  if (!isOwn(earlier)) return
  const isNewer = Number(later[serverId]) > Number(earlier[serverId])
  const kept = keptFrom(name, later, earlier)
  if (isNewer || !isOwn(later)) {
    if (isOwn(later) && Object.keys(kept).length > 0) table.change(later, ownChange(name, later, kept))
    return void softDelete(name, [earlier])
  }
  table.change(earlier, ownChange(name, earlier, { ...contentOf(name, later), ...kept }))
  softDelete(name, [later])
}

/**
 * Makes one of two rows about the same thing. An unsent one joins the one that the service has: its value holds, and goes
 * out as a change.
 */
function join(name: WrittenTable, row: AnyRow, twin: AnyRow) {
  const table = anyTable(name)
  const { serverId } = table
  if (row[serverId] && twin[serverId]) {
    return isLater(name, row, twin) ? settle(name, row, twin) : settle(name, twin, row)
  }
  const [own, known] = row[serverId] ? [twin, row] : [row, twin]
  if (!known[serverId] || own.IsSync !== false) return
  const written = Object.fromEntries(changedColumns(name, own).map((column) => [column, own[column] ?? undefined]))
  const { FK_CreatorUserID, CreateDate } = known
  table.remove([known])
  const kept = keptFrom(name, own, known)
  table.put({ ...known, ...own, ...written, ...kept, [serverId]: known[serverId], FK_CreatorUserID, CreateDate })
}

/** After rows were stored or have found their parents. */
export function joinTwins(name: TableName, rows: readonly AnyRow[]) {
  const table = anyTable(name)
  if (!table.description.once) return
  for (const { [table.key]: id } of rows) {
    const row = table.get(id)
    if (!row || row.IsDeleted) continue
    const [twin] = twinsOf(name, row)
    if (twin) join(name as WrittenTable, row, twin) // Only kinds that teachers write are described so.
  }
}

/**
 * A colleague has deleted a record whose change waits here: the change brings it back, and what belongs to it comes along.
 */
export function keepChildren(name: TableName, parent: AnyRow, deletedOn: unknown) {
  const { key } = anyTable(name)
  forChildren(name, (child, { deviceId }) => {
    const table = anyTable(child)
    for (const row of table.with(deviceId, parent[key])) {
      if (!row.IsDeleted) table.change(row, broughtBack(child, row, deletedOn))
    }
  })
}

/** After parents were stored: their children get the ids that they lack, and may turn out to say the same. */
export function settleChildren(name: TableName, parents: readonly AnyRow[]) {
  for (const [child, row] of giveIdsToChildren(name, parents)) joinTwins(child, [row])
}
