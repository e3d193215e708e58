import { getApps } from '@react-native-firebase/app'
import {
  deleteToken,
  getInitialNotification,
  getMessaging,
  getToken,
  onMessage,
  onNotificationOpenedApp,
  onTokenRefresh,
  requestPermission,
} from '@react-native-firebase/messaging'

import type { PushMessage } from './pushMessage'

type Stop = () => void
const nothingToStop: Stop = () => undefined

/** Without its configuration file a build has no push service, and all of this stays silent. */
const hasProject = () => getApps().length > 0

/** The push service of the device. Whatever it refuses rejects; iOS registers the device by itself. */
export const push = {
  async askPermission() {
    if (hasProject()) await requestPermission(getMessaging())
  },

  /** Under this name the service reaches the device; it may change while the application runs. */
  token: async (): Promise<string | undefined> => (hasProject() ? getToken(getMessaging()) : undefined),
  /** Messages to the name of today reach the device no more; the next question gives it a new one. */
  async dropToken() {
    if (hasProject()) await deleteToken(getMessaging())
  },
  onToken: (listener: (token: string) => void): Stop =>
    hasProject() ? onTokenRefresh(getMessaging(), listener) : nothingToStop,

  /** Messages that arrive while the application is in use. */
  onMessage: (listener: (message: PushMessage) => void): Stop =>
    hasProject() ? onMessage(getMessaging(), listener) : nothingToStop,

  /** The message whose tap brought the application back from the background. */
  onOpened: (listener: (message: PushMessage) => void): Stop =>
    hasProject() ? onNotificationOpenedApp(getMessaging(), listener) : nothingToStop,

  /** The message whose tap started the application. */
  startedBy: async (): Promise<PushMessage | null> => (hasProject() ? getInitialNotification(getMessaging()) : null),
}
