import fc from 'fast-check'
import { JSDOM, VirtualConsole } from 'jsdom'

import { PostPageSize } from '../../config/constants'
import { timeText } from '../../standin/clock'
import { startStandin, type Standin } from '../../standin/server'
import { schools, teachers } from '../../standin/world/accounts'
import { differences, unsent, wrongLinks } from './compare'
import type { Device, Place } from './device'
import { createModel } from './model'
import { anySteps, stepsOfRun, type During, type Step } from './steps'
import { watchTraffic, type Traffic } from './traffic'

/**
 * A teacher with two phones and a colleague work at random while everything goes wrong that can. In the end all sides
 * must agree, and nothing that was entered may be missing or doubled. `npm run soak -- --seed N --steps M` runs longer.
 */

jest.mock('../../navigation/navigation', () => ({ navigate: jest.fn() }))
jest.mock('../../platform/files', () => ({
  folders: {},
  files: {
    clear: async () => undefined,
    async appendTo(form: FormData, field: string, { name, type }: { name: string; type: string }) {
      form.append(field, new Blob(['text'], { type }), name)
      return true
    },
  },
}))
/** Small pages, so that downloads take several requests. */
jest.mock('../../config/constants', () => ({ ...jest.requireActual<object>('../../config/constants'), PageSize: 20 }))

const { userID } = teachers.maryam
/** Only the clock is the test's own: every step takes a second. */
const realTimers = ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'setImmediate', 'clearImmediate'] as const
const others = ['nextTick', 'queueMicrotask', 'hrtime', 'performance', 'requestAnimationFrame', 'cancelAnimationFrame'] as const

let service: Standin
let traffic: Traffic

beforeAll(async () => {
  jest.useFakeTimers({ doNotFake: [...realTimers, ...others, 'requestIdleCallback', 'cancelIdleCallback'] })
  jest.spyOn(console, 'log').mockImplementation()
  service = await startStandin({ world: 'school' })
  const { XMLHttpRequest, FormData, Blob } = new JSDOM('', { url: service.url, virtualConsole: new VirtualConsole() }).window
  // Unlike a browser's, this one doesn't hear of an answer that breaks off: the upload ends with its time limit.
  class ImpatientRequest extends XMLHttpRequest {
    override set timeout(_limit: number) {
      super.timeout = 1000
    }
  }
  Object.assign(globalThis, { XMLHttpRequest: ImpatientRequest, FormData, Blob })
  traffic = watchTraffic((globalThis as { originalfetch?: typeof fetch }).originalfetch ?? fetch)
})
afterAll(() => service.stop())

/** Each phone has the application for itself. Whatever this file loads of it, they would share. */
type Application = typeof import('./device')
const phones: Application[] = []
for (let count = 0; count < 2; count++) {
  jest.isolateModules(() => void phones.push(jest.requireActual<Application>('./device')))
}

/** What a full device refuses was never entered: its screen keeps it. */
function unlessFull(work: () => void) {
  try {
    work()
  } catch (error) {
    if (!String(error).includes('The disk is full.')) throw error
  }
}

/** Two small schools, with enough students for lists that leave in several requests. */
function prepareSchools() {
  service.reset()
  for (const { TeachingID } of service.rows('Teaching', { UserID: userID })) service.remove('Teaching', Number(TeachingID))
  return [schools.maryamsOwn, schools.omidsOwn].map(prepareSchool)
}

function prepareSchool({ schoolID, semesterID }: { schoolID: number; semesterID: number }): Place {
  service.insert('Teaching', { UserID: userID, FK_SchoolID: schoolID })
  const ids = (table: 'Course' | 'Class', wanted: { FK_SchoolID: number } | { FK_SemesterID: number }) =>
    service.rows(table, wanted).map((row) => Number(row[`${table}ID`]))
  return {
    schoolID,
    semesterID,
    courseID: ids('Course', { FK_SchoolID: schoolID })[0] ?? 0,
    classIDs: ids('Class', { FK_SemesterID: semesterID }).slice(0, 2),
    studentIDs: Array.from({ length: PostPageSize + 5 }, () =>
      Number(service.insert('Student', { FK_CurrentSemesterID: semesterID }).StudentID),
    ),
  }
}

