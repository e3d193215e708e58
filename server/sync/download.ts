import { tableNames } from '../../database/tables'
import { dropOutdated } from '../../stores/common/downloads'
import { School } from '../../stores/school'
import {
  assignment_response,
  assignmentAttachment_response,
  assignmentClass_response,
  assignmentStudent_response,
  attachment_response,
  callGetAssignment,
  callGetAssignmentAttachment,
  callGetAssignmentClass,
  callGetAssignmentStudent,
  callGetAttachment,
} from '../endpoints/assignments'
import {
  attendance_response,
  callGetAttendancesBySemesterID,
  callGetDisciplinaryBySemesterID,
  callGetNoteBySemesterID,
  disciplinary_response,
  note_response,
} from '../endpoints/classBook'
import {
  callGetClassCourse,
  callGetCourse,
  callGetSchoolClass,
  callGetStudents,
  class_course_response,
} from '../endpoints/classes'
import { course_response, school_class_response, student_response } from '../endpoints/classManagement'
import {
  callGetExam,
  callGetExamClass,
  callGetExamType,
  callGetGrade,
  exam_response,
  examClass_response,
  examType_response,
  grade_response,
} from '../endpoints/exams'
import { callGetCategories, category_response } from '../endpoints/news'
import {
  callGetCapability,
  callGetSchoolAppearance,
  callGetSchoolBells,
  callGetSchools,
  capability_response,
  school_response,
  schoolAppearance_response,
  schoolBell_response,
} from '../endpoints/schools'
import type { SemesterReport } from '../endpoints/semesterChange'
import * as kinds from './progress'
import { isOver, runAlone, startRun, type Run } from './runs'
import { allReasons, callingApi, callingApiByList, runStep, type EndpointResult, type StepResult } from './steps'

type Call = (userID: number, token: string, id: number, updateDate?: string) => Promise<EndpointResult>

interface Step {
  kind: kinds.DataKind
  /** One call for each semester, unless the kind belongs to schools or to nobody. */
  by?: 'school' | 'nobody'
  /** Each with the word by which it tells that all went well. The others follow only if the first one did. */
  calls: readonly [first: readonly [Call, string], ...others: (readonly [Call, string])[]]
  /** Grows with every day of the year: the first download brings only the recent past. */
  isDaily?: true
}

const schoolSteps: readonly Step[] = [
  {
    kind: kinds.DataType_SchoolAppearance,
    by: 'school',
    calls: [[callGetSchoolAppearance, schoolAppearance_response.schoolAppearanceSuccess]],
  },
  { kind: kinds.DataType_Capability, calls: [[callGetCapability, capability_response.capabilitySuccess]] },
  { kind: kinds.DataType_SchoolBell, calls: [[callGetSchoolBells, schoolBell_response.schoolBellSuccess]] },
  {
    kind: kinds.DataType_Class,
    calls: [
      [callGetSchoolClass, school_class_response.schoolClassSuccess],
      [callGetClassCourse, class_course_response.classCourseSuccess],
    ],
  },
  { kind: kinds.DataType_Course, calls: [[callGetCourse, course_response.courseSuccess]] },
  { kind: kinds.DataType_Student, calls: [[callGetStudents, student_response.studentSuccess]] },
  { kind: kinds.DataType_GetCategory, by: 'nobody', calls: [[callGetCategories, category_response.categorySuccess]] },
]
const examTypes: Step = {
  kind: kinds.DataType_GetExamType,
  by: 'nobody',
  calls: [[callGetExamType, examType_response.examTypeSuccess]],
}
const exams: Step = {
  kind: kinds.DataType_GetExam,
  calls: [
    [callGetExam, exam_response.examSuccess],
    [callGetExamClass, examClass_response.examClassSuccess],
  ],
}
const grades: Step = { kind: kinds.DataType_GetGrade, calls: [[callGetGrade, grade_response.gradeSuccess]] }
const attendance: Step = {
  kind: kinds.DataType_GetAttendance,
  calls: [[callGetAttendancesBySemesterID, attendance_response.attendanceSuccess]],
  isDaily: true,
}
const disciplinary: Step = {
  kind: kinds.DataType_GetDisciplinary,
  calls: [[callGetDisciplinaryBySemesterID, disciplinary_response.disciplinarySuccess]],
  isDaily: true,
}
const attachments: Step = {
  kind: kinds.DataType_GetAttachment,
  calls: [[callGetAttachment, attachment_response.attachmentSuccess]],
  isDaily: true,
}
const assignments: Step = {
  kind: kinds.DataType_GetAssignment,
  calls: [
    [callGetAssignment, assignment_response.assignmentSuccess],
    [callGetAssignmentAttachment, assignmentAttachment_response.assignmentAttachmentSuccess],
    [callGetAssignmentClass, assignmentClass_response.assignmentClassSuccess],
    [callGetAssignmentStudent, assignmentStudent_response.assignmentStudentSuccess],
  ],
  isDaily: true,
}
const notes: Step = { kind: kinds.DataType_GetNote, calls: [[callGetNoteBySemesterID, note_response.noteSuccess]] }

