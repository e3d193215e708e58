import * as Sentry from '@sentry/react-native'

import { settings } from '../config/settings'

/** Sends what breaks to the crash-report project, cleaned of secrets. False: this build names no project. */
export function startCrashReports(clean: <Report extends object>(report: Report) => Report) {
  if (!settings.CRASH_REPORT_URL) return false
  Sentry.init({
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
