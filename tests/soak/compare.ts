import type { Row } from '../../standin/json'
import type { Standin } from '../../standin/server'
import type { Device } from './device'
import { worded, wordsOf } from './kinds'
import type { Model } from './model'
import type { Place } from './places'

const links = ['ExamClass', 'AssignmentClass', 'AssignmentStudent', 'AssignmentAttachment'] as const
const references = ['FK_StudentID', 'FK_ClassID', 'FK_ExamID', 'FK_AssignmentID', 'FK_AttachmentID']

/** Records as texts, without what the sides may tell in their own way. */
const essence = (table: string, rows: readonly object[]) => {
  const columns = [`${table}ID`, ...references, ...worded.filter((kind) => kind === table).map((kind) => wordsOf[kind])]
  const present = rows.filter((row) => !Reflect.get(row, 'IsDeleted'))
  return present.map((row) =>
    columns.map((column) => `${column}: ${String(Reflect.get(row, column) || '')}`).join(', '),
  )
}

/** Every test was entered for all classes, all homework for one class and one student, and with a file. */
export function wrongLinks(service: Standin, places: readonly Place[], { isExpected, fileCounts }: Model) {
  const isOwn = ({ Name, Title }: Row) => isExpected(String(Name ?? Title))
  const count = (table: (typeof links)[number], wanted: Row) =>
    service.rows(table, { ...wanted, IsDeleted: false }).length
  const exams = service.rows('Exam').filter(isOwn)
  const homework = service.rows('Assignment').filter(isOwn)
  return [
    ...exams.flatMap(({ Name, ExamID, FK_CourseID }) =>
      places
        .find(({ courseID }) => courseID === FK_CourseID)
        ?.classIDs.some((FK_ClassID) => count('ExamClass', { FK_ExamID: ExamID, FK_ClassID }) !== 1)
        ? [`the classes of ${String(Name)} are wrong`]
        : [],
    ),
    ...homework.flatMap(({ Title, AssignmentID }) =>
      links.slice(1).some((table) => {
        const counts = table === 'AssignmentAttachment' ? fileCounts(String(Title)) : [1]
        return !counts.includes(count(table, { FK_AssignmentID: AssignmentID }))
      })
        ? [`the links of ${String(Title)} are wrong`]
        : [],
    ),
  ]
}

/** What still waits. */
export const unsent = ({ db }: Device, name: string) =>
  [...worded, ...links, 'Attachment' as const].flatMap((table) =>
    [...db.notSynced(table)].map((row) => `${name} hasn't sent ${table} ${JSON.stringify(row)}`),
  )

/** A phone must hold what the server holds of these semesters, record by record. */
export function differences(service: Standin, semesterIDs: readonly number[], { db }: Device, name: string) {
  const isHere = ({ FK_SemesterID }: Row) => semesterIDs.includes(Number(FK_SemesterID))
  const own = new Set(
    [...service.rows('Exam'), ...service.rows('Assignment')]
      .filter(isHere)
      .map(({ ExamID, AssignmentID }) => ExamID ?? AssignmentID),
  )
  const isMeant = (row: Row) => ('FK_SemesterID' in row ? isHere(row) : own.has(row.FK_ExamID ?? row.FK_AssignmentID))
  return [...worded, ...links].flatMap((table) => {
    const there = essence(table, service.rows(table).filter(isMeant))
    const here = essence(
      table,
      db.query(table).filter((row) => isMeant({ ...row })),
    )
    return [
      ...here
        .filter((row, at) => !there.includes(row) || here.indexOf(row) !== at)
        .map((row) => `only ${name} has ${row}`),
      ...there.filter((row) => !here.includes(row)).map((row) => `${name} lacks ${row}`),
    ]
  })
}
