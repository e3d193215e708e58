import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'

import { controlOf, type Control } from './control'
import { controlAnswer } from './controlCalls'
import { hostsOf, type HostName } from './hosts'
import { send } from './http'
import { page } from './pages'
import { serve, serveFile } from './serve'
import { State } from './state'
import { webFile } from './web'
import type { WorldName } from './world/world'

export { hostsOf } from './hosts'

interface StandinOptions {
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

const hostNames = new Map(Object.entries(hostsOf('/')).map(([name, base]) => [base.slice(1, -1), name as HostName]))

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
    const origin = `http://${request.headers.host}`
    const pagesOrigin = `http://${new URL(origin).hostname}:${framesPort}`
    if (host === 'pages')
      return send(response, { status: 302, headers: { Location: `${pagesOrigin}/${rest}${url.search}` } })
    if (host) return serve({ host, path: rest, url, origin, pagesOrigin }, request, response, state)
    const file = webRoot ? webFile(webRoot, url.pathname, request.headers['if-none-match']) : undefined
    return serveFile(file ?? { status: 404 }, url, request, response, state)
  }

  const guarded = (answer: (request: IncomingMessage, response: ServerResponse) => unknown) =>
    // On a busy machine a test takes longer than the usual five seconds between two requests.
    createServer({ keepAliveTimeout: 60_000 }, (request, response) => {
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
