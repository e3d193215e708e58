import { getApps } from '@react-native-firebase/app'
import { getAnalytics, logEvent, logScreenView } from '@react-native-firebase/analytics'

/** Without its configuration file a build has no analytics project, and reports go nowhere. */
const hasProject = () => getApps().length > 0

export const analytics = {
  isOn: hasProject,
  async logScreenView(screen: { screen_name: string; screen_class: string }) {
    if (hasProject()) await logScreenView(getAnalytics(), screen)
  },
  async logEvent(name: string, parameters: Record<string, unknown>) {
    if (hasProject()) await logEvent(getAnalytics(), name, parameters)
  },
}
