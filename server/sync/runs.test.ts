import { startNewSession } from '../session'
import { createProgressListener } from './progress'
import { isOver, leaveRun, runAlone, startRun } from './runs'

/** During these the display stays on. */
const mockKept: Promise<unknown>[] = []
jest.mock('../../platform/keepAwake', () => ({ keepAwake: (work: Promise<unknown>) => (mockKept.push(work), work) }))

const later = () => new Promise((resolve) => setTimeout(resolve, 1))

/** A run that ends when it is told to. */
function begin(name: string, log: string[], listener?: ReturnType<typeof createProgressListener>, isPatient = false) {
  let end = () => {}
  const ended = new Promise<void>((resolve) => (end = resolve))
  const run = startRun(1, listener, { isPatient })
  const result = runAlone(run, async () => {
    log.push(`${name} begins`)
    await ended
    log.push(`${name} ends`)
    return name
  })
  return { run, end, result }
}

beforeEach(startNewSession)

test('a run waits for the one before it, and one that is on view is not started twice', async () => {
  const log: string[] = []
  const [sending, receiving] = [createProgressListener(), createProgressListener()]
  const first = begin('upload', log, sending)
  const second = begin('download', log, receiving)
  expect(await begin('second upload', log, sending).result).toBeUndefined()
  second.end()
  await later()
  expect(log).toEqual(['upload begins'])
  first.end()
  expect(await second.result).toBe('download')
  expect(log).toEqual(['upload begins', 'upload ends', 'download begins', 'download ends'])
})

test('a quiet refresh gives way to the teacher, never waits, and lets the display go out', async () => {
  mockKept.length = 0
  const log: string[] = []
  const refresh = begin('refresh', log)
  expect(mockKept).toEqual([])
  const upload = begin('upload', log, createProgressListener())
  expect(mockKept).toHaveLength(1)
  expect(isOver(refresh.run)).toBe(true)
  expect(await begin('second refresh', log).result).toBeUndefined()
  refresh.end()
  upload.end()
  await upload.result
  expect(log).toEqual(['refresh begins', 'refresh ends', 'upload begins', 'upload ends'])
})

test.each([
  ['what a screen lacks', createProgressListener()],
  ['what others have changed', undefined],
])('%s is fetched after a quiet refresh, which may bring it', async (_, listener) => {
  const log: string[] = []
  const refresh = begin('refresh', log)
  const missing = begin('missing', log, listener, true)
  expect(isOver(refresh.run)).toBe(false)
  refresh.end()
  missing.end()
  await missing.result
  expect(log).toEqual(['refresh begins', 'refresh ends', 'missing begins', 'missing ends'])
})

test.each([
  ['what a screen lacks', createProgressListener()],
  ['what others have changed', undefined],
])('a refresh of everything still comes while %s is fetched', async (_, listener) => {
  const log: string[] = []
  const part = begin('part', log, listener, true)
  const refresh = begin('refresh', log)
  part.end()
  refresh.end()
  expect(await refresh.result).toBe('refresh')
  expect(log).toEqual(['part begins', 'part ends', 'refresh begins', 'refresh ends'])
})

test('a download that the teacher has left goes on, until the teacher has something to send', async () => {
  const log: string[] = []
  const list = createProgressListener()
  const download = begin('download', log, list)
  leaveRun(list)
  expect(await begin('refresh', log).result).toBeUndefined()
  expect(isOver(download.run)).toBe(false)
  const upload = begin('upload', log, createProgressListener())
  expect(isOver(download.run)).toBe(true)
  download.end()
  upload.end()
  expect(await upload.result).toBe('upload')
})

test('a run that breaks, or whose session has ended, holds nobody back', async () => {
  const log: string[] = []
  const listener = createProgressListener()
  listener.subscribe(() => {})
  await expect(runAlone(startRun(1, listener), () => Promise.reject(new Error('a fault')))).rejects.toThrow('a fault')
  expect(listener.now()).toMatchObject({ progress: 1, session: undefined })

  begin('of the old session', log, listener)
  await later()
  startNewSession()
  const next = begin('of the new one', log, listener)
  next.end()
  expect(await next.result).toBe('of the new one')
})
