import { push } from '../platform/push'
import { setFcmToken, setTokenIsSent } from '../state/actions'
import { store } from '../state/store'
import { currentSession } from './session'

/** Whatever the push service refuses, the application works without it. */
const ignore = () => undefined

/** Remembers the name under which the push service reaches this device. A new one has to be sent to the service. */
export function keepToken(token?: string) {
  if (!token || token === store.getState().userData.fcmToken) return
  store.dispatch(setFcmToken(token))
  store.dispatch(setTokenIsSent(false))
}

async function take() {
  const session = currentSession()
  // Signing out has forgotten the name. The service may still write to it: parents' messages, for the last teacher.
  if (!store.getState().userData.fcmToken) await push.dropToken()
  const token = await push.token()
  if (!session.isEnded) keepToken(token)
}

let last = Promise.resolve()

/** Sees to it that the device has a name of its own, which no teacher before has left behind. */
export const takeToken = (): Promise<void> => (last = last.then(take).catch(ignore))
