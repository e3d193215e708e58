import fc from 'fast-check'

import { PostPageSize } from '../../config/constants'
import { worded, type Worded } from './device'

export type Edit =
  | { do: 'enter'; device: number; kind: Worded; count: number }
  | { do: 'change' | 'take back' | 'drop file'; device: number; at: number }
  | { do: 'colleague changes'; at: number }
export type Disturbance =
  | Edit
  | { do: 'restart' | 'synchronise'; device: number }
  /** A record that is being sent; the phone is the one that sends. */
  | { do: 'change sent'; at: number }
  | { do: 'take back sent'; at: number }
/** What can happen while the two phones are in use. */
export type Step =
  | Edit
  | { do: 'restart' | 'refresh' | 'wipe'; device: number }
  | { do: 'trouble'; path: string; kind: 'refusal' | 'error 500' | 'no connection' | 'lost answer'; after: number; times: number }
  | { do: 'bad record'; at: number }
  | { do: 'new semester' }
  /** With something that happens after the service has done the request with this number, before its answer arrives. */
  | { do: 'synchronise'; device: number; during?: { request: number; step: Disturbance } }

const paths = [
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
  'BySemesterID',
]

const device = fc.nat(1)
const at = fc.nat(200)
const edit: fc.Arbitrary<Edit> = fc.oneof(
  {
    weight: 3,
    arbitrary: fc.record({
      do: fc.constant('enter' as const),
      device,
      kind: fc.constantFrom(...worded),
      count: fc.oneof(fc.integer({ min: 1, max: 4 }), fc.constant(PostPageSize + 3)),
    }),
  },
  { weight: 3, arbitrary: fc.record({ do: fc.constantFrom('change' as const, 'change' as const, 'take back' as const, 'drop file' as const), device, at }) },
  { weight: 1, arbitrary: fc.record({ do: fc.constant('colleague changes' as const), at }) },
)
export const anyStep: fc.Arbitrary<Step> = fc.oneof(
  { weight: 6, arbitrary: edit },
  { weight: 1, arbitrary: fc.record({ do: fc.constantFrom('restart' as const, 'refresh' as const, 'wipe' as const), device }) },
  {
    weight: 2,
    arbitrary: fc.record({
      do: fc.constant('trouble' as const),
      path: fc.constantFrom(...paths),
      kind: fc.constantFrom('refusal' as const, 'error 500' as const, 'no connection' as const, 'lost answer' as const),
      after: fc.nat(1),
      times: fc.integer({ min: 1, max: 3 }),
    }),
  },
  {
    weight: 1,
    arbitrary: fc.oneof(
      { weight: 4, arbitrary: fc.record({ do: fc.constant('bad record' as const), at }) },
      { weight: 1, arbitrary: fc.record({ do: fc.constant('new semester' as const) }) },
    ),
  },
  {
    weight: 4,
    arbitrary: fc.record(
      {
        do: fc.constant('synchronise' as const),
        device,
        during: fc.record({
          request: fc.oneof(fc.nat(3), fc.nat(16)),
          step: fc.oneof(
            edit,
            fc.record({ do: fc.constantFrom('restart' as const, 'synchronise' as const), device }),
            fc.record({ do: fc.constantFrom('change sent' as const, 'take back sent' as const), at }),
          ),
        }),
      },
      { requiredKeys: ['do', 'device'] },
    ),
  },
)
