import type { AnyRow } from '../../database/filter'
import type { TableName, WrittenTable } from '../../database/tables'
import { anyTable, clearMarks } from '../../database/transactions'
import { scopeOf } from './arrivals'
import { changedColumns } from './changes'
import { isOwn } from './joining'
import { removeUnknown } from './ownRecords'
import { forChildren } from './parents'

const keyOf = (name: TableName) => anyTable(name).description.key ?? ''

/** Links have no creator of their own. */
const isLink = (name: TableName) => !('FK_CreatorUserID' in anyTable(name).description.columns)

/**
 * Whether a colleague has made a record; a link is a part of the record that it belongs to. What the service doesn't know
 * was written here.
 */
function isColleagues(name: TableName, row: AnyRow): boolean {
  const { parents = [], serverId = '' } = anyTable(name).description
  if (!isLink(name)) return Boolean(row[serverId]) && !isOwn(row)
  return parents.some(({ table, deviceId }) => {
    const parent = anyTable(table as TableName).get(row[deviceId]) // The tests go through all descriptions.
    return parent !== undefined && isColleagues(table as TableName, parent)
  })
}

/**
 * What the teacher has done to a record waits no longer, and the next download brings the record as the service has it,
 * see `renewed`. It stays in its place meanwhile: others name it by its device id.
 */
function giveUp(name: TableName, row: AnyRow) {
  const table = anyTable(name)
  const id = row[keyOf(name)]
  clearMarks(name, { scopes: [scopeOf(name, row)], keepsFrom: true })
  if (!row[table.description.serverId ?? '']) return removeUnknown(name, [row])
  table.put({ [keyOf(name)]: id, IsSync: true, IsDeleted: false, Changed: changedColumns(name, row).join(' ') })
  if (!row.IsDeleted) return
  // Its links were deleted with it.
  forChildren(name, (child, { deviceId }) => {
    const links = isLink(child) ? anyTable(child).with(deviceId, id) : []
    for (const link of links) if (link.IsDeleted && link.IsSync === false) giveUp(child, link)
  })
}

/**
 * The service has looked at a row and doesn't take it. The teacher's own records wait on, with the reason on view, and
 * what was only ever refused can be taken back at once. Gives back whether it was a change of a colleague's record: that
 * one stays as the service has it.
 */
export function refuseRow(name: WrittenTable, id: unknown, { isAlone, wasSentBefore }: { isAlone: boolean; wasSentBefore: boolean }) {
  const table = anyTable(name)
  const row = table.get(id)
  if (!row) return false
  const isKnown = Boolean(row[table.description.serverId ?? ''])
  if (!isKnown && row.IsDeleted && (isAlone || !wasSentBefore)) removeUnknown(name, [row])
  else if (isAlone && isColleagues(name, row)) {
    giveUp(name, row)
    return true
  } else if (!isKnown && !wasSentBefore) table.put({ [keyOf(name)]: id, WasSent: null })
  return false
}
