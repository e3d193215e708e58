/*
 * Answers requests to the service's hosts and requests for the application's files, letting the
 * planned faults act on both. serve reads the body, logs the request, asks for its fault, obtains
 * the answer and sends it. Addresses are swapped both ways: text comes in under the fixed
 * addresses of stored rows and leaves under those that this request used. The log, the faults and
 * the data all live in the shared State.
 */
import type { IncomingMessage, ServerResponse } from 'node:http'

import { plainAnswer, refuse, type Incoming } from './call'
import { careless, type Fault } from './faults'
import { answerFile } from './fileHost'
import { ownAddress, pagesAddress, type HostName } from './hosts'
import { bodyOf, jsonAnswer, send, waitFor, type Answer } from './http'
import { parsed } from './json'
import { answerCall } from './service'
import type { State } from './state'

interface Target {
  host: HostName
  /** What follows the host's base address. */
  path: string
  url: URL
  /** The addresses under which this request reached the stand-in and would reach its pages. */
  origin: string
  pagesOrigin: string
}

async function answerHost(request: Incoming, state: State, fault: Partial<Fault>): Promise<Answer> {
  const service = {
    data: state.data,
    files: state.files,
    // `void` drops the number of reached devices, which the calls don't get.
    push: (...message: Parameters<typeof state.push.send>) => void state.push.send(...message),
    later: (work: () => void) => state.later(work),
  }
  // These two hosts make whole answers of their own; the others give a value that is wrapped as
  // JSON below.
  if (request.host === 'files' || request.host === 'relay') return answerFile(request, service)
  const value = await answerCall(request, service)
  // Only `undefined` means an unknown address; `null` is a value and is sent as JSON.
  return value === undefined ? { status: 404 } : jsonAnswer(careless(value, fault))
}

/** A file of the application, which can be late, broken or missing like any answer. */
export async function serveFile(
  file: Answer,
  url: URL,
  request: IncomingMessage,
  response: ServerResponse,
  state: State,
) {
  // The body of a file request isn't read, so faults see an empty one.
  const asked = { method: request.method ?? 'GET', path: url.pathname, query: url.searchParams, raw: Buffer.alloc(0) }
  const fault = state.faults.meet(asked)
  if (fault.drop) return void request.socket.destroy()
  if (fault.wait) await waitFor(fault.wait, response)
  await fault.until
  if (!response.destroyed) send(response, fault.status ? { status: fault.status } : file, fault.cut)
}

/** The service itself: logs what arrives, misbehaves where it was told to, answers. */
export async function serve(target: Target, request: IncomingMessage, response: ServerResponse, state: State) {
  const { host, path, url, origin, pagesOrigin } = target
  const received = await bodyOf(request)
  // A request without a content type counts as text, too. Multipart bodies stay bytes, as decoding
  // them would spoil the files inside.
  const isText = !String(request.headers['content-type']).startsWith('multipart/')
  const text = isText ? received.toString() : ''
  const raw = isText ? Buffer.from(text.replaceAll(origin, ownAddress).replaceAll(pagesOrigin, pagesAddress)) : received
  const asked = { method: request.method ?? 'GET', path: url.pathname, query: url.searchParams, raw }
  // Logged before any fault acts, so a dropped request appears here as well, and with the offset
  // that it really asked for.
  state.requests.push({
    method: asked.method,
    path: asked.path,
    query: Object.fromEntries(url.searchParams),
    headers: Object.fromEntries(Object.entries(request.headers).map(([name, value]) => [name, String(value)])),
    body: parsed(text) ?? text,
  })

  const fault = state.faults.meet(asked)
  if (fault.firstPage)
    for (const name of ['offset', 'PageOffset']) if (asked.query.has(name)) asked.query.set(name, '0')
  if (fault.drop) return void request.socket.destroy()
  if (fault.isForgetful) state.data.uploads.clear()
  const refusal = (message: string) =>
    jsonAnswer(host === 'api' ? refuse(message, fault.code) : plainAnswer(false, message))
  // A fault with a status or message replaces the call, so that nothing is stored. With the other
  // faults the work is done before the answer is delayed, cut or lost.
  const answer: Answer = fault.status
    ? { status: fault.status }
    : fault.message
      ? refusal(fault.message)
      : await answerHost({ ...asked, host, path, headers: request.headers, body: parsed(raw.toString()) }, state, fault)
  if (fault.wait) await waitFor(fault.wait, response)
  await fault.until
  // The other side may have left during the waits above.
  if (response.destroyed) return
  const { body } = answer
  const here =
    typeof body === 'string' ? body.replaceAll(ownAddress, origin).replaceAll(pagesAddress, pagesOrigin) : body
  // A browser repeats by itself what got no answer at all, so that one that is lost has begun, too.
  send(response, { ...answer, body: here }, fault.cut || fault.loseAnswer)
}
