import type { AnyRow } from '../../database/filter'
import type { TableName, WrittenTable } from '../../database/tables'
import { EXAM } from '../../database/tables/exam'
import { anyTable, clearMarks } from '../../database/transactions'
import { scopeOf } from './arrivals'
import { changedColumns } from './changes'
import { isOwn } from './joining'
import { mayBeKnown, removeUnknown } from './ownRecords'
import { forChildren, isLink } from './parents'

/** What the teacher hasn't decided: a link sent along as it was, and that an exam is graded, which its grades tell anyway. */
function goesWithoutSaying(name: TableName, row: AnyRow) {
  const changed = changedColumns(name, row)
  if (isLink(name)) return changed.length === 0
  const isGraded = name === 'Exam' && !isOwn(row) && row.Status === EXAM.EXAM_STATUS.Done && !row.IsDeleted
  return isGraded && changed.every((column) => column === 'Status' || column === 'IsDeleted')
}

/**
 * What the teacher has done to a record waits no longer. One that the service never had goes, with what belongs to it; any
 * other comes with the next download as the service has it, see `synchronised`. It stays in its place meanwhile: others name
 * it by its device id.
 */
export function giveUp(name: TableName, row: AnyRow) {
  const table = anyTable(name)
  clearMarks(name, { scopes: [scopeOf(name, row)], keepsFrom: true })
  if (!row[table.serverId]) return removeUnknown(name, [row])
  table.change(row, {
    IsSync: true,
    WasSent: null,
    IsDeleted: false,
    Changed: changedColumns(name, row).join(' '),
  })
  if (!row.IsDeleted) return
  // Its links were deleted with it.
  forChildren(name, (child, { deviceId }) => {
    const links = isLink(child) ? anyTable(child).with(deviceId, row[table.key]) : []
    for (const link of links) if (link.IsDeleted && link.IsSync === false) giveUp(child, link)
  })
}

/** Gives a refused row up where nobody insists on it, since the teacher hadn't decided it. Tells whether it did. */
export function giveUpUndecided(name: WrittenTable, id: unknown) {
  const row = anyTable(name).get(id)
  if (!row || !goesWithoutSaying(name, row)) return false
  giveUp(name, row)
  return true
}

/** It waits on, until the service takes it or the teacher discards it. `WasSent` tells what the refusal means for it. */
export function waitOn(name: WrittenTable, id: unknown, WasSent: AnyRow[string]) {
  const table = anyTable(name)
  const row = table.get(id)
  if (!row) return
  const waiting = table.change(row, { WasSent })
  if (waiting.IsDeleted && !mayBeKnown(name, waiting)) removeUnknown(name, [waiting])
}
