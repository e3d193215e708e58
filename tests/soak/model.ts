import type { Standin } from '../../standin/server'
import type { Device } from './device'
import { worded, wordsOf, type Worded } from './kinds'
import type { Place } from './places'

/** Every text says which record it belongs to and which writing of it this is: "r7 v12". */
const recordOf = (words: string) => words.split(' ')[0] ?? ''

const removed = 'removed'
/** A writing as it counts here: the words, and whether the record was taken back. */
const writing = (words: unknown, isDeleted: unknown) => `${String(words)}${isDeleted ? ' deleted' : ''}`
const isDeletion = (text: string) => text.endsWith(' deleted')

interface Seen {
  table: Worded
  row: object
  words: string
}

const valueOf = (row: object, column: string): unknown => Reflect.get(row, column)
const deviceID = ({ table, row }: Pick<Seen, 'table' | 'row'>) => Number(valueOf(row, `Client${table}ID`))

/** Every kind has the same chance, however many records it has. */
function choose<Record extends { table: Worded }>(records: readonly Record[], at: number) {
  const kinds = worded.filter((table) => records.some((record) => record.table === table))
  const ofKind = records.filter(({ table }) => table === kinds[at % kinds.length])
  return ofKind[Math.floor(at / kinds.length) % ofKind.length]
}

