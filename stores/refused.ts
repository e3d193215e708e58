import { db } from '../database/db'
import type { AnyRow } from '../database/filter'
import { writtenTables, type WrittenTable } from '../database/tables'
import { anyTable } from '../database/transactions'
import { fullName } from '../utils/fullName'
import { dropUnusedFiles } from './assignmentAttachment'
import { Class } from './class'
import { storedRow } from './common/ownRecords'
import { isLink } from './common/parents'
import { giveUp } from './common/refusals'
import { leftSchools } from './common/semesters'
import { Students } from './students'

/** A record that the service doesn't take as it is here. */
export interface RefusedRecord {
  readonly id: string
  /** Its student, its title or its class. */
  readonly subject: string
  readonly date?: string
  /** The service has it in another form. */
  readonly isKnown: boolean
  /** The record itself, or the links that belong to it. */
  readonly changes: readonly { readonly table: WrittenTable; readonly row: AnyRow }[]
}

const text = (value: unknown) => (typeof value === 'string' && value ? value : undefined)

function describe(table: WrittenTable, row: AnyRow) {
  const { key, serverId } = anyTable(table)
  const student = Students.GetOfRecord(Number(row.FK_StudentID))
  const subject = student ? fullName(student) : (text(row.Name) ?? text(row.Title))
  return {
    id: `${table} ${String(row[key])}`,
    subject: subject ?? Class.GetByClassID(Number(row.FK_ClassID))?.Name ?? '',
    date: text(row.Date) ?? text(row.StartDate) ?? text(row.DueDate),
    isKnown: Boolean(row[serverId]),
  }
}

/** What a link belongs to. */
function ownerOf({ FK_ClientExamID, FK_ClientAssignmentID }: AnyRow) {
  const exam = db.get('Exam', Number(FK_ClientExamID))
  const assignment = db.get('Assignment', Number(FK_ClientAssignmentID))
  return exam ? describe('Exam', exam) : assignment && describe('Assignment', assignment)
}

/**
 * What the service has refused by itself. It goes again with each synchronisation, until the teacher discards it. What
 * waits for a school that the teacher has left is discarded as a whole.
 */
export function refusedRecords(names: readonly WrittenTable[] = writtenTables): readonly RefusedRecord[] {
  const ofLeftSchools = new Set(leftSchools().flatMap(({ rows }) => rows))
  const found = new Map<string, RefusedRecord>()
  for (const table of names) {
    for (const row of db.notSynced(table)) {
      if (row.WasSent !== false || ofLeftSchools.has(row)) continue
      const record = (isLink(table) && ownerOf(row)) || describe(table, row)
      const changes = [...(found.get(record.id)?.changes ?? []), { table, row }]
      found.set(record.id, { ...record, changes })
    }
  }
  return [...found.values()]
}

/** On the teacher's word. What the service never had goes with all that belongs to it; any other record comes again. */
export const discardRefused = ({ changes }: RefusedRecord) =>
  db.write(() => {
    for (const { table, row: seen } of changes) {
      const row = storedRow(table, seen)
      if (row?.IsSync !== false) continue // A download has come in between.
      const files = db.with(
        'AssignmentAttachment',
        'FK_ClientAssignmentID',
        Number(row.ClientAssignmentID ?? row.FK_ClientAssignmentID),
      )
      giveUp(table, row)
      dropUnusedFiles(files)
    }
  })
