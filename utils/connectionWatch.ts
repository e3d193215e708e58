import { onConnectivity } from '../platform/connectivity'
import { global_offVpn } from '../texts/keys'
import { SnackBars, snackBarTypes } from './snackBars'

export interface Connection {
  readonly isConnected: boolean
  /** A VPN stands between the device and the service, which is then hard to reach. */
  readonly isVpn: boolean
}

export const notConnected: Connection = { isConnected: false, isVpn: false }

const quietAfterWarning = 100_000

/**
 * Follows the connection from its first report on, and asks the teacher to switch a VPN off, once in a while. Gives back
 * how to stop.
 */
export function watchConnection(listener: (now: Connection, before: Connection) => void) {
  let now = notConnected
  let quiet: ReturnType<typeof setTimeout> | undefined
  const stop = onConnectivity(({ isConnected, isVpn }) => {
    const before = now
    const isNewVpn = isVpn && !quiet
    if (isNewVpn) {
      SnackBars.show(snackBarTypes.warning, global_offVpn, { isNews: true })
      quiet = setTimeout(() => (quiet = undefined), quietAfterWarning)
    }
    now = { isConnected, isVpn: isNewVpn || (before.isVpn && (isVpn || !isConnected)) }
    listener(now, before)
  })
  return () => {
    stop()
    clearTimeout(quiet)
  }
}
