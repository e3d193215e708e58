import { Offset, PageSize } from '../config/constants'
import type { ToStore, Row, TableName, WrittenTable } from '../database/tables'
import { startDownload } from '../stores/common/arrivals'
import { prepareUpload } from '../stores/common/uploads'
import { global_Error_Fa } from '../texts/keys'
import { debugLog } from '../utils/masking'
import { markOfPage } from '../utils/pageMark'
import { anything } from '../utils/reading'
import { ask, isRejection } from './envelope'
import { HeaderModel } from './header'
import { readRows } from './readRows'
import type { Query } from './request'
import { currentSession } from './session'
import {
  passThrough,
  reason,
  typesOf,
  type AccountAnswer,
  type Call,
  type Failed,
  type Success,
  type Words,
} from './wrappers'

/** The shapes of the endpoints that store records: paged downloads and uploads of lists. */

/** Some answers carry one record instead of a list. */
const asList = (value: unknown) => (Array.isArray(value) ? value : [value])

/** Stores something of an answer; false when the device couldn't, which ends a call like a lost answer. */
function isStored(work: () => void) {
  try {
    work()
    return true
  } catch (error) {
    debugLog('an answer was not stored', error)
    return false
  }
}

export interface Download<Name extends TableName> {
  table: Name
  call: Call
  /** The school or semester whose records are asked for; without one, everybody's. */
  scope?: number
  /** From when on; else from where the last finished download of the scope ended. */
  updateDate?: string
  /** Stores a page. It has been stored before the next one is asked for. */
  store: (rows: ToStore<Name>[]) => unknown
  /** The service's spelling of the date's key. */
  dateKey?: string
  offset?: number
}

export type DownloadResult<W extends Words> = { ok: boolean; type: Success<W> | Failed<W>; result: string }

/**
 * Asks page by page for what has changed since a date and stores it. Every page is asked for with the same date and at the
 * same host, and the next download starts where this one did until all pages are stored.
 */
export async function pagedDownload<Name extends TableName, W extends Words>(
  words: W,
  { table, call, scope, updateDate, store, dateKey = 'UpdateDate', offset = Offset }: Download<Name>,
): Promise<DownloadResult<W>> {
  const { success, error } = typesOf(words)
  const session = currentSession()
  const host = HeaderModel.getHostUrl()
  const progress = startDownload(table, scope, updateDate)
  let last = ''
  for (let PageOffset = offset; ; PageOffset += PageSize) {
    const query: Query = { ...call.query, PageSize, PageOffset, [dateKey]: progress.since }
    const { envelope, failure } = await ask({ host, ...call, query, session }, anything)
    if (failure || session.isEnded) return { ok: false, type: error, result: global_Error_Fa }
    if (envelope.IsError) return { ok: false, type: error, result: reason(envelope) }

    const page = Array.isArray(envelope.Value) ? envelope.Value : []
    const mark = markOfPage(page)
    if (mark === last) return { ok: false, type: error, result: global_Error_Fa }
    last = mark
    const isLast = page.length !== PageSize
    const stored = isStored(() => {
      const rows = readRows(table, page)
      if (rows.length > 0) store(rows)
      progress.brought(rows)
      if (isLast) progress.finish()
    })
    if (!stored) return { ok: false, type: error, result: global_Error_Fa }
    if (isLast) return { ok: true, type: success, result: envelope.Message ?? '' }
  }
}

export type UploadResult<Name extends TableName, W extends Words> =
  | { ok: true; type: Success<W>; result: ToStore<Name>[]; message?: string }
  /** `isRefused`: the service has looked at the rows and doesn't take them; else it was no matter of the rows. */
  | { ok: false; type: Failed<W>; result: string; isRefused: boolean }

const unanswered = { result: global_Error_Fa, isRefused: false }

/**
 * Sends rows of a kind that this device writes. Those that are still what was sent when the answer comes are synced
 * then; an answer that passes some of them over is no good one. Rows whose parent the service doesn't know stay here.
 */
export async function listUpload<Name extends WrittenTable, W extends Words>(
  words: W,
  table: Name,
  call: Call,
  rows: readonly Row<Name>[],
): Promise<UploadResult<Name, W>> {
  const { success, error } = typesOf(words)
  const { records, store, isIncomplete, refuse } = prepareUpload(table, rows)
  if (records.length === 0) return { ok: true, type: success, result: [] }
  const answer = await postRecords(words, table, { ...call, body: records }, store)
  if (!answer.ok && answer.isRefused) return refuse().isGivenUp ? { ok: true, type: success, result: [] } : answer
  return answer.ok && isIncomplete() ? { ok: false, type: error, ...unanswered } : answer
}

/** Posts records; what the service has made of them is stored and given back. */
export async function postRecords<Name extends TableName, W extends Words>(
  words: W,
  table: Name,
  call: Call,
  store: (rows: ToStore<Name>[]) => unknown,
): Promise<UploadResult<Name, W>> {
  const { success, error } = typesOf(words)
  const session = currentSession()
  const { envelope, failure } = await ask({ ...call, method: 'POST', session }, anything)
  if (failure || session.isEnded) return { ok: false, type: error, ...unanswered }
  if (envelope.IsError) {
    const isRefused = envelope.Status === undefined && !isRejection(envelope)
    return { ok: false, type: error, result: reason(envelope), isRefused }
  }
  const answer = readRows(table, asList(envelope.Value))
  return isStored(() => answer.length > 0 && store(answer))
    ? { ok: true, type: success, result: answer, message: envelope.Message }
    : { ok: false, type: error, ...unanswered }
}

/** A pass-through whose records are stored; what can't be stored counts as not answered. */
export async function storedAnswer<Name extends TableName>(
  table: Name,
  call: Call,
  store: (rows: ToStore<Name>[]) => unknown,
): Promise<AccountAnswer<ToStore<Name>[]>> {
  const session = currentSession()
  const answer = await passThrough({ ...call, session }, (value) => readRows(table, asList(value)))
  if (answer.IsError || !answer.Value?.length || session.isEnded) return answer
  const { Value } = answer
  return isStored(() => store(Value)) ? answer : { IsError: true, Message: global_Error_Fa }
}
