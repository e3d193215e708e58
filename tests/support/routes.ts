import type { Standin } from '../../standin/server'

/** The routes that the application has reported, oldest first. */
export const openedRoutes = (service: Standin) =>
  service.analytics().flatMap((report) => JSON.stringify(report).match(/"screen_class":"(\w+)"/)?.[1] ?? [])