async function play(steps: readonly Step[]) {
  jest.setSystemTime(new Date(2026, 4, 20, 8))
  const places = prepareSchools()
  const devices = phones.map(({ startDevice }, index) =>
    startDevice(service.url, userID, 2030 + 10 * index),
  )
  const model = createModel(devices)
  const on = (index: number) => devices[index] as Device
  const at = (school: number) => places[school] as Place
  const problems: string[] = []
  /** The schools in which a new semester has begun: records of the old one stay on the server alone. */
  const renewed = new Set<Place>()
  traffic.whenTaken = model.confirm
  traffic.problems.length = 0

  async function signIn(device: Device) {
    problems.push(...device.signIn(service.signIn(userID).token))
    await device.refresh()
  }

  /** For phones with a run under way, the runs that were started meanwhile: they may have to wait for it. */
  const startedMeanwhile = new Map<Device, Promise<unknown>[]>()

  async function follow(device: Device, run: () => Promise<unknown>, during?: During) {
    const meanwhile = startedMeanwhile.get(device)
    if (meanwhile) return void meanwhile.push(run())
    const others: Promise<unknown>[] = []
    startedMeanwhile.set(device, others)
    const before = traffic.beforeAnswer
    let requests = 0
    traffic.beforeAnswer = async () => {
      if (!during || requests++ !== during.request) return
      traffic.beforeAnswer = undefined
      for (const step of during.steps) {
        if (step.do === 'full disk') device.setFull(true)
        else if (step.do === 'change sent' || step.do === 'take back sent') {
          const edit = step.do === 'change sent' ? model.change : model.takeBack
          if (!device.isSignedOut()) unlessFull(() => edit(device, step.at, traffic.sending))
        } else await take(step)
      }
    }
    await run()
    device.setFull(false)
    traffic.beforeAnswer = before
    await Promise.all(others)
    startedMeanwhile.delete(device)
  }

  async function take(next: Step): Promise<unknown> {
    jest.advanceTimersByTime(1000)
    if ('device' in next && on(next.device).isSignedOut()) return
    switch (next.do) {
      case 'enter':
        return unlessFull(() => model.enter(on(next.device), next.kind, next.count, at(next.school)))
      case 'change':
        return unlessFull(() => model.change(on(next.device), next.at))
      case 'take back':
        return unlessFull(() => model.takeBack(on(next.device), next.at))
      case 'drop file':
        return unlessFull(() => model.dropFile(on(next.device), next.at))
      case 'colleague changes':
      case 'colleague deletes':
        return model.changeOnServer(service, next.at, next.do === 'colleague deletes')
      case 'restart':
        return on(next.device).restart()
      case 'fetch older':
        return follow(on(next.device), () =>
          on(next.device).fetchOlder(at(next.school), timeText(new Date(Date.now() - next.seconds * 1000))),
        )
      case 'sign out':
        if (!next.isRejected) model.giveUp(on(next.device), service)
        traffic.signedOut.add(on(next.device).token())
        return on(next.device).signOut(next.isRejected)
      case 'new semester':
        renewed.add(at(next.school))
        return service.startSemester(at(next.school).schoolID)
      case 'bad record': {
        const record = model.waitingRecord(on(next.device), next.at)
        return record && service.misbehave({ path: '', method: 'POST', body: `"${record} `, message: 'نه' })
      }
      case 'trouble': {
        const { path, kind, after, times } = next
        const faults = {
          refusal: { message: 'نه' },
          'error 500': { status: 500 },
          'no connection': { drop: true },
          'lost answer': { loseAnswer: true },
          'rows left out': { leaveOut: 'rows' },
          'ids left out': { leaveOut: 'ids' },
        } as const
        return service.misbehave({ path, after, times, ...faults[kind] })
      }
      case 'synchronise':
        return follow(on(next.device), on(next.device).synchronise, next.during)
      case 'refresh':
        return follow(on(next.device), on(next.device).refresh, next.during)
      case 'download again':
        return follow(on(next.device), on(next.device).downloadAgain, next.during)
    }
  }

  for (const device of devices) await signIn(device)
  for (const next of steps) {
    await take(next)
    problems.push(...devices.flatMap(model.wrongRows))
    for (const device of devices) if (device.isSignedOut()) await signIn(device)
  }
  service.behave()
  for (const device of devices) await device.refresh()
  for (const index of [0, 1, 0, 1]) await take({ do: 'synchronise', device: index })
  for (const [index, device] of devices.entries()) {
    const name = `phone ${index}`
    problems.push(...unsent(device, name))
    if (renewed.size === 0) {
      const semesters = places.map(({ semesterID }) => semesterID)
      problems.push(...differences(service, semesters, device, name))
    }
  }
  return [...traffic.problems, ...problems, ...model.problems(service), ...wrongLinks(service, places, model)]
}

const cases: Record<string, Step[]> = {
  'a record is changed while it is being sent': [
    { do: 'enter', device: 0, school: 0, kind: 'Attendance', count: 1 },
    { do: 'synchronise', device: 0, during: { request: 0, steps: [{ do: 'change sent', at: 0 }] } },
  ],
  'the service has stored a list, but its answer is lost': [
    { do: 'trouble', path: 'PostNotes', kind: 'lost answer', after: 0, times: 1 },
    { do: 'enter', device: 0, school: 0, kind: 'Note', count: PostPageSize + 3 },
    { do: 'synchronise', device: 0 },
  ],
  'a record that others have changed too is not sent yet': [
    { do: 'enter', device: 0, school: 0, kind: 'Grade', count: 2 },
    { do: 'synchronise', device: 0 },
    { do: 'change', device: 0, at: 0 },
    { do: 'colleague changes', at: 0 },
    { do: 'colleague changes', at: 1 },
    { do: 'refresh', device: 0 },
  ],
  'the application is closed while it sends, and everything is downloaded again': [
    { do: 'enter', device: 0, school: 0, kind: 'Exam', count: 4 },
    { do: 'enter', device: 0, school: 0, kind: 'Assignment', count: 1 },
    { do: 'synchronise', device: 0, during: { request: 1, steps: [{ do: 'restart', device: 0 }] } },
    { do: 'download again', device: 0 },
  ],
  'another phone changes a record to which it has given the id of one that waits here': [
    { do: 'enter', device: 0, school: 0, kind: 'Note', count: 4 },
    { do: 'bad record', device: 0, at: 3 },
    { do: 'synchronise', device: 0, during: { request: 2, steps: [{ do: 'synchronise', device: 1 }] } },
    { do: 'change', device: 1, at: 1 },
    { do: 'synchronise', device: 1 },
  ],
}

/** Failures of the random run belong here, by what they are about. */
test.each(Object.entries(cases))('nothing is lost when %s', async (_case, steps) => {
  expect(await play(steps)).toEqual([])
})

const { SOAK_SEED = '', SOAK_STEPS = '' } = process.env

test('nothing is lost and nothing is doubled, whatever happens', async () => {
  const numRuns = Math.ceil((Number(SOAK_STEPS) || 200) / stepsOfRun)
  await fc.assert(
    fc.asyncProperty(anySteps, async (steps) => {
      expect(await play(steps)).toEqual([])
    }),
    { seed: Number(SOAK_SEED) || 1, numRuns },
  )
}, 3_600_000)
