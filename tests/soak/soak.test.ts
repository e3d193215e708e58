/** @jest-environment node */
import fc from 'fast-check'
import { JSDOM } from 'jsdom'

import { PostPageSize } from '../../config/constants'
import { startStandin, type Standin } from '../../standin/server'
import { schools, teachers } from '../../standin/world/accounts'
import { startDevice, wordsOf, type Device, type Worded } from './device'
import { createModel } from './model'

/**
 * A teacher with two phones and a colleague work at random while everything goes wrong that can. In the end all sides
 * must agree, and nothing that was entered may be missing or doubled. `npm run soak -- --seed N --steps M` runs longer.
 */

jest.mock('../../navigation/navigation', () => ({ navigate: jest.fn() }))
jest.mock('../../platform/files', () => ({
  folders: {},
  files: {
    async appendTo(form: FormData, field: string, { name, type }: { name: string; type: string }) {
      form.append(field, new Blob(['text'], { type }), name)
      return true
    },
  },
}))

const { schoolID, semesterID } = schools.maryamsOwn
const kinds = Object.keys(wordsOf) as Worded[] // The type of `keys` loses the names.

type Edit =
  | { do: 'enter'; device: number; kind: Worded; count: number }
  | { do: 'change' | 'take back'; device: number; at: number }
  | { do: 'colleague changes'; at: number }
type Step =
  | Edit
  | { do: 'restart'; device: number }
  | { do: 'refresh'; device: number }
  | { do: 'trouble'; path: string; kind: 'refusal' | 'error 500' | 'no connection' | 'lost answer'; after: number; times: number }
  | { do: 'bad record'; at: number }
  /** With something that happens after the service has done the request with this number, before its answer arrives. */
  | { do: 'synchronise'; device: number; during?: { request: number; step: Edit | { do: 'restart' | 'synchronise'; device: number } } }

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
      kind: fc.constantFrom(...kinds),
      count: fc.oneof(fc.integer({ min: 1, max: 4 }), fc.constant(PostPageSize + 3)),
    }),
  },
  { weight: 3, arbitrary: fc.record({ do: fc.constantFrom('change' as const, 'take back' as const), device, at }) },
  { weight: 1, arbitrary: fc.record({ do: fc.constant('colleague changes' as const), at }) },
)
const step: fc.Arbitrary<Step> = fc.oneof(
  { weight: 6, arbitrary: edit },
  { weight: 1, arbitrary: fc.record({ do: fc.constantFrom('restart' as const, 'refresh' as const), device }) },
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
  { weight: 1, arbitrary: fc.record({ do: fc.constant('bad record' as const), at }) },
  {
    weight: 4,
    arbitrary: fc.record(
      {
        do: fc.constant('synchronise' as const),
        device,
        during: fc.record({
          request: fc.nat(14),
          step: fc.oneof(edit, fc.record({ do: fc.constantFrom('restart' as const, 'synchronise' as const), device })),
        }),
      },
      { requiredKeys: ['do', 'device'] },
    ),
  },
)

/** Only the clock is the test's own: every step takes a second. */
const realTimers = ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'setImmediate', 'clearImmediate'] as const
const others = ['nextTick', 'queueMicrotask', 'hrtime', 'performance', 'requestAnimationFrame', 'cancelAnimationFrame'] as const

let service: Standin
const nodeFetch = (globalThis as { originalfetch?: typeof fetch }).originalfetch ?? fetch
let afterRequest: (() => Promise<void>) | undefined
let confirm: ((rows: readonly object[]) => void) | undefined

beforeAll(async () => {
  jest.useFakeTimers({ doNotFake: [...realTimers, ...others, 'requestIdleCallback', 'cancelIdleCallback'] })
  jest.spyOn(console, 'log').mockImplementation()
  service = await startStandin({ world: 'school' })
  const { XMLHttpRequest, FormData, Blob } = new JSDOM('', { url: service.url }).window
  Object.assign(globalThis, { XMLHttpRequest, FormData, Blob })
  globalThis.fetch = async (address, options) => {
    const answer = nodeFetch(address, options)
    const result: unknown = await answer.then((response) => response.clone().json()).catch(() => undefined)
    const sent: unknown = typeof options?.body === 'string' ? JSON.parse(options.body) : undefined
    if (Array.isArray(sent) && (result as { IsError?: boolean } | undefined)?.IsError === false) confirm?.(sent)
    await afterRequest?.()
    return answer
  }
})
afterAll(() => service.stop())

const phone = () => {
  let start: typeof startDevice | undefined
  jest.isolateModules(() => {
    start = (require('./device') as { startDevice: typeof startDevice }).startDevice
  })
  return start ?? startDevice
}
const phones = [phone(), phone()]

