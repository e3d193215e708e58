import { createChannel } from './channel'

export const snackBarTypes = {
  error: 'error',
  warning: 'warning',
  success: 'success',
  noInternet: 'noInternet',
  notification: 'notification',
} as const

export type SnackBarType = keyof typeof snackBarTypes

export const SNACKBAR_TIME = { LENGTH_SHORT: 3000, LENGTH_LONG: 5000, LENGTH_INDEFINITE: Infinity } as const

interface SnackBarOptions {
  /** False shows the text unchanged: a server's message, a name. Else it is a text key. */
  translate?: boolean
  /** Only for notifications, and only with `onPress`. */
  actionText?: string
  onPress?: () => void
  aboveFooter?: boolean
  duration?: number
  /** It answers no press, and stays while the teacher goes on. */
  isNews?: boolean
}

export interface SnackBar {
  id: number
  type: SnackBarType
  text: string
  translate: boolean
  action?: { text: string; onPress: () => void }
  aboveFooter: boolean
  duration: number
  isNews: boolean
}

let shown = 0
let current: SnackBar | undefined
/** What stays until it is closed comes back once a passing message is over; the last one first. */
let covered: readonly SnackBar[] = []
const changes = createChannel()

function put(bar: SnackBar | undefined) {
  current = bar
  changes.send()
}

function takeAway() {
  const below = covered.at(-1)
  covered = covered.slice(0, -1)
  put(below)
}

/**
 * The one way of showing a short message at the foot of the screen. Anyone may call it, stores included; the host
 * that draws the bars stands in the components.
 */
export const SnackBars = {
  show(type: SnackBarType, text = '', options: SnackBarOptions = {}) {
    const { translate = true, actionText = '', onPress, aboveFooter = false, duration, isNews = false } = options
    const action = type === snackBarTypes.notification && onPress ? { text: actionText, onPress } : undefined
    const bar: SnackBar = {
      id: ++shown,
      ...(type === snackBarTypes.noInternet ? { text: 'global_NoInternet', translate: true } : { text, translate }),
      type,
      action,
      aboveFooter,
      isNews: isNews || !!action || type === snackBarTypes.success,
      duration: duration || (action ? SNACKBAR_TIME.LENGTH_INDEFINITE : SNACKBAR_TIME.LENGTH_LONG),
    }
    if (current?.duration === SNACKBAR_TIME.LENGTH_INDEFINITE) covered = [...covered, current]
    put(bar)
  },

  /** Takes a bar away if it is on view; without one named, whatever there is. */
  dismiss(bar?: SnackBar) {
    if (!bar) covered = []
    if (!bar || bar === current) takeAway()
  },

  /** What failed is being tried again, or something else is: the old message would be taken for the answer. */
  beginAttempt() {
    if (current && !current.isNews) takeAway()
  },

  current: () => current,

  subscribe: changes.listen,
}
