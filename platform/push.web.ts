import { settings } from '../config/settings'
import { browserToken, dropBrowserToken } from './browserToken'
import type { PushMessage } from './pushMessage'

type Stop = () => void

const listeners = new Set<(message: PushMessage) => void>()
let connection: EventSource | undefined

/** One live connection for everybody who listens; the browser opens it again when it breaks. */
function connect() {
  if (connection || !settings.STANDIN_URL) return
  connection = new EventSource(`${settings.STANDIN_URL}_standin/push/connect?token=${browserToken()}`)
  connection.onmessage = ({ data }: MessageEvent<string>) => {
    const message: PushMessage = JSON.parse(data)
    for (const listener of [...listeners]) listener(message)
  }
}

/** In a browser the stand-in plays the push service; without it there is none. */
export const push = {
  async askPermission() {},

  token: async (): Promise<string | undefined> => (settings.STANDIN_URL ? browserToken() : undefined),
  async dropToken() {
    dropBrowserToken()
    connection?.close()
    connection = undefined
    if (listeners.size > 0) connect()
  },
  onToken:
    (_listener: (token: string) => void): Stop =>
    () =>
      undefined,

  onMessage(listener: (message: PushMessage) => void): Stop {
    listeners.add(listener)
    connect()
    return () => void listeners.delete(listener)
  },

  onOpened:
    (_listener: (message: PushMessage) => void): Stop =>
    () =>
      undefined,

  /** A tapped message opens the page's address with the message behind it: `?push={"data":{"MessageType":"4"}}`. */
  async startedBy(): Promise<PushMessage | null> {
    const message = settings.STANDIN_URL && new URLSearchParams(location.search).get('push')
    if (!message) return null
    history.replaceState(history.state, '', location.pathname) // It is opened once, not at every reload.
    return JSON.parse(message)
  },
}
