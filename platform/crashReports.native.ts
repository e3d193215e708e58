import * as Sentry from '@sentry/react-native'

import { settings } from '../config/settings'

/** Sends what breaks to the crash-report project, cleaned of secrets. A build without a project address sends nothing. */
export function startCrashReports(clean: <Report extends object>(report: Report) => Report) {
  if (!settings.CRASH_REPORT_URL) return
  Sentry.init({
    dsn: settings.CRASH_REPORT_URL,
    tracesSampleRate: 1,
    beforeSend: clean,
    beforeSendTransaction: clean,
    beforeBreadcrumb: clean,
  })
}
