import { Type_Sync, type SyncType } from '../../config/constants'
import { db } from '../../database/db'
import type { Row, WrittenTable } from '../../database/tables'
import { AssignmentAttachment } from '../../stores/assignmentAttachment'
import { waitsForParent } from '../../stores/common/parents'
import {
  callPostAssignment,
  callPostAssignmentAttachment,
  callPostAssignmentClass,
  callPostAssignmentStudent,
} from '../endpoints/assignments'
import { callPostAttendances, callPostDisciplinary, callPostNotes } from '../endpoints/classBook'
import { callPostExamClass, callPostExams, callPostGrades } from '../endpoints/exams'
import { get_api_numbers, getData } from './download'
import { isFileOnItsWay, uploadData } from './files'
import * as kinds from './progress'
import { readFirst, type ReadTable } from './readFirst'
import { endRounds, isOver, runAlone, startRun, type Run } from './runs'
import { allReasons, callingPostApi, runStep, together, unsent, type EndpointResult, type StepResult } from './steps'

/** What the steps of an upload send, in the order of the list that a teacher sees before it. */
const tablesOfKinds: readonly (readonly [kinds.DataKind, readonly WrittenTable[]])[] = [
  [kinds.DataType_Post_Attendance, ['Attendance']],
  [kinds.DataType_Post_Exam, ['Exam', 'ExamClass']],
  [kinds.DataType_Post_Grade, ['Grade']],
  [kinds.DataType_Post_Disciplinary, ['Disciplinary']],
  [kinds.DataType_Post_Attachment, ['Attachment']],
  [kinds.DataType_Post_Assignment, ['Assignment', 'AssignmentAttachment', 'AssignmentClass', 'AssignmentStudent']],
  [kinds.DataType_Post_Note, ['Note']],
]

/** Every table that has a say in `pendingKinds`. */
export const sentTables = tablesOfKinds.flatMap(([, tables]) => tables)

/** What the step with this id sends; nothing for one that fetches. */
export const tablesSentBy = (id: number) => tablesOfKinds.find(([kind]) => kind.DataTypeID === id)?.[1] ?? []

const isUnsent = (table: WrittenTable) => db.notSynced(table).length > 0

/** The kinds of data that hold something unsent. */
export const pendingKinds = () => tablesOfKinds.filter(([, tables]) => tables.some(isUnsent)).map(([kind]) => kind)

const ofWorkbook: readonly kinds.DataKind[] = [kinds.DataType_Post_Exam, kinds.DataType_Post_Grade]

const withFiles: readonly kinds.DataKind[] = [kinds.DataType_Post_Attachment, kinds.DataType_Post_Assignment]

type Post<Name extends WrittenTable> = (
  userID: number,
  token: string,
  rows: readonly Row<Name>[],
) => Promise<EndpointResult>

/** Records whose parents have failed stayed behind, and their step with them. */
const withParents = (parents: StepResult, tables: readonly WrittenTable[], result: StepResult) =>
  parents.isError && tables.some((name) => db.notSynced(name).some((row) => waitsForParent(name, row)))
    ? together([result, parents])
    : result

/** Sends the given kinds, parents before children. What the service doesn't take stays for the next time. */
async function sendData(run: Run, userID: number, token: string, pending: readonly kinds.DataKind[]) {
  async function post<Name extends ReadTable>(table: Name, call: Post<Name>, canLeave = (_row: Row<Name>) => true) {
    const { rows, keyOf } = unsent(table)
    const { result, isHeld } = await readFirst(run, { userID, token }, table, rows())
    const waiting = { rows: () => rows().filter((row) => canLeave(row) && !isHeld(row)), keyOf }
    const sent = await callingPostApi(run, waiting, (chunk) => call(userID, token, chunk))
    return together([sent, result])
  }
  const step = async (kind: kinds.DataKind, work: () => Promise<StepResult>): Promise<StepResult> =>
    pending.includes(kind) ? runStep(run, kind, work) : { isError: false }

  await step(kinds.DataType_Post_Attendance, () => post('Attendance', callPostAttendances))
  await step(kinds.DataType_Post_Disciplinary, () => post('Disciplinary', callPostDisciplinary))
  const exams = await step(kinds.DataType_Post_Exam, async () =>
    together([await post('Exam', callPostExams), await post('ExamClass', callPostExamClass)]),
  )
  await step(kinds.DataType_Post_Grade, async () => withParents(exams, ['Grade'], await post('Grade', callPostGrades)))
  await step(kinds.DataType_Post_Note, () => post('Note', callPostNotes))
  const tried = new Set<number>()
  const files = await step(kinds.DataType_Post_Attachment, () => uploadData(run, userID, token, tried))

  /** Homework doesn't go ahead of its files. One that has failed keeps nothing back. */
  const followsFiles = ({ ClientAssignmentID }: Row<'Assignment'>) =>
    AssignmentAttachment.GetAttachments(ClientAssignmentID).every(
      ({ IsSync, ClientAttachmentID }) => IsSync !== false || tried.has(ClientAttachmentID),
    )
  const links = [
    () => post('AssignmentAttachment', callPostAssignmentAttachment),
    () => post('AssignmentClass', callPostAssignmentClass),
    () => post('AssignmentStudent', callPostAssignmentStudent),
  ]
  async function sendAssignments(): Promise<StepResult> {
    const late = await uploadData(run, userID, token, tried) // Chosen since the others left.
    if (late.isHeld) return { isError: true, isHeld: true }
    const assignments = await post('Assignment', callPostAssignment, followsFiles)
    const results: StepResult[] = []
    for (const send of links) results.push(await send())
    // Links that have failed get a second chance; their row tells how that has ended.
    for (const [at, send] of links.entries()) if (results[at]?.isError) results[at] = await send()
    return withParents(together([files, late]), ['AssignmentAttachment'], allReasons([assignments, ...results]))
  }
  await step(kinds.DataType_Post_Assignment, sendAssignments)
}

/** What the run under way is to send. */
let asked: SyncType = Type_Sync.all

/**
 * Sends what waits; a full synchronisation then brings what others have changed. For the report card only exams and
 * grades leave. Called while a run is under way, it starts none: that one begins anew with what waits, of every kind if it was
 * meant for something else. A film may take half an hour: it goes on, and what needs no file passes it.
 */
export async function synchronise(userID: number, token: string, type: SyncType = Type_Sync.all) {
  const { SyncDataListener, SyncAttachmentListener } = kinds
  // Files that are being sent from their own tab may have to go with this run.
  if (kinds.isUnderWay(SyncAttachmentListener.now())) asked = Type_Sync.all
  else if (!kinds.isUnderWay(SyncDataListener.now())) asked = type
  else if (asked !== type) asked = Type_Sync.all
  // The run comes by itself to what waits behind the file on its way.
  const leavesInTime = (kind: kinds.DataKind) => isFileOnItsWay() && withFiles.includes(kind)
  if (!pendingKinds().every(leavesInTime)) endRounds()

  const run = startRun(0, SyncDataListener)
  await runAlone(run, async () => {
    do {
      run.round = new AbortController()
      const pending = pendingKinds().filter((kind) => asked !== Type_Sync.workbook || ofWorkbook.includes(kind))
      run.steps = run.done + pending.length + get_api_numbers
      await sendData(run, userID, token, pending)
      if (asked === Type_Sync.all) await getData(run, userID, token)
    } while (run.round.signal.aborted && !isOver(run))
  })
  kinds.RefreshAttachmentListener.send()
}
