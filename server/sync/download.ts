import { tableNames, type TableName } from '../../database/tables'
import { dropOutdated, outdate } from '../../stores/common/arrivals'
import { School } from '../../stores/school'
import {
  callGetAssignment,
  callGetAssignmentAttachment,
  callGetAssignmentClass,
  callGetAssignmentStudent,
  callGetAttachment,
} from '../endpoints/assignments'
import {
  callGetAttendancesBySemesterID,
  callGetDisciplinaryBySemesterID,
  callGetNoteBySemesterID,
} from '../endpoints/classBook'
import { callGetClassCourse, callGetCourse, callGetSchoolClass, callGetStudents } from '../endpoints/classes'
import { callGetExam, callGetExamClass, callGetExamType, callGetGrade } from '../endpoints/exams'
import { callGetCategories } from '../endpoints/news'
import { callGetCapability, callGetSchoolAppearance, callGetSchoolBells, callGetSchools } from '../endpoints/schools'
import type { SemesterReport } from '../endpoints/semesterChange'
import * as kinds from './progress'
import { isOver, runAlone, startRun, type Run } from './runs'
import { allReasons, callingApi, callingApiByList, runStep, type EndpointResult, type StepResult } from './steps'

type Call = (userID: number, token: string, id: number, updateDate?: string) => Promise<EndpointResult>

/** How each kind of record is fetched. */
const downloads = {
  SchoolAppearance: callGetSchoolAppearance,
  Capability: callGetCapability,
  SchoolBell: callGetSchoolBells,
  Class: callGetSchoolClass,
  ClassCourse: callGetClassCourse,
  Course: callGetCourse,
  Student: callGetStudents,
  Category: callGetCategories,
  ExamType: callGetExamType,
  Exam: callGetExam,
  ExamClass: callGetExamClass,
  Grade: callGetGrade,
  Attendance: callGetAttendancesBySemesterID,
  Disciplinary: callGetDisciplinaryBySemesterID,
  Attachment: callGetAttachment,
  Assignment: callGetAssignment,
  AssignmentAttachment: callGetAssignmentAttachment,
  AssignmentClass: callGetAssignmentClass,
  AssignmentStudent: callGetAssignmentStudent,
  Note: callGetNoteBySemesterID,
} satisfies { readonly [Name in TableName]?: Call }
export type FetchedTable = keyof typeof downloads

interface Step {
  kind: kinds.DataKind
  /** One call for each semester, unless the kind belongs to schools or to nobody. */
  by?: 'school' | 'nobody'
  /** The others follow only if the first one has arrived. */
  tables: readonly [first: FetchedTable, ...others: FetchedTable[]]
  /** Grows with every day of the year: the first download brings only the recent past. */
  isDaily?: true
}

const schoolSteps: readonly Step[] = [
  { kind: kinds.DataType_SchoolAppearance, by: 'school', tables: ['SchoolAppearance'] },
  { kind: kinds.DataType_Capability, tables: ['Capability'] },
  { kind: kinds.DataType_SchoolBell, tables: ['SchoolBell'] },
  { kind: kinds.DataType_Class, tables: ['Class', 'ClassCourse'] },
  { kind: kinds.DataType_Course, tables: ['Course'] },
  { kind: kinds.DataType_Student, tables: ['Student'] },
  { kind: kinds.DataType_GetCategory, by: 'nobody', tables: ['Category'] },
]
const examTypes: Step = { kind: kinds.DataType_GetExamType, by: 'nobody', tables: ['ExamType'] }
const exams: Step = { kind: kinds.DataType_GetExam, tables: ['Exam', 'ExamClass'] }
const grades: Step = { kind: kinds.DataType_GetGrade, tables: ['Grade'] }
const attendance: Step = { kind: kinds.DataType_GetAttendance, tables: ['Attendance'], isDaily: true }
const disciplinary: Step = { kind: kinds.DataType_GetDisciplinary, tables: ['Disciplinary'], isDaily: true }
const attachments: Step = { kind: kinds.DataType_GetAttachment, tables: ['Attachment'], isDaily: true }
const assignments: Step = {
  kind: kinds.DataType_GetAssignment,
  tables: ['Assignment', 'AssignmentAttachment', 'AssignmentClass', 'AssignmentStudent'],
  isDaily: true,
}
const notes: Step = { kind: kinds.DataType_GetNote, tables: ['Note'] }

/** Everything but the schools themselves, which come first and tell for whom to ask. */
const baseSteps = [...schoolSteps, attendance, disciplinary, examTypes, exams, grades, attachments, assignments, notes]
/** What teachers write, and so what colleagues may have changed. */
const writtenSteps = [exams, grades, attendance, disciplinary, attachments, assignments, notes]