async function play(steps: readonly Step[]) {
  jest.setSystemTime(new Date(2026, 4, 20, 8))
  service.reset()
  // One school is enough.
  for (const { TeachingID, FK_SchoolID } of service.rows('Teaching', { UserID: teachers.maryam.userID })) {
    if (FK_SchoolID !== schoolID) service.remove('Teaching', Number(TeachingID))
  }
  const place = {
    schoolID,
    semesterID,
    courseID: Number(service.rows('Course', { FK_SchoolID: schoolID })[0]?.CourseID),
    classIDs: service.rows('Class', { FK_SemesterID: semesterID }).slice(0, 2).map(({ ClassID }) => Number(ClassID)),
    studentIDs: service.rows('Student', { FK_CurrentSemesterID: semesterID }).map(({ StudentID }) => Number(StudentID)),
  }
  const devices = phones.map((start) => start(service.url, service.signIn(teachers.maryam.userID), place))
  const model = createModel(devices)
  confirm = model.confirm
  const on = (index: number) => devices[index] as Device

  async function take(next: Step): Promise<unknown> {
    jest.advanceTimersByTime(1000)
    switch (next.do) {
      case 'enter':
        return model.enter(on(next.device), next.kind, next.count)
      case 'change':
        return model.change(on(next.device), next.at)
      case 'take back':
        return model.takeBack(on(next.device), next.at)
      case 'colleague changes':
        return model.changeOnServer(service, next.at)
      case 'restart':
        return on(next.device).restart()
      case 'refresh':
        return on(next.device).refresh()
      case 'bad record':
        return service.misbehave({ path: '', method: 'POST', body: `"r${next.at % 20} `, message: 'نه' })
      case 'trouble': {
        const { path, kind, after, times } = next
        const faults = { refusal: { message: 'نه' }, 'error 500': { status: 500 }, 'no connection': { drop: true } }
        return service.misbehave({ path, after, times, ...(kind === 'lost answer' ? { loseAnswer: true } : faults[kind]) })
      }
      case 'synchronise': {
        const { during } = next
        let requests = 0
        const watch = async () => {
          if (!during || requests++ !== during.request) return
          afterRequest = undefined
          await take(during.step)
        }
        const before = afterRequest
        afterRequest = during ? watch : before
        await on(next.device).synchronise()
        afterRequest = before
      }
    }
  }

  for (const next of steps) await take(next)
  service.behave()
  for (const index of [0, 1, 0, 1]) await take({ do: 'synchronise', device: index })
  return [...model.problems(service), ...devices.flatMap((phone, index) => differences(phone, `phone ${index}`))]
}

const links = ['ExamClass', 'AssignmentClass', 'AssignmentStudent', 'AssignmentAttachment'] as const
const references = ['FK_StudentID', 'FK_ClassID', 'FK_ExamID', 'FK_AssignmentID', 'FK_AttachmentID']

/** Records as texts, without what the sides may tell in their own way. */
const essence = (table: string, rows: readonly object[]) => {
  const columns = [`${table}ID`, ...references, ...kinds.filter((kind) => kind === table).map((kind) => wordsOf[kind])]
  const present = rows.filter((row) => !Reflect.get(row, 'IsDeleted'))
  return present.map((row) => columns.map((column) => `${column}: ${String(Reflect.get(row, column) || '')}`).join(', '))
}

/** A phone must hold what the server holds, record by record. */
function differences({ db }: Device, name: string) {
  const own = new Set(
    [service.rows('Exam', { FK_SemesterID: semesterID }), service.rows('Assignment', { FK_SemesterID: semesterID })]
      .flat()
      .map(({ ExamID, AssignmentID }) => ExamID ?? AssignmentID),
  )
  return [...kinds, ...links].flatMap((table) => {
    const stored = service.rows(table)
    const there = essence(
      table,
      stored.filter((row) => row.FK_SemesterID === semesterID || own.has(row.FK_ExamID ?? row.FK_AssignmentID)),
    )
    const here = essence(table, db.query(table))
    return [
      ...essence(table, db.notSynced(table)).map((row) => `${name} hasn't sent ${row}`),
      ...here.filter((row, at) => !there.includes(row) || here.indexOf(row) !== at).map((row) => `only ${name} has ${row}`),
      ...there.filter((row) => !here.includes(row)).map((row) => `${name} lacks ${row}`),
    ]
  })
}

const { SOAK_SEED = '', SOAK_STEPS = '' } = process.env
const stepsOfRun = 25

test('nothing is lost and nothing is doubled, whatever happens', async () => {
  const seed = Number(SOAK_SEED) || 1
  const numRuns = Math.ceil((Number(SOAK_STEPS) || 200) / stepsOfRun)
  await fc.assert(
    fc.asyncProperty(fc.array(step, { minLength: 3, maxLength: stepsOfRun * 2 }), async (steps) => {
      expect(await play(steps)).toEqual([])
    }),
    { seed, numRuns },
  )
}, 3_600_000)
