import { createChannel } from './channel'

export interface AlertButton {
  /** A text key, or a finished text where the alert is not translated. */
  text: string
  onPress?: () => void
}

interface AlertOptions {
  title?: string
  /** False shows all texts unchanged: a server's message. Else they are text keys. */
  translate?: boolean
  /** Without buttons the alert has one that only closes it. */
  buttons?: readonly AlertButton[]
  /** The back button doesn't close it: the application can't go on without the answer. */
  needsAnswer?: boolean
}

export interface AlertOnView extends AlertOptions {
  id: number
  text: string
}

let shown = 0
let waiting: readonly AlertOnView[] = []
const changes = createChannel()

function put(alerts: readonly AlertOnView[]) {
  waiting = alerts
  changes.send()
}

/**
 * Short messages that stay until they are answered, in front of everything, also of light boxes. The host that draws
 * them stands in the components, so that they look and work the same on phones and in the browser.
 */
export const Alerts = {
  show: (text: string, options: AlertOptions = {}) => put([...waiting, { ...options, text, id: ++shown }]),

  /** The first one shown is the first one answered. */
  current: () => waiting.at(0),

  close: () => put(waiting.slice(1)),

  subscribe: changes.listen,
}
