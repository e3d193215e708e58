import { settings } from '../config/settings'

/** In the browser only the stand-in listens to analytics. */
async function report(record: Record<string, unknown>) {
  if (!settings.STANDIN_URL) return
  await fetch(`${settings.STANDIN_URL}_standin/analytics`, { method: 'POST', body: JSON.stringify(record) })
}

export const analytics = {
  isOn: () => settings.STANDIN_URL !== '',
  logScreenView: (screen: { screen_name: string; screen_class: string }) => report({ kind: 'screenView', ...screen }),
  logEvent: (name: string, parameters: Record<string, unknown>) => report({ kind: 'event', name, parameters }),
}
