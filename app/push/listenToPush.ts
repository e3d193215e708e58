import { push } from '../../platform/push'
import type { PushMessage } from '../../platform/pushMessage'
import { debugLog } from '../../utils/masking'
import { onMessageReceived } from './onMessageReceived'
import { openNotif } from './openNotif'

/** The message whose tap has started the application, until it is opened. */
let started: Promise<PushMessage | null> | undefined

/** Called once the navigation is there; what it gives back ends the listening. */
export function listenToPush() {
  const stopOpened = push.onOpened((message) => {
    debugLog('Notification caused app to open from background state:', message.data?.MessageType)
    openNotif(message)
  })
  started = push.startedBy().catch(() => null)
  const stopMessages = push.onMessage(onMessageReceived)
  return () => {
    stopOpened()
    stopMessages()
  }
}

/** For the moment when a teacher is signed in and the screens can be opened. */
export async function openStartingMessage() {
  const asked = started
  started = undefined
  const message = await asked
  if (!message) return
  debugLog('Notification caused app to open from quit state:', message.data?.MessageType)
  openNotif(message)
}
