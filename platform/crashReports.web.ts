import { settings } from '../config/settings'

/** Sends what breaks to the crash-report project, or to the stand-in, cleaned of secrets. False: there is neither. */
export function startCrashReports(clean: <Report extends object>(report: Report) => Report) {
  const standin = settings.STANDIN_URL && `${settings.STANDIN_URL}_standin/crash`
  const dsn = settings.CRASH_REPORT_URL || (standin && 'https://standin@localhost/1')
  if (!dsn) return false
  // Loaded beside the application: the first screen doesn't wait for it.
  void import('@sentry/browser').then(({ init }) =>
    init({
      dsn,
      tunnel: settings.CRASH_REPORT_URL ? undefined : standin,
      tracesSampleRate: 1,
      beforeSend: clean,
      beforeSendTransaction: clean,
      beforeBreadcrumb: clean,
    }),
  )
  return true
}
