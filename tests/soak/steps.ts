import fc from 'fast-check'

import { PostPageSize } from '../../config/constants'
import { worded, type Worded } from './kinds'
import { examByOthers, examByTeacher, type ExamStep } from './played/exams'
import { homeworkByOthers, homeworkByTeacher, type HomeworkStep } from './played/homework'
import { markByOthers, markByTeacher, type MarkStep } from './played/marks'
import { publishingSteps, type PublishingStep } from './played/publishing'
import { schoolSteps, type SchoolStep } from './played/schools'

/** What can happen at any time, also while a phone sends. */
type Event =
  | ExamStep
  | HomeworkStep
  | MarkStep
  | { do: 'enter'; device: number; school: number; kind: Worded; count: number }
  | { do: 'change' | 'take back' | 'drop file' | 'discard refused'; device: number; at: number }
  | { do: 'restart'; device: number }
  /** After the next sign-in the phone lacks what this step of its first download would have brought. */
  | { do: 'sign out'; device: number; isRejected: boolean; lacking?: string }
  | { do: 'colleague changes' | 'colleague deletes'; at: number }

interface Run {
  do: 'synchronise' | 'refresh' | 'download again'
  device: number
  /** Of a full download: what grows daily comes only from the recent past. */
  isRecent?: boolean
}

/** What happens when the service has done the request with this number, before its answer arrives. */
export interface During {
  request: number
  /** Sent records are those of that request; a full disk has room again after the run. */
  steps: (
    Event | Run | { do: 'change sent'; at: number } | { do: 'take back sent'; at: number } | { do: 'full disk' }
  )[]
}

const failures = ['refusal', 'error 500', 'no connection', 'lost answer'] as const
const troubles = [...failures, 'rows left out', 'ids left out'] as const

/** What can happen while the two phones are in use. */
export type Step =
  | Event
  | (Run & { during?: During })
  | { do: 'fetch older'; device: number; school: number; seconds: number }
  | { do: 'trouble'; path: string; kind: (typeof troubles)[number]; after: number; times: number }
  /** From now on the service takes whatever is sent again for something new. */
  | { do: 'forgetful service' }
  /** One that waits on the phone: from now on the service refuses it. */
  | { do: 'bad record'; device: number; at: number }
  | PublishingStep
  | SchoolStep

const uploads = [
  'Attendances',
  'PostDisciplinaries',
  'PostExams',
  'PostExamSchoolClasses',
  'PostGrades',
  'GetFile.aspx',
  'PostAssignments',
  'PostAssignmentAttachments',
  'PostAssignmentSchoolClasses',
  'PostAssignmentStudents',
  'PostNotes',
]

const downloads = [
  'GetExamsBySemesterID',
  'GetGradesBySemesterID',
  'GetAttendancesBySemesterID',
  'GetAttachmentsForAssignmentBySemesterID',
  'GetAssignmentAttachmentsBySemesterID',
]

const device = fc.nat(1)
const school = fc.nat(1)
const at = fc.nat(200)
const does = <Name extends string>(...names: readonly Name[]) => fc.constantFrom(...names)

const event: fc.Arbitrary<Event> = fc.oneof(
  {
    weight: 10,
    arbitrary: fc.record({
      do: does('enter'),
      device,
      school,
      kind: fc.constantFrom(...worded),
      count: fc.oneof(fc.integer({ min: 1, max: 4 }), fc.constant(PostPageSize + 3)),
    }),
  },
  { weight: 5, arbitrary: fc.record({ do: does('change', 'change', 'take back', 'drop file'), device, at }) },
  { weight: 2, arbitrary: fc.record({ do: does('discard refused'), device, at }) },
  { weight: 2, arbitrary: fc.record({ do: does('colleague changes', 'colleague changes', 'colleague deletes'), at }) },
  { weight: 1, arbitrary: fc.record({ do: does('restart'), device }) },
  {
    weight: 2,
    arbitrary: fc.record({
      do: does('sign out'),
      device,
      isRejected: fc.boolean(),
      lacking: fc.option(fc.constantFrom(...downloads), { nil: undefined }),
    }),
  },
  { weight: 6, arbitrary: examByTeacher },
  { weight: 4, arbitrary: markByTeacher },
  { weight: 4, arbitrary: homeworkByTeacher },
)

const run: fc.Arbitrary<Run> = fc.record({
  do: does('synchronise', 'synchronise', 'synchronise', 'synchronise', 'refresh', 'download again'),
  device,
  isRecent: fc.boolean(),
})
/** Mostly what is sent, which comes first, else something of the download behind it. */
const request = fc.oneof(fc.nat(3), fc.nat(30))
const whileSending = fc.oneof(
  event,
  run,
  fc.record({ do: does('change sent', 'take back sent'), at }),
  fc.record({ do: does('full disk') }),
)

const trouble = (
  path: fc.Arbitrary<string>,
  kinds: readonly (typeof troubles)[number][],
  after: fc.Arbitrary<number>,
) =>
  fc.record({
    do: does('trouble'),
    path,
    kind: does(...kinds),
    after,
    times: fc.integer({ min: 1, max: 3 }),
  })

const anyStep: fc.Arbitrary<Step> = fc.oneof(
  { weight: 24, arbitrary: event },
  { weight: 2, arbitrary: fc.record({ do: does('fetch older'), device, school, seconds: fc.nat(8) }) },
  { weight: 5, arbitrary: trouble(fc.constantFrom(...uploads), troubles, fc.nat(1)) },
  { weight: 2, arbitrary: trouble(fc.constant('BySemesterID'), failures, fc.nat(20)) },
  { weight: 3, arbitrary: fc.record({ do: does('bad record'), device, at }) },
  { weight: 1, arbitrary: fc.record({ do: does('forgetful service') }) },
  { weight: 1, arbitrary: schoolSteps },
  { weight: 5, arbitrary: fc.oneof(examByOthers, examByOthers, markByOthers, homeworkByOthers) },
  { weight: 3, arbitrary: publishingSteps },
  { weight: 5, arbitrary: run },
  {
    weight: 7,
    arbitrary: fc
      .tuple(run, request, fc.array(whileSending, { minLength: 1, maxLength: 3 }))
      .map(([step, request, steps]) => ({ ...step, during: { request, steps } })),
  },
)

export const stepsOfRun = 25
/** Long runs as often as short ones, which a library for small examples would prefer. */
export const anySteps = fc.noBias(fc.array(anyStep, { minLength: 1, maxLength: 2 * stepsOfRun, size: 'max' }))