export const base_api_numbers = 1 + baseSteps.length
export const get_api_numbers = writtenSteps.length

interface Caller {
  userID: number
  token: string
  /** From when on to ask for what grows daily; else from where each call's last download ended. */
  since?: string
  ids: Record<'school' | 'semester' | 'nobody', readonly (number | null | undefined)[]>
}

async function runSteps(run: Run, steps: readonly Step[], { userID, token, since, ids }: Caller) {
  const results: StepResult[] = []
  for (const { kind, by = 'semester', tables, isDaily } of steps) {
    const ask = (table: FetchedTable) => {
      const call: Call = downloads[table]
      return callingApiByList(run, ids[by], (id) => call(userID, token, id, isDaily ? since : undefined))
    }
    const [first, ...others] = tables
    const result = await runStep(run, kind, async () => {
      const answers = [await ask(first)]
      if (!answers[0]?.isError) for (const other of others) answers.push(await ask(other))
      return allReasons(answers)
    })
    results.push(result)
  }
  return results
}

/** Fetches one kind of a semester or school, as a part of a run: what has changed, or what there is from a day on. */
export function fetchKind(run: Run, { userID, token, since }: Omit<Caller, 'ids'>, table: FetchedTable, id: number) {
  const call: Call = downloads[table]
  return callingApi<EndpointResult>(run, () => call(userID, token, id, since))
}

/** Whom to ask for: the teacher's schools as they are stored now. */
function idsOfSchools(): Caller['ids'] {
  const schools = School.Get() ?? []
  return {
    school: schools.map(({ SchoolID }) => SchoolID),
    semester: schools.map(({ FK_CurrentSemesterID }) => FK_CurrentSemesterID),
    nobody: [0],
  }
}

/**
 * Brings everything that a teacher works with. A quiet run tells nobody, and ends after the schools when one of them has
 * begun a new semester: it gives back the school with its old one.
 */
export function getBaseData(userID: number, token: string, isShowing = true, lastMonthDate?: string) {
  const run = startRun(base_api_numbers, isShowing ? kinds.GetProgressListener : undefined)
  return runAlone(run, async () => {
    const report: SemesterReport = {}
    let hasSchool = true
    const askForSchools = async () => {
      outdate(['School']) // Only a whole list tells which of them the teacher has left.
      const answer = await callGetSchools(userID, token)
      Object.assign(report, answer)
      // Only the schools that the teacher still has are asked for the rest.
      if (answer.ok) dropOutdated(['School'])
      // Without a school there is nothing more to fetch: this step is the last one.
      hasSchool = !answer.ok || School.Get() !== undefined
      if (!hasSchool) run.done = base_api_numbers - 1
      return answer
    }
    const schools = await runStep(run, kinds.DataType_School, () => callingApi(run, askForSchools))
    const { isSchoolChanged, SchoolID, FK_CurrentSemesterID } = report
    if (isSchoolChanged && !isShowing) return { SchoolID, FK_CurrentSemesterID }
    const ids = idsOfSchools()
    const others = hasSchool ? await runSteps(run, baseSteps, { userID, token, since: lastMonthDate, ids }) : []
    if ([schools, ...others].every(({ isError }) => !isError)) dropOutdated(tableNames)
    return undefined
  })
}

/** After an upload: what others have changed meanwhile. It gives way to whoever presses "send" again. */
export async function getData(run: Run, userID: number, token: string) {
  const caller = { userID, token, ids: idsOfSchools() }
  for (const step of writtenSteps) if (!run.round.signal.aborted) await runSteps(run, [step], caller)
}

/** Links and files belong to the record that names them. */
const older: Readonly<Record<string, readonly FetchedTable[]>> = {
  Attendance: ['Attendance'],
  Disciplinary: ['Disciplinary'],
  Assignment: ['Attachment', ...assignments.tables],
}

/**
 * Fetches one semester's records from a day on that may lie before what the device holds. Tells whether all of it has
 * arrived; nothing when the teacher has signed out meanwhile.
 */
export async function getOlderData(
  userID: number,
  token: string,
  semesterID: number | undefined,
  names: readonly string[],
  since: string,
) {
  const tables = names.flatMap((name) => older[name] ?? [])
  if (tables.length === 0) return true
  if (semesterID === undefined) return false // The school is between two semesters.
  const run = startRun(tables.length, kinds.createProgressListener())
  const results = await runAlone(run, async () => {
    const answers: StepResult[] = []
    for (const table of tables) answers.push(await fetchKind(run, { userID, token, since }, table, semesterID))
    return answers
  })
  return isOver(run) ? undefined : results?.every(({ isError }) => !isError)
}