/** What was written where, and what must therefore be on the server when everything has been sent. */
export function createModel(devices: readonly Device[]) {
  let records = 0
  let writings = 0
  /** For each record, the writings that nobody has replaced knowingly: one of them must be the last one left. */
  const latest = new Map<string, Set<string>>()
  /** The last writing of each phone for each record: the service must have got it. */
  const entered = new Map<string, string>()
  /** What the service has confirmed. */
  const confirmed = new Set<string>()

  /** How many files homework may have in the end, where it isn't the one with which it was entered. */
  const fileCounts = new Map<string, readonly number[]>()
  /** Exams that a colleague has deleted. Who brings one back can't tell a grade that was taken back only then. */
  const deletedExams = new Set<unknown>()
  /** Which record each device id has stood for. */
  const recordsOfIds = new Map<string, string>()

  const newWords = (record = `r${++records}`) => `${record} v${++writings}`

  const seenOn = (device: Device): Seen[] =>
    worded.flatMap((table) =>
      device
        .rows(table)
        .map((row) => ({ table, row, words: String(valueOf(row, wordsOf[table]) ?? '') }))
        .filter(({ row, words }) => latest.has(recordOf(words)) && !valueOf(row, 'IsDeleted')),
    )

  function pick(device: Device, at: number, sent?: readonly object[]) {
    const seen = seenOn(device).filter(
      ({ table, words }) => !sent || sent.some((record) => valueOf(record, wordsOf[table]) === words),
    )
    return choose(seen, at)
  }

  /** A writing that still waits on another phone is not replaced: that phone doesn't know of the new one. */
  function replace(before: string, after: string, by?: Device) {
    const isWaiting = devices.some(
      (device) =>
        device !== by &&
        seenOn(device).some(({ table, row, words }) => words === before && device.isUnsent(table, row)),
    )
    const open = latest.get(recordOf(before))
    if (!isWaiting) open?.delete(before)
    open?.add(after)
  }

  /** The homework whose files a phone still has to send. */
  const sendsFilesOf = ({ db }: Device) =>
    db
      .notSynced('AssignmentAttachment')
      .map(({ FK_ClientAssignmentID }) => recordOf(db.get('Assignment', FK_ClientAssignmentID)?.Title ?? ''))

  return {
    enter(device: Device, table: Worded, count: number, place: Place) {
      const words = Array.from({ length: count }, () => newWords())
      device.enter[table](words, place)
      const kept =
        table === 'Attendance' || table === 'Disciplinary' || table === 'Assignment' ? words.slice(0, 1) : words
      for (const text of kept) {
        latest.set(recordOf(text), new Set([text]))
        entered.set(`${devices.indexOf(device)} ${recordOf(text)}`, text)
      }
    },

    /** The teacher agrees to lose something that a phone hasn't sent: it may have arrived or not. */
    giveUp(device: Device, service: Standin, work: () => void) {
      const { db } = device
      /** The words of what a link belongs to. After a broken download only the server has them. */
      const wordsOfOwner = (table: 'Exam' | 'Assignment', link: object) => {
        const row =
          db.get(table, Number(valueOf(link, `FK_Client${table}ID`))) ??
          service.rows(table).find((row) => row[`${table}ID`] === valueOf(link, `FK_${table}ID`))
        return row && valueOf(row, wordsOf[table])
      }
      const waiting = () => [
        ...worded.flatMap((table) => db.notSynced(table).map((row) => valueOf(row, wordsOf[table]))),
        ...db.notSynced('ExamClass').map((link) => wordsOfOwner('Exam', link)),
        ...(['AssignmentClass', 'AssignmentStudent', 'AssignmentAttachment'] as const)
          .flatMap((table): readonly object[] => db.notSynced(table))
          .map((link) => wordsOfOwner('Assignment', link)),
      ]
      const before = waiting()
      work()
      const left = waiting()
      for (const record of before.filter((words) => !left.includes(words)).map((words) => recordOf(String(words)))) {
        latest.delete(record)
        entered.delete(`${devices.indexOf(device)} ${record}`)
      }
    },

    /** Among all records, or among those that are being sent right now. */
    change(device: Device, at: number, sent?: readonly object[]) {
      const found = pick(device, at, sent)
      if (!found) return
      const { table, words } = found
      const after = newWords(recordOf(words))
      device.change(table, deviceID(found), after)
      replace(words, after, device)
      entered.set(`${devices.indexOf(device)} ${recordOf(words)}`, after)
    },

    takeBack(device: Device, at: number, sent?: readonly object[]) {
      const found = pick(device, at, sent)
      if (!found) return
      const { table, row, words } = found
      // An exam that the service has never heard of goes with its grades.
      for (const grade of table === 'Exam' ? seenOn(device) : []) {
        if (valueOf(grade.row, 'FK_ClientExamID') !== deviceID(found)) continue
        latest.get(recordOf(grade.words))?.add(removed)
        entered.delete(`${devices.indexOf(device)} ${recordOf(grade.words)}`)
      }
      device.takeBack(table, row)
      const isGone = !device.rows(table).some((other) => deviceID({ table, row: other }) === deviceID(found))
      replace(words, isGone ? removed : writing(words, true), device)
      const name = `${devices.indexOf(device)} ${recordOf(words)}`
      if (isGone) entered.delete(name)
      else entered.set(name, writing(words, true))
    },

    /** One of the records that a phone still has to send. */
    waitingRecord(device: Device, at: number) {
      const found = choose(
        seenOn(device).filter(({ table, row }) => device.isUnsent(table, row)),
        at,
      )
      return found && recordOf(found.words)
    },

    dropFile(device: Device, at: number) {
      const found = choose(
        seenOn(device).filter(({ table }) => table === 'Assignment'),
        at,
      )
      if (!found || !device.dropFile(Number(valueOf(found.row, 'ClientAssignmentID')))) return
      const record = recordOf(found.words)
      // A phone that still sends the file doesn't know that it was taken off, and puts it back.
      const isStillSent = devices.some((other) => other !== device && sendsFilesOf(other).includes(record))
      fileCounts.set(record, isStillSent ? [0, 1] : [0])
    },
    fileCounts: (words: string) => fileCounts.get(recordOf(words)) ?? [1],
    /** Whether a record was entered here and must be whole on the server. */
    isExpected: (words: string) => latest.has(recordOf(words)),

    /** A colleague changes or deletes something on the server. */
    changeOnServer(service: Standin, at: number, isDeleting: boolean) {
      const rows = worded.flatMap((table) =>
        service
          .rows(table)
          .filter((row) => latest.has(recordOf(String(row[wordsOf[table]]))) && !row.IsDeleted)
          .map((row) => ({ table, row })),
      )
      const found = choose(rows, at)
      if (!found) return
      const { table, row } = found
      const words = String(row[wordsOf[table]])
      const id = Number(row[`${table}ID`])
      if (isDeleting) {
        replace(words, writing(words, true))
        if (table === 'Exam') deletedExams.add(id)
        service.remove(table, id)
        return
      }
      const after = newWords(recordOf(words))
      replace(words, after)
      service.change(table, id, { [wordsOf[table]]: after })
    },

    /** To be told each list that the service has taken. */
    confirm(service: Standin, rows: readonly object[]) {
      for (const row of rows) {
        const table = worded.find((name) => `Client${name}ID` in row)
        if (!table) continue
        const column = wordsOf[table]
        // A change may leave out what it doesn't touch.
        const words =
          valueOf(row, column) ??
          service.rows(table, { [`${table}ID`]: Number(valueOf(row, `${table}ID`)) })[0]?.[column]
        confirmed.add(valueOf(row, 'IsDeleted') ? writing(recordOf(String(words)), true) : String(words))
      }
    },

    /** Records that a phone shows twice, and device ids that were given twice. */
    wrongRows(device: Device) {
      const records = new Set<string>()
      return seenOn(device).flatMap((seen) => {
        const record = recordOf(seen.words)
        const id = `${seen.table} ${deviceID(seen)} of phone ${devices.indexOf(device)}`
        const before = recordsOfIds.get(id) ?? record
        recordsOfIds.set(id, record)
        const isTwice = records.has(record)
        records.add(record)
        return [
          ...(isTwice ? [`shown twice: ${record}`] : []),
          ...(before === record ? [] : [`${id} was ${before} and is ${record}`]),
        ]
      })
    },

    /** What is wrong with the server's records, now that every phone has sent everything. */
    problems(service: Standin): string[] {
      const found: string[] = []
      const onServer = new Map<string, string[]>()
      const broughtBack = new Set<string>()
      for (const table of worded) {
        for (const row of service.rows(table)) {
          const words = String(row[wordsOf[table]])
          const record = recordOf(words)
          if (deletedExams.has(row.FK_ExamID)) broughtBack.add(record)
          onServer.set(record, [...(onServer.get(record) ?? []), writing(words, row.IsDeleted)])
        }
      }
      for (const [record, allowed] of latest) {
        const stored = onServer.get(record) ?? []
        if (stored.length > 1) found.push(`doubled: ${stored.join(', ')}`)
        // What the service never had needn't be told to be deleted.
        const isTakenBack = stored.length === 0 && [...allowed].some(isDeletion)
        const last = stored[0] ?? removed
        // One phone may have changed the words, and another one deleted the record.
        const isBoth = isDeletion(last) && [...allowed].some(isDeletion) && allowed.has(last.replace(' deleted', ''))
        const isBroughtBack = broughtBack.has(record) && allowed.has(`${last} deleted`)
        if (!allowed.has(last) && !isTakenBack && !isBoth && !isBroughtBack)
          found.push(`lost: ${[...allowed].join(' or ')}; the server has ${last}`)
      }
      for (const text of entered.values()) {
        const record = recordOf(text)
        const isSent = isDeletion(text)
          ? !onServer.has(record) || confirmed.has(writing(record, true))
          : confirmed.has(text)
        if (!isSent) found.push(`never sent: ${text}`)
      }
      return found
    },
  }
}

export type Model = ReturnType<typeof createModel>
