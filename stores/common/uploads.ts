import type { AnyRow } from '../../database/filter'
import type { ToStore, Row, WrittenTable } from '../../database/tables'
import { anyTable, tableOf, write } from '../../database/transactions'
import { asSent } from './changes'
import { fromServer, missingIds, storeDownloaded } from './downloads'
import { joinTwins, settleChildren } from './joining'
import { moveChildren, waitsForParent, type Fields } from './parents'
import { giveUpUndecided, waitOn } from './refusals'

export interface Upload<Name extends WrittenTable> {
  /** What to send now, as it is now. */
  readonly records: readonly Row<Name>[]
  /** Takes the server's answer: the sent records with their ids. */
  store(answer: readonly ToStore<Name>[]): void
  /** Something still waits just as it was sent: the answer has passed it over. */
  isIncomplete(): boolean
  /** The service has looked at the rows and takes none of them. Tells whether the teacher needn't hear of that. */
  refuse(): { isGivenUp: boolean }
}

/**
 * Gets unsent rows ready for a request. Rows whose parent the server doesn't know yet stay behind, and so do rows that
 * were sent since they were listed. From here on the server may know the others, whatever it answers.
 */
export function prepareUpload<Name extends WrittenTable>(name: Name, rows: readonly Row<Name>[]): Upload<Name> {
  const table = tableOf(name)
  const { key } = table
  const sent = new Map<unknown, AnyRow>()
  const wasSent = new Map<unknown, AnyRow[string]>()
  const records = write(
    () =>
      rows.flatMap((listed: AnyRow) => {
        const row: AnyRow | undefined = table.get(listed[key])
        if (row?.IsSync !== false || waitsForParent(name, row)) return []
        const marked = table.change(listed, { WasSent: true })
        sent.set(listed[key], marked)
        wasSent.set(listed[key], row.WasSent)
        return [asSent(name, row) as Row<Name>] // The same columns; a null stands for an emptied one.
      }),
    { isSending: true },
  )
  return {
    records,
    store: (answer) => write(() => storeAnswer(name, answer, sent), { isSending: true }),
    isIncomplete: () => [...sent].some(([id, sentRow]) => isPassedOver(table.serverId, table.get(id), sentRow)),
    refuse: () =>
      write(() => {
        const isAlone = sent.size === 1
        if (isAlone && giveUpUndecided(name, [...sent.keys()][0])) return { isGivenUp: true }
        // In a list one of them is to blame. Each is as it was before, until it has gone out alone.
        for (const [id, before] of wasSent) waitOn(name, id, isAlone ? false : (before ?? null))
        return { isGivenUp: false }
      }),
  }
}

/** A row may have found its server id by another way; only what the teacher has changed since is no fault of the answer. */
const isPassedOver = (serverId: string, row: AnyRow | undefined, sentRow: AnyRow) =>
  row?.IsSync === false && Object.keys(row).every((column) => column === serverId || row[column] === sentRow[column])

function storeAnswer<Name extends WrittenTable>(
  name: Name,
  answer: readonly ToStore<Name>[],
  sent: ReadonlyMap<unknown, AnyRow>,
) {
  const table = anyTable(name)
  const { key, serverId } = table
  const rows = answer.flatMap((record) => {
    const fields: Fields = record
    const sentRow = sent.get(fields[key])
    if (!fields[serverId]) return [] // Without an id the server has not taken the record.
    if (!sentRow) {
      storeDownloaded(name, [record])
      return []
    }
    const row = table.get(fields[key])
    return row ? [acceptRecord(name, row, sentRow, fields)] : []
  })
  joinTwins(name, rows)
  settleChildren(name, rows)
}

/** Only a row that is still what was sent counts as synchronised; another one takes the ids and is sent again. */
function acceptRecord(name: WrittenTable, row: AnyRow, sentRow: AnyRow, record: Fields) {
  const table = anyTable(name)
  const { key, serverId } = table
  const twin = table.with(serverId, record[serverId]).find((other) => other[key] !== row[key])
  if (twin) {
    // A download has brought the record before this answer came.
    moveChildren(name, twin[key], row[key])
    table.remove([twin])
  }
  const isUnchanged = row === sentRow
  if (twin?.IsSync === false && (isUnchanged || String(twin.UpdateDate) > String(row.UpdateDate))) {
    return table.change(row, wholeRecord(name, twin))
  }
  if (!isUnchanged) return table.put(missingIds(name, row, record))
  const CreateDate = row.CreateDate ?? record.CreateDate
  return table.change(row, { ...fromServer(name, record), CreateDate, IsSync: true, Changed: null })
}

/** A record that replaces everything in a stored row: what it lacks is emptied. */
function wholeRecord(name: WrittenTable, record: Fields): Fields {
  const whole: Record<string, unknown> = {}
  for (const column in anyTable(name).description.columns) whole[column] = record[column] ?? null
  return whole
}
