import * as Sentry from '@sentry/react-native'

import { settings } from '../config/settings'

/**
 * An iPhone's own part notes every request with its address, and sends that trail with its crashes past our cleaning. The
 * package hands this option on without knowing it.
 */
const nativePart = { enableNetworkBreadcrumbs: false }

/** Sends what breaks to the crash-report project, cleaned of secrets. False: this build names no project. */
export function startCrashReports(clean: <Report extends object>(report: Report) => Report) {
  if (!settings.CRASH_REPORT_URL) return false
  Sentry.init({
    ...nativePart,
    dsn: settings.CRASH_REPORT_URL,
    tracesSampleRate: 1,
    beforeSend: clean,
    beforeSendTransaction: clean,
    beforeBreadcrumb: clean,
  })
  return true
}

/** Tells of an error that the application has caught itself. */
export const reportCrash = (error: unknown) => void Sentry.captureException(error)
