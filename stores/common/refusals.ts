import type { AnyRow } from '../../database/filter'
import { writtenTables, type TableName, type WrittenTable } from '../../database/tables'
import { EXAM } from '../../database/tables/exam'
import { anyTable, clearMarks, write } from '../../database/transactions'
import { scopeOf } from './arrivals'
import { changedColumns } from './changes'
import { isOwn } from './joining'
import { removeUnknown } from './ownRecords'
import { forChildren, isLink } from './parents'

const keyOf = (name: TableName) => anyTable(name).description.key ?? ''

/** The colleague's record that a row changes: itself, or what a link belongs to. What the service doesn't know was written here. */
function colleaguesRecord(name: TableName, row: AnyRow): AnyRow | undefined {
  const { parents = [], serverId = '' } = anyTable(name).description
  if (!isLink(name)) return row[serverId] && !isOwn(row) ? row : undefined
  return parents
    .map(({ table, deviceId }) => {
      const parent = anyTable(table as TableName).get(row[deviceId]) // The tests go through all descriptions.
      return parent && colleaguesRecord(table as TableName, parent)
    })
    .find((record) => record !== undefined)
}

/** What the teacher hasn't decided: a link sent along as it was, and that an exam is graded, which its grades tell anyway. */
function goesWithoutSaying(name: TableName, row: AnyRow) {
  const changed = changedColumns(name, row)
  if (isLink(name)) return changed.length === 0
  const isGraded = name === 'Exam' && row.Status === EXAM.EXAM_STATUS.Done && !row.IsDeleted
  return isGraded && changed.every((column) => column === 'Status' || column === 'IsDeleted')
}

/**
 * What the teacher has done to a record waits no longer, and the next download brings the record as the service has it,
 * see `synchronised`. It stays in its place meanwhile: others name it by its device id.
 */
function giveUp(name: TableName, row: AnyRow) {
  const table = anyTable(name)
  const id = row[keyOf(name)]
  clearMarks(name, { scopes: [scopeOf(name, row)], keepsFrom: true })
  if (!row[table.description.serverId ?? '']) return removeUnknown(name, [row])
  table.put({
    [keyOf(name)]: id,
    IsSync: true,
    WasSent: null,
    IsDeleted: false,
    Changed: changedColumns(name, row).join(' '),
  })
  if (!row.IsDeleted) return
  // Its links were deleted with it.
  forChildren(name, (child, { deviceId }) => {
    const links = isLink(child) ? anyTable(child).with(deviceId, id) : []
    for (const link of links) if (link.IsDeleted && link.IsSync === false) giveUp(child, link)
  })
}

/**
 * The service has looked at a row and doesn't take it. It waits on, with the reason on view; what was only ever refused can be
 * taken back at once. Gives back whether nothing is left to wait for, since the teacher hadn't decided it.
 */
export function refuseRow(
  name: WrittenTable,
  id: unknown,
  { isAlone, wasSentBefore }: { isAlone: boolean; wasSentBefore: boolean },
) {
  const table = anyTable(name)
  const row = table.get(id)
  if (!row) return false
  const isKnown = Boolean(row[table.description.serverId ?? ''])
  if (!isKnown && row.IsDeleted && (isAlone || !wasSentBefore)) removeUnknown(name, [row])
  else if (isAlone && colleaguesRecord(name, row)) {
    if (goesWithoutSaying(name, row)) {
      giveUp(name, row)
      return true
    }
    table.put({ [keyOf(name)]: id, WasSent: false })
  } else if (!isKnown && !wasSentBefore) table.put({ [keyOf(name)]: id, WasSent: null })
  return false
}

/** Changes of colleagues' records that the service has refused. They go again with each synchronisation. */
const refusedChanges = () =>
  writtenTables.flatMap((name) =>
    anyTable(name)
      .notSynced()
      .filter((row) => row.WasSent === false)
      .flatMap((row) => {
        const record = colleaguesRecord(name, row)
        return record ? [{ name, row, record }] : []
      }),
  )

/** How many records of colleagues they concern. */
export const countRefusedChanges = () => new Set(refusedChanges().map(({ record }) => record)).size

/** On the teacher's word: the records come again as the service has them. */
export const discardRefusedChanges = () => write(() => refusedChanges().forEach(({ name, row }) => giveUp(name, row)))
