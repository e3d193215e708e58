/*
 * Finds the call that belongs to a request and runs it if the caller may. The lists of calls are
 * joined once at load and indexed by host, method and path; patterns with `:` parts are tried only
 * when no exact address fits. answerCall then checks the headers, the caller and the caller's
 * rights, in this order, and each refusal has the form that the call's host uses.
 */
import type { IncomingHttpHeaders } from 'node:http'

import { plainAnswer, refuse, type Call, type Incoming, type Service } from './call'
import { callerOf } from './callers'
import { accountCalls } from './calls/account'
import { classCalls } from './calls/classes'
import { coreCalls } from './calls/core'
import { downloadCalls } from './calls/downloads'
import { messengerCalls } from './calls/messenger'
import { otherCalls } from './calls/others'
import { studentCalls } from './calls/students'
import { uploadCalls } from './calls/uploads'
import type { Json } from './json'

const calls: readonly Call[] = [
  ...accountCalls,
  ...downloadCalls,
  ...uploadCalls,
  ...classCalls,
  ...studentCalls,
  ...messengerCalls,
  ...otherCalls,
  ...coreCalls,
]

/**
 * Of two calls with the same address the later one wins here, while among patterns the first that
 * fits is taken.
 */
const byAddress = new Map(calls.map((call) => [`${call.host} ${call.method} ${call.path}`, call]))
const withParts = calls.filter(({ path }) => path.includes(':'))

/**
 * The number of parts must agree: `a/:b/:c` fits `a/1/2` but not `a/1`.
 */
function fits(pattern: string, path: string) {
  const parts = path.split('/')
  const wanted = pattern.split('/')
  return wanted.length === parts.length && wanted.every((part, index) => part.startsWith(':') || part === parts[index])
}

const callFor = ({ host, method, path }: Incoming) =>
  byAddress.get(`${host} ${method} ${path}`) ??
  withParts.find((call) => call.host === host && call.method === method && fits(call.path, path))

/** Every request of the application says who it is. */
const expectedHeaders = ['appversion', 'isdebugmode', 'package', 'platformtype', 'content-type'] as const

/**
 * Node gives header names in lower case, so the expected ones are written that way.
 */
const missingHeader = (headers: IncomingHttpHeaders) => expectedHeaders.find((name) => headers[name] === undefined)

/** Answers one request to the API, core or single-sign-on host; nothing when the address doesn't exist. */
export async function answerCall(request: Incoming, service: Service): Promise<Json | undefined> {
  const call = callFor(request)
  if (!call) return undefined
  const no = (message: string, code = 0) => (call.host === 'api' ? refuse(message, code) : plainAnswer(false, message))

  const missing = missingHeader(request.headers)
  if (missing) return no(`سرآیند ${missing} در درخواست نیامده است.`)
  const caller = callerOf(request.headers, service.data)
  if (!caller) return no('نشست شما پایان یافته است. دوباره وارد شوید.', 3)
  // A teacher may make any call, public credentials those for `anyone` or `reader`, and other
  // callers only those for `anyone`.
  const allowed =
    call.for === 'anyone' || caller.kind === 'teacher' || (call.for === 'reader' && caller.kind === 'public')
  if (!allowed) return no('برای این کار وارد حساب خود شوید.', 3)
  // `id` is the last part of the path: `2` for `a/1/2`.
  return call.answer({ ...service, request, caller, id: request.path.slice(request.path.lastIndexOf('/') + 1) })
}
