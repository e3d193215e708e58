import { useRef } from 'react'

import { packageName } from '../config/constants'
import { navigationRef } from '../navigation/navigation'
import { afterDrawing } from '../platform/afterDrawing'
import { analytics } from '../platform/analytics'
import { debugLog } from '../utils/masking'

const longestEventName = 39

/** Whoever waits for a new screen doesn't wait for its report too. */
const drawn = () => new Promise((resolve) => afterDrawing(() => resolve(undefined)))

/** Reports every change of the screen on view; the first screen is not reported. */
export function useScreenAnalytics() {
  const lastRoute = useRef<string>(undefined)
  const reports = useRef(Promise.resolve())
  const currentRoute = () => navigationRef.getCurrentRoute()?.name

  async function report(route: string) {
    const from = lastRoute.current
    if (route === from) return
    await analytics.logScreenView({ screen_name: `teacher_${route}`, screen_class: route })
    lastRoute.current = route
    await analytics.logEvent(`teacherEvent_${route}`.slice(0, longestEventName), {
      id: 100,
      item: packageName,
      description: [from, route],
    })
  }

  return {
    onReady: () => {
      lastRoute.current = currentRoute()
      if (!analytics.isOn()) debugLog('This build has no project for analytics and push messages: see .env.example')
    },
    onStateChange: () => {
      const route = currentRoute()
      // One after another: opening a screen can change the navigation's state more than once. Without a connection
      // nobody counts screens; the teacher's work goes on.
      if (route)
        reports.current = reports.current
          .then(drawn)
          .then(() => report(route))
          .catch(() => undefined)
    },
  }
}
