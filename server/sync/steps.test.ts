import { global_SchoolEmptyError, global_semesterEmptyError } from '../../texts/keys'
import { t } from '../../texts/translator'
import { startNewSession } from '../session'
import { createProgressListener, DataType_GetExam, type DataType } from './progress'
import { startRun } from './runs'
import { allReasons, callingApi, callingApiByList, callingPostApi, runStep, type EndpointResult } from './steps'

const good: EndpointResult = { ok: true, result: 'آمد' }
const bad = (result: string): EndpointResult => ({ ok: false, result })

function follow(steps: number) {
  const listener = createProgressListener()
  const heard: DataType[] = []
  listener.subscribe(() => {
    const { rows, progress } = listener.now()
    for (const row of rows) heard.push({ ...row, Progress: progress })
  })
  return { run: startRun(steps, listener), heard }
}

beforeEach(() => void jest.spyOn(console, 'log').mockImplementation())

test('every step moves the run on by one share, and the last one ends at exactly 1', async () => {
  for (const steps of [7, 9, 16]) {
    const { run, heard } = follow(steps)
    for (let step = 0; step < steps; step++) {
      await runStep(run, DataType_GetExam, () =>
        step === 2 ? Promise.reject(new Error('a fault')) : callingApi(run, async () => (step % 2 ? good : bad('نه'))),
      )
    }
    expect(heard.slice(0, 3)).toMatchObject([
      { DataTypeID: 8, State: 'loading', Progress: 0 },
      { DataTypeID: 8, State: 'failed', Progress: Math.round(100 / steps) / 100, Message: 'نه' },
      { State: 'loading' },
    ])
    expect(heard.at(-1)?.Progress).toBe(1)
  }
})

test.each([
  ['no school', [], 0, t(global_SchoolEmptyError)],
  ['no school that has a semester', [null, undefined], 0, t(global_semesterEmptyError)],
  ['a refusal beside a school between two semesters', [0, null, 13], 2, 'نه'],
  ['a refusal for the first of two schools', [0, 13], 2, 'نه'],
])('a list step fails with %s', async (_case, ids, calls, message) => {
  const asked: number[] = []
  const { run } = follow(1)
  const result = await callingApiByList(run, ids, async (id) => {
    asked.push(id)
    return id === 0 ? bad('نه') : good
  })
  expect(result).toEqual({ isError: true, message })
  expect(asked).toHaveLength(calls)
})

test('links tell each reason once', () => {
  const failed = (message?: string) => ({ isError: true, message })
  expect(allReasons([{ isError: false, message: 'آمد' }, failed('یک'), failed(), failed('دو'), failed('یک')])).toEqual(
    failed('یک,دو'),
  )
  expect(allReasons([failed(), { isError: false }])).toEqual(failed())
})

describe('sending what waits', () => {
  const rowsTo = (count: number) => Array.from({ length: count }, (_, index) => ({ id: index + 1, text: '' }))
  const keyOf = ({ id }: { id: number }) => id

  test('reads each chunk when it goes out, and sends a refused one row by row', async () => {
    let waiting = rowsTo(60)
    const sent: number[][] = []
    const { run } = follow(1)
    const result = await callingPostApi(run, { rows: () => waiting, keyOf }, async (chunk) => {
      sent.push(chunk.map(keyOf))
      if (chunk.some(({ id }) => id === 30)) return { ...bad('۳۰ را نمی‌پذیرد'), isRefused: true }
      waiting = waiting.filter((row) => !chunk.includes(row))
      return good
    })
    expect(result).toEqual({ isError: true, message: '۳۰ را نمی‌پذیرد' })
    expect(sent.map(({ length }) => length)).toEqual([25, 25, ...Array(25).fill(1), 10])
    expect(waiting.map(keyOf)).toEqual([30])
  })

  test('goes on after a chunk without an answer, and ends with the session', async () => {
    const waiting = rowsTo(60)
    const { run } = follow(1)
    const post = jest.fn(async () => {
      if (post.mock.calls.length === 2) startNewSession()
      return bad('بی‌پاسخ')
    })
    await callingPostApi(run, { rows: () => waiting, keyOf }, post)
    expect(post).toHaveBeenCalledTimes(2)
  })
})
