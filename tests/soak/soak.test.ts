/** @jest-environment node */
import fc from 'fast-check'
import { JSDOM } from 'jsdom'

import { PostPageSize } from '../../config/constants'
import { startStandin, type Standin } from '../../standin/server'
import { schools, teachers } from '../../standin/world/accounts'
import { differences, unsent, wrongLinks } from './compare'
import { startDevice, type Device } from './device'
import { createModel } from './model'
import { anyStep, type Step } from './steps'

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
/** Only the clock is the test's own: every step takes a second. */
const realTimers = ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'setImmediate', 'clearImmediate'] as const
const others = ['nextTick', 'queueMicrotask', 'hrtime', 'performance', 'requestAnimationFrame', 'cancelAnimationFrame'] as const

let service: Standin
const nodeFetch = (globalThis as { originalfetch?: typeof fetch }).originalfetch ?? fetch
let afterRequest: (() => Promise<void>) | undefined
let confirm: ((rows: readonly object[]) => void) | undefined
/** The list in the latest request. */
let sending: readonly object[] = []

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
    sending = Array.isArray(sent) ? sent : []
    if (Array.isArray(sent) && (result as { IsError?: boolean } | undefined)?.IsError === false) confirm?.(sent)
    await afterRequest?.()
    return answer
  }
})
afterAll(() => service.stop())

const phone = () => {
  let start = startDevice
  jest.isolateModules(() => {
    start = jest.requireActual<{ startDevice: typeof startDevice }>('./device').startDevice
  })
  return start
}
const phones = [phone(), phone()]

async function play(steps: readonly Step[]) {
  jest.setSystemTime(new Date(2026, 4, 20, 8))
  service.reset()
  // One school is enough.
  for (const { TeachingID, FK_SchoolID } of service.rows('Teaching', { UserID: teachers.maryam.userID })) {
    if (FK_SchoolID !== schoolID) service.remove('Teaching', Number(TeachingID))
  }
  // Enough students for lists that leave in several requests.
  const studentIDs = Array.from({ length: PostPageSize + 5 }, () =>
    Number(service.insert('Student', { FK_CurrentSemesterID: semesterID }).StudentID),
  )
  const place = {
    schoolID,
    semesterID,
    courseID: Number(service.rows('Course', { FK_SchoolID: schoolID })[0]?.CourseID),
    classIDs: service.rows('Class', { FK_SemesterID: semesterID }).slice(0, 2).map(({ ClassID }) => Number(ClassID)),
    studentIDs,
  }
  const devices = phones.map((start, index) =>
    start(service.url, service.signIn(teachers.maryam.userID), { ...place, firstYear: 2030 + 10 * index }),
  )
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
      case 'drop file':
        return model.dropFile(on(next.device), next.at)
      case 'colleague changes':
        return model.changeOnServer(service, next.at)
      case 'restart':
        return on(next.device).restart()
      case 'refresh':
        return on(next.device).refresh()
      case 'wipe':
        return on(next.device).wipe()
      case 'new semester':
        hasNewSemester = true
        return service.startSemester(schoolID)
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
          const { step } = during
          if (step.do === 'change sent') model.change(on(next.device), step.at, sending)
          else if (step.do === 'take back sent') model.takeBack(on(next.device), step.at, sending)
          else await take(step)
        }
        const before = afterRequest
        afterRequest = during ? watch : before
        await on(next.device).synchronise()
        afterRequest = before
      }
    }
  }

  let hasNewSemester = false
  const problems: string[] = []
  for (const next of steps) {
    await take(next)
    problems.push(...devices.flatMap(model.shownTwice))
  }
  service.behave()
  for (const phone of devices) await phone.refresh()
  for (const index of [0, 1, 0, 1]) await take({ do: 'synchronise', device: index })
  for (const [index, phone] of devices.entries()) {
    const name = `phone ${index}`
    problems.push(...unsent(phone, name))
    // The records of an old semester stay on the server alone.
    if (!hasNewSemester) problems.push(...differences(service, semesterID, phone, name))
  }
  return [...problems, ...model.problems(service), ...wrongLinks(service, place.classIDs, model.hasFile)]
}

const cases: Record<string, Step[]> = {
  'a record is changed while it is being sent': [
    { do: 'enter', device: 0, kind: 'Attendance', count: 1 },
    { do: 'synchronise', device: 0, during: { request: 0, step: { do: 'change sent', at: 0 } } },
  ],
  'the service has stored a list, but its answer is lost': [
    { do: 'trouble', path: 'PostNotes', kind: 'lost answer', after: 0, times: 1 },
    { do: 'enter', device: 0, kind: 'Note', count: PostPageSize + 3 },
    { do: 'synchronise', device: 0 },
  ],
  'a record that others have changed too is not sent yet': [
    { do: 'enter', device: 0, kind: 'Grade', count: 2 },
    { do: 'synchronise', device: 0 },
    { do: 'change', device: 0, at: 0 },
    { do: 'colleague changes', at: 0 },
    { do: 'colleague changes', at: 1 },
    { do: 'refresh', device: 0 },
  ],
  'the application is closed while it sends, and everything is downloaded again': [
    { do: 'enter', device: 0, kind: 'Exam', count: 4 },
    { do: 'enter', device: 0, kind: 'Assignment', count: 1 },
    { do: 'synchronise', device: 0, during: { request: 1, step: { do: 'restart', device: 0 } } },
    { do: 'wipe', device: 0 },
  ],
}

/** Failures of the random run belong here, by what they are about. */
test.each(Object.entries(cases))('nothing is lost when %s', async (_case, steps) => {
  expect(await play(steps)).toEqual([])
})

const { SOAK_SEED = '', SOAK_STEPS = '' } = process.env
const stepsOfRun = 25

test('nothing is lost and nothing is doubled, whatever happens', async () => {
  const numRuns = Math.ceil((Number(SOAK_STEPS) || 200) / stepsOfRun)
  await fc.assert(
    fc.asyncProperty(fc.array(anyStep, { minLength: 3, maxLength: stepsOfRun * 2 }), async (steps) => {
      expect(await play(steps)).toEqual([])
    }),
    { seed: Number(SOAK_SEED) || 1, numRuns },
  )
}, 3_600_000)
