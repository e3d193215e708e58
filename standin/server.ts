import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'

import { plainAnswer, refuse, type Incoming } from './call'
import { controlOf, type Control } from './control'
import { controlAnswer } from './controlCalls'
import { answerFile } from './fileHost'
import { hostsOf, ownAddress, type HostName } from './hosts'
import { bodyOf, jsonAnswer, send, waitFor, type Answer } from './http'
import { parsed } from './json'
import { page } from './pages'
import { answerCall } from './service'
import { State } from './state'
import { webFile } from './web'
import type { WorldName } from './world/world'

export { hostsOf } from './hosts'

export interface StandinOptions {
  /** 0 or absent: any free one. */
  port?: number
  /** The exported browser version of the application, served at the root. */
  webRoot?: string
  /** Where the data stay over a restart; without it they live in memory. */
  dataFile?: string
  world?: WorldName
  /** How long a parent takes to answer a message, in milliseconds. */
  answerAfter?: number
  /** The service's clock, for tests that need one of their own. */
  now?: () => Date
}

export interface Standin extends Control {
  /** Where the application and the service are, with "/" at the end. */
  url: string
  /** Pages that are shown inside the application; another origin, so that they can't reach into it. */
  framesUrl: string
  stop(): Promise<void>
}

const hostNames = new Map(
  Object.entries(hostsOf('/')).map(([name, base]) => [base.slice(1, -1), name as HostName]),
)

async function answerHost(request: Incoming, state: State): Promise<Answer> {
  const service = {
    data: state.data,
    files: state.files,
    push: (...message: Parameters<typeof state.push.send>) => void state.push.send(...message),
    later: (work: () => void) => state.later(work),
  }
  if (request.host === 'files' || request.host === 'relay') return answerFile(request, service)
  const value = await answerCall(request, service)
  return value === undefined ? { status: 404 } : jsonAnswer(value)
}

/** The service itself: logs what arrives, misbehaves where it was told to, answers. */
async function serve(host: HostName, path: string, url: URL, request: IncomingMessage, response: ServerResponse, state: State) {
  const origin = `http://${request.headers.host}`
  const received = await bodyOf(request)
  const isText = !String(request.headers['content-type']).startsWith('multipart/')
  const text = isText ? received.toString() : ''
  const raw = isText ? Buffer.from(text.replaceAll(origin, ownAddress)) : received
  const method = request.method ?? 'GET'
  const asked = { method, path: url.pathname, query: url.searchParams, raw }
  state.requests.push({
    method,
    path: url.pathname,
    query: Object.fromEntries(url.searchParams),
    headers: Object.fromEntries(Object.entries(request.headers).map(([name, value]) => [name, String(value)])),
    body: parsed(text) ?? text,
  })

  const fault = state.faults.meet(asked)
  if (fault.drop) return void request.socket.destroy()
  const refusal = (message: string) =>
    jsonAnswer(host === 'api' ? refuse(message, fault.code) : plainAnswer(false, message))
  const answer = fault.status
    ? { status: fault.status }
    : fault.message
      ? refusal(fault.message)
      : await answerHost({ ...asked, host, path, headers: request.headers, body: parsed(raw.toString()) }, state)
  if (fault.wait) await waitFor(fault.wait, response)
  if (fault.loseAnswer) return void request.socket.destroy()
  if (!response.writableEnded && !response.destroyed) {
    const body = typeof answer.body === 'string' ? answer.body.replaceAll(ownAddress, origin) : answer.body
    send(response, { ...answer, body })
  }
}

const listen = (server: Server, port: number) =>
  new Promise<number>((resolve, reject) => {
    server.once('error', reject)
    server.listen(port, () => resolve((server.address() as AddressInfo).port))
  })

const close = (server: Server) =>
  new Promise<void>((resolve) => {
    server.close(() => resolve())
    server.closeAllConnections()
  })

export async function startStandin(options: StandinOptions = {}): Promise<Standin> {
  const { port = 0, webRoot, dataFile, world = 'school', answerAfter = 4000, now = () => new Date() } = options
  const state = new State(world, dataFile, answerAfter, now)
  const control = controlOf(state)
  let framesPort = 0

  async function handle(request: IncomingMessage, response: ServerResponse) {
    const url = new URL(request.url ?? '/', 'http://localhost')
    const [, first = '', rest = ''] = /^\/([^/]*)\/?(.*)$/.exec(url.pathname) ?? []
    if (request.method === 'OPTIONS') return send(response, { status: 204 })
    if (first === '_standin') return controlAnswer(rest, url, request, response, state, control)
    const host = hostNames.get(first)
    if (host === 'pages') {
      const { hostname } = new URL(`http://${request.headers.host}`)
      return send(response, { status: 302, headers: { Location: `http://${hostname}:${framesPort}/${rest}${url.search}` } })
    }
    if (host) return serve(host, rest, url, request, response, state)
    const file = webRoot ? webFile(webRoot, url.pathname, request.headers['if-none-match']) : undefined
    send(response, file ?? { status: 404 })
  }

  const guarded = (answer: (request: IncomingMessage, response: ServerResponse) => unknown) =>
    createServer((request, response) => {
      Promise.resolve()
        .then(() => answer(request, response))
        .catch((error: unknown) => {
          if (request.destroyed && !request.complete) return // the other side has gone
          console.error(`${request.method} ${request.url}`, error)
          if (!response.headersSent) send(response, { status: 500 })
        })
    })

  const main = guarded(handle)
  const frames = guarded((request, response) => send(response, page(new URL(request.url ?? '/', 'http://localhost'))))
  framesPort = await listen(frames, port === 0 ? 0 : port + 1000)
  const mainPort = await listen(main, port)
  return {
    ...control,
    url: `http://localhost:${mainPort}/`,
    framesUrl: `http://localhost:${framesPort}/`,
    async stop() {
      state.stop()
      await Promise.all([close(main), close(frames)])
    },
  }
}
