import { screensKey } from '../config/routes'
import { navigationRef } from '../navigation/navigation'
import { push } from '../platform/push'
import type { PushMessage } from '../platform/pushMessage'
import { debugLog } from '../utils/masking'
import { onMessageReceived } from './onMessageReceived'
import { openNotif } from './openNotif'

const isAtHome = () => navigationRef.isReady() && navigationRef.getCurrentRoute()?.name === screensKey.Dashboard

/** The message whose tap has started the application, until it is opened. */
let started: Promise<PushMessage | null> | undefined

/** Called once the navigation is there; what it gives back ends the listening. */
export function listenToPush() {
  const stopOpened = push.onOpened((message) => {
    debugLog('Notification caused app to open from background state:', message.data?.MessageType)
    openNotif(message)
  })
  started = push.startedBy().catch(() => null)
  // Android may make the window of a running application anew: then the home screen is there already, and asks no more.
  void openStartingMessage()
  const stopMessages = push.onMessage(onMessageReceived)
  return () => {
    stopOpened()
    stopMessages()
  }
}

/** Opens it once the home screen is free: until then a download may be on view, which nothing should cover. */
export async function openStartingMessage() {
  const asked = started
  const message = await asked
  if (asked !== started || !isAtHome()) return
  started = undefined
  if (!message) return
  debugLog('Notification caused app to open from quit state:', message.data?.MessageType)
  openNotif(message)
}

/** It was meant for a teacher who is no longer signed in. */
export const forgetStartingMessage = () => void (started = undefined)