/** Everything but the schools themselves, which come first and tell for whom to ask. */
const baseSteps = [
  ...schoolSteps,
  attendance,
  disciplinary,
  examTypes,
  exams,
  grades,
  attachments,
  assignments,
  notes,
]
/** What teachers write, and so what colleagues may have changed. */
const writtenSteps = [exams, grades, attendance, disciplinary, attachments, assignments, notes]

export const base_api_numbers = 1 + baseSteps.length
export const get_api_numbers = writtenSteps.length

/** By the name of their table: the kinds of which older records can be fetched. Each call is a step of its own. */
const olderSteps: Readonly<Record<string, readonly Step[]>> = {
  Attendance: [attendance],
  Disciplinary: [disciplinary],
  Assignment: [attachments, assignments].flatMap((step) => step.calls.map((call): Step => ({ ...step, calls: [call] }))),
}

interface Caller {
  userID: number
  token: string
  /** From when on to ask for what grows daily; else from where each call's last download ended. */
  since?: string
  ids: Record<'school' | 'semester' | 'nobody', readonly (number | null | undefined)[]>
}

async function runSteps(run: Run, steps: readonly Step[], { userID, token, since, ids }: Caller) {
  const results: StepResult[] = []
  for (const { kind, by = 'semester', calls, isDaily } of steps) {
    const ask = ([call, success]: readonly [Call, string]) =>
      callingApiByList(run, success, ids[by], (id) => call(userID, token, id, isDaily ? since : undefined))
    const [first, ...others] = calls
    const result = await runStep(run, kind, async () => {
      const answers = [await ask(first)]
      if (!answers[0]?.isError) for (const other of others) answers.push(await ask(other))
      return allReasons(answers)
    })
    results.push(result)
  }
  return results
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
      const answer = await callGetSchools(userID, token)
      Object.assign(report, answer)
      // Only the schools that the teacher still has are asked for the rest.
      if (answer.type === school_response.schoolSuccess) dropOutdated(['School'])
      // Without a school there is nothing more to fetch: this step is the last one.
      hasSchool = answer.type !== school_response.schoolSuccess || School.Get() !== undefined
      if (!hasSchool) run.done = base_api_numbers - 1
      return answer
    }
    const schools = await runStep(run, kinds.DataType_School, () =>
      callingApi(run, school_response.schoolSuccess, askForSchools),
    )
    const { isSchoolChanged, SchoolID, FK_CurrentSemesterID } = report
    if (isSchoolChanged && !isShowing) return { SchoolID, FK_CurrentSemesterID }
    const ids = idsOfSchools()
    const others = hasSchool ? await runSteps(run, baseSteps, { userID, token, since: lastMonthDate, ids }) : []
    if ([schools, ...others].every(({ isError }) => !isError)) dropOutdated(tableNames)
    return undefined
  })
}

/** After an upload: what others have changed meanwhile. */
export const getData = (run: Run, userID: number, token: string) =>
  runSteps(run, writtenSteps, { userID, token, ids: idsOfSchools() })

/**
 * Fetches one semester's records from a day on that may lie before what the device holds. Tells whether all of it has
 * arrived; nothing when the teacher has signed out meanwhile.
 */
export async function getOlderData(userID: number, token: string, semesterID: number | undefined, names: readonly string[], since: string) {
  const steps = names.flatMap((name) => olderSteps[name] ?? [])
  if (steps.length === 0) return true
  const run = startRun(steps.length, kinds.createProgressListener())
  const ids = { school: [], semester: [semesterID], nobody: [] }
  const results = await runAlone(run, () => runSteps(run, steps, { userID, token, since, ids }))
  return isOver(run) ? undefined : results?.every(({ isError }) => !isError)
}
