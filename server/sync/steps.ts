import { PostPageSize } from '../../config/constants'
import { db } from '../../database/db'
import { tables, type Row, type WrittenTable } from '../../database/tables'
import { waitsForParent } from '../../stores/common/parents'
import { global_Error, global_SchoolEmptyError, global_semesterEmptyError } from '../../texts/keys'
import { t } from '../../texts/translator'
import { debugLog } from '../../utils/masking'
import { callListener, state, type DataKind, type DataType, type State } from './progress'
import { isOver, type Run } from './runs'

/** How a step, or one of its calls, has ended. `message` is a finished text. */
export interface StepResult {
  isError: boolean
  message?: string
  /** It has given way: the run comes back to it. */
  isHeld?: boolean
}

/** What the endpoints of a run answer with. */
export interface EndpointResult {
  ok: boolean
  result?: unknown
  /** Only of uploads: the service has answered, and doesn't take the rows. */
  isRefused?: boolean
}

const stopped: StepResult = { isError: true }

const textOf = (result: unknown) => (typeof result === 'string' ? result : undefined)

/** What a step's row stands for: a kind of data, or a file. */
type Subject = DataKind | Pick<DataType, 'DataTypeID' | 'Name' | 'ExtensionType'>

function tell({ listener, done, steps }: Run, subject: Subject, State: State, Message?: string) {
  if (listener) callListener(listener, { ...subject, State, Message, Progress: done / steps })
}

/**
 * Carries out one step: its row loads, then shows how all its calls together have ended, and the run has done one step
 * more, unless it has given way. Nothing that breaks inside a step ends the run.
 */
export async function runStep(run: Run, subject: Subject, work: () => Promise<StepResult>): Promise<StepResult> {
  if (isOver(run)) return stopped
  tell(run, subject, state.loading)
  let result: StepResult
  try {
    result = await work()
  } catch (error) {
    debugLog('step failed', subject.DataTypeID, error)
    result = { isError: true, message: t(global_Error) }
  }
  if (isOver(run)) return stopped
  if (!result.isHeld) run.done += 1
  const failed = result.isHeld ? state.send : state.failed
  tell(run, subject, result.isError ? failed : state.success, result.message)
  return result
}

/** The failures of several calls are one failure, told by the first that has something to say. */
export function together(results: readonly StepResult[]): StepResult {
  const failed = results.filter(({ isError }) => isError)
  return failed.length > 0
    ? { isError: true, message: failed.find(({ message }) => message)?.message }
    : { isError: false, message: results.at(-1)?.message }
}

/** The same for links of several kinds: each fails for a reason of its own. */
export function allReasons(results: readonly StepResult[]) {
  const reasons = new Set(results.flatMap(({ isError, message }) => (isError && message ? [message] : [])))
  return reasons.size > 0 ? { isError: true, message: [...reasons].join(',') } : together(results)
}

/** One call. */
export async function callingApi<Result extends EndpointResult>(
  run: Run,
  call: () => Promise<Result>,
): Promise<StepResult & { answer?: Result }> {
  if (isOver(run)) return stopped
  const answer = await call()
  return { isError: !answer.ok, message: textOf(answer.result), answer }
}

/**
 * One call for each school or semester, by its id. A failed one doesn't hold back the next. A school between two semesters
 * is passed over and keeps its records.
 */
export async function callingApiByList(
  run: Run,
  ids: readonly (number | null | undefined)[],
  call: (id: number) => Promise<EndpointResult>,
): Promise<StepResult> {
  if (ids.length === 0) return { isError: true, message: t(global_SchoolEmptyError) }
  const results: StepResult[] = []
  for (const id of ids) if (id != null) results.push(await callingApi(run, () => call(id)))
  return results.length > 0 ? together(results) : { isError: true, message: t(global_semesterEmptyError) }
}

/** What waits to be sent, read anew whenever it is asked for, and what names a row among the others. */
interface Waiting<Entry> {
  rows: () => readonly Entry[]
  keyOf: (row: Entry) => number
}

/** The rows of a kind that can leave now: those whose parent the service doesn't know yet stay behind. */
export const unsent = <Name extends WrittenTable>(name: Name): Waiting<Row<Name>> => {
  const key = tables[name].key ?? ''
  return {
    rows: () => db.notSynced(name).filter((row) => !waitsForParent(name, row)),
    keyOf: (row) => Number(Reflect.get(row, key)),
  }
}

/**
 * Sends what waits, each row once, in chunks that are read at the moment when they go out. Rows of a chunk that the
 * service refuses go out again one by one, so that a bad one holds back none of its neighbours.
 */
export async function callingPostApi<Entry>(
  run: Run,
  { rows, keyOf }: Waiting<Entry>,
  post: (chunk: readonly Entry[]) => Promise<EndpointResult>,
): Promise<StepResult> {
  const results: StepResult[] = []
  const tried = new Set<number>()
  const send = async (chunk: readonly Entry[]) => {
    const { answer, ...result } = await callingApi(run, () => post(chunk))
    return { result, isRefused: answer?.isRefused === true }
  }
  for (;;) {
    const chunk = rows()
      .filter((row) => !tried.has(keyOf(row)))
      .slice(0, PostPageSize)
    if (chunk.length === 0 || isOver(run)) return together(results)
    const keys = chunk.map(keyOf)
    keys.forEach((key) => tried.add(key))

    const { result, isRefused } = await send(chunk)
    if (!isRefused || chunk.length === 1) {
      results.push(result)
      continue
    }
    for (const key of keys) {
      const row = rows().find((waiting) => keyOf(waiting) === key)
      if (row !== undefined) results.push((await send([row])).result)
    }
  }
}
