import { GetTeacherPlatformType } from '../config/constants'
import { global_Error_Fa } from '../texts/keys'
import { inAddress } from '../utils/inAddress'
import { debugLog } from '../utils/masking'
import { isRecord } from '../utils/reading'
import { secureAddress } from '../utils/secureAddress'
import { HeaderModel } from './header'
import { currentSession, type Session } from './session'

/** Values of a query, in the order in which they are sent. What is unset goes out as an empty value. */
export type Query = Readonly<Record<string, string | number | boolean | null | undefined>>

export interface ApiRequest {
  /** Follows the host directly: hosts end with "/", paths begin without. */
  path: string
  query?: Query
  method?: 'GET' | 'POST' | 'PATCH' | 'DELETE'
  body?: unknown
  /** Who asks. Where both differ from the request header, the header takes them over for good. */
  userID?: number
  token?: string
  /** Another host than the service's. A host that is named but unknown is never replaced by the service's own. */
  host?: string
  headers?: Readonly<Record<string, string>>
  timeLimit?: number
  session?: Session
}

/** Why no answer came. Callers tell the kinds apart by these texts. */
export const failures = {
  timeout: 'timeout',
  connection: 'Network request failed',
  unreadable: 'unreadable answer',
  sessionEnded: 'session ended',
} as const

export type Failure = (typeof failures)[keyof typeof failures]

type ApiAnswer = { answer: unknown; failure?: undefined } | { answer?: undefined; failure: Failure }

const REQUEST_TIME_LIMIT = 60_000

const withQuery = (path: string, query: Query = {}) => {
  const pairs = Object.entries(query).map(([name, value]) => `${name}=${inAddress(String(value ?? ''))}`)
  return pairs.length > 0 ? `${path}?${pairs.join('&')}` : path
}

const asTexts = (values: Readonly<Record<string, unknown>>) =>
  Object.fromEntries(Object.entries(values).map(([name, value]) => [name, String(value)]))

/** Ids that differ from the request header's replace it; the request that brings them says so. */
function takeOverIds(userID?: number, token?: string) {
  const header = HeaderModel.getHeader()
  if (!userID || !token || (header.userID === String(userID) && header.key === token)) return {}
  HeaderModel.setHeader(userID, token)
  return { globalValueIsDifferent: true }
}

/** The first to settle decides; what comes later is ignored. */
const withinTime = <Value>(work: Promise<Value>, limit: number) => {
  let timer: ReturnType<typeof setTimeout> | undefined
  const timeUp = new Promise<'timeout'>((resolve) => {
    timer = setTimeout(() => resolve('timeout'), limit)
  })
  return Promise.race([work, timeUp]).finally(() => clearTimeout(timer))
}

async function send(address: string, options: RequestInit): Promise<ApiAnswer> {
  let response: Response
  try {
    // Followed, a redirection would take the session to a host that nobody named, and what was posted nowhere.
    // Cached, answers about people and addresses with a password would stay in a browser that the teacher has left.
    response = await fetch(address, { ...options, redirect: 'manual', cache: 'no-store' })
  } catch {
    return { failure: failures.connection } // No server took the request, or it hung up.
  }
  if (response.status !== 200) {
    return { answer: { IsError: true, Message: global_Error_Fa, Status: response.status } }
  }
  try {
    return { answer: await response.json() }
  } catch {
    return { failure: failures.unreadable }
  }
}

/** What a developer sees of an answer: its outcome and size, never what it says about people. */
function outline({ answer, failure }: ApiAnswer) {
  if (!isRecord(answer)) return { failure }
  const { IsError, Code, Status, Value } = answer
  return { IsError, Code, Status, rows: Array.isArray(Value) ? Value.length : undefined }
}

/**
 * Sends one request and gives back what the server answered, or why there is no answer; it never rejects. Any status
 * but 200 counts as an answer that reports an error.
 */
export async function callApi(request: ApiRequest): Promise<ApiAnswer> {
  const { path, query, method = 'GET', body, userID, token, headers, timeLimit = REQUEST_TIME_LIMIT } = request
  const { session = currentSession() } = request
  if (session.isEnded) return { failure: failures.sessionEnded }

  const different = takeOverIds(userID, token)
  const host = 'host' in request ? request.host : HeaderModel.getHostUrl()
  HeaderModel.setCurrentUrl(host)
  if (!host) return { failure: failures.connection }

  const address = secureAddress(host) + withQuery(path, query)
  const allHeaders = asTexts({
    'Content-Type': 'application/json',
    ...HeaderModel.getHeader(),
    ...different,
    platformType: GetTeacherPlatformType(),
    ...headers,
  })
  debugLog('*callApi', method, address, allHeaders, Array.isArray(body) ? { rows: body.length } : {})

  const running = new AbortController()
  const sending = send(address, {
    signal: running.signal,
    method,
    headers: allHeaders,
    body: body === undefined ? undefined : JSON.stringify(body),
  })
  const outcome = await withinTime(sending, timeLimit)
  // Left open, it would keep one of the few connections, and a browser would post it again long after something newer.
  if (outcome === 'timeout') running.abort()
  const answer: ApiAnswer = outcome === 'timeout' ? { failure: failures.timeout } : outcome
  debugLog('*apiResponse', method, address, outline(answer))
  return session.isEnded ? { failure: failures.sessionEnded } : answer
}
