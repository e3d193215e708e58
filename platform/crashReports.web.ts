import { settings } from '../config/settings'

/** By then the first screen is there. The reporter is large and would hold it up. */
const startAfter = 3000

let report: (error: unknown) => void = () => undefined

/** Tells of an error that the application has caught itself. */
export const reportCrash = (error: unknown) => report(error)

/** Sends what breaks to the crash-report project, or to the stand-in, cleaned of secrets. False: there is neither. */
export function startCrashReports(clean: <Report extends object>(report: Report) => Report) {
  const standin = settings.STANDIN_URL && `${settings.STANDIN_URL}_standin/crash`
  const dsn = settings.CRASH_REPORT_URL || (standin && 'https://standin@localhost/1')
  if (!dsn) return false

  const early: unknown[] = []
  report = (error) => void early.push(error)
  const keep = (event: ErrorEvent | PromiseRejectionEvent) =>
    void early.push('reason' in event ? event.reason : event.error)
  window.addEventListener('error', keep)
  window.addEventListener('unhandledrejection', keep)

  const start = async () => {
    const { breadcrumbsIntegration, captureException, init } = await import('@sentry/browser')
    init({
      dsn,
      tunnel: settings.CRASH_REPORT_URL ? undefined : standin,
      tracesSampleRate: 1,
      beforeSend: clean,
      beforeSendTransaction: clean,
      beforeBreadcrumb: clean,
      // No trail of what was touched: the controls bear students' names. Nor does each event pass through the reporter.
      integrations: (usual) => [
        ...usual.filter(({ name }) => name !== 'Breadcrumbs' && name !== 'BrowserApiErrors'),
        breadcrumbsIntegration({ dom: false }),
      ],
    })
    window.removeEventListener('error', keep)
    window.removeEventListener('unhandledrejection', keep)
    report = captureException
    early.forEach((error) => captureException(error))
  }
  // Without a network the reporter may not come, nor would its reports arrive.
  setTimeout(() => void start().catch(() => undefined), startAfter)
  return true
}
