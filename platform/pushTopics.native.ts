import { getApps } from '@react-native-firebase/app'
import { getMessaging, subscribeToTopic, unsubscribeFromTopic } from '@react-native-firebase/messaging'

/** Without its configuration file a build has no push service. */
const hasProject = () => getApps().length > 0

/** Topics bring messages that are meant for many devices. */
export const pushTopics = {
  async join(topic: string) {
    if (hasProject()) await subscribeToTopic(getMessaging(), topic)
  },
  async leave(topic: string) {
    if (hasProject()) await unsubscribeFromTopic(getMessaging(), topic)
  },
}
