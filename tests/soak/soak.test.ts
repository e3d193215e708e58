import fc from 'fast-check'
import { JSDOM, VirtualConsole } from 'jsdom'

import { startStandin, type Standin } from '../../standin/server'
import { cases } from './cases'
import { play } from './play'
import { teacherID } from './played/scene'
import { anySteps, stepsOfRun, type Step } from './steps'
import { watchTraffic, type Traffic } from './traffic'

/**
 * A teacher with two phones and a colleague work at random while everything goes wrong that can. In the end all sides
 * must agree, and nothing that was entered may be missing or doubled. `npm run soak -- --seed N --steps M` runs longer.
 */

jest.mock('../../navigation/navigation', () => ({ navigate: jest.fn(), goBack: jest.fn() }))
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

/** Only the clock is the test's own: every step takes a second. */
const realTimers = [
  'setTimeout',
  'clearTimeout',
  'setInterval',
  'clearInterval',
  'setImmediate',
  'clearImmediate',
] as const
const others = [
  'nextTick',
  'queueMicrotask',
  'hrtime',
  'performance',
  'requestAnimationFrame',
  'cancelAnimationFrame',
] as const

let service: Standin
let traffic: Traffic

beforeAll(async () => {
  jest.useFakeTimers({ doNotFake: [...realTimers, ...others, 'requestIdleCallback', 'cancelIdleCallback'] })
  jest.spyOn(console, 'log').mockImplementation()
  service = await startStandin({ world: 'school' })
  const { XMLHttpRequest, FormData, Blob } = new JSDOM('', { url: service.url, virtualConsole: new VirtualConsole() })
    .window
  // Unlike a browser's, this one doesn't hear of an answer that breaks off: the upload ends with its time limit.
  class ImpatientRequest extends XMLHttpRequest {
    override send(body?: XMLHttpRequestBodyInit | null) {
      this.timeout = 1000
      super.send(body)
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

const run = (steps: readonly Step[]) =>
  play(
    {
      service,
      traffic,
      startDevices: () =>
        phones.map(({ startDevice }, index) => startDevice(service.url, teacherID, 2030 + 10 * index)),
    },
    steps,
  )

test.each(Object.entries(cases))('nothing is lost when %s', async (_case, steps) => {
  expect(await run(steps)).toEqual([])
})

const { SOAK_SEED = '', SOAK_STEPS = '' } = process.env

test('nothing is lost and nothing is doubled, whatever happens', async () => {
  const numRuns = Math.ceil((Number(SOAK_STEPS) || 100) / stepsOfRun)
  await fc.assert(
    fc.asyncProperty(anySteps, async (steps) => {
      expect(await run(steps)).toEqual([])
    }),
    { seed: Number(SOAK_SEED) || 1, numRuns },
  )
}, 3_600_000)
