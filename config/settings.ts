import Constants from 'expo-constants'

import type { BuildSettings } from './buildSettings'

const built = Constants.expoConfig?.extra?.settings as BuildSettings | undefined
if (!built) throw new Error('This build carries no settings; app.config.ts puts them in.')

/**
 * A build that is served by the stand-in names its hosts by path alone ("/service/"), so that it runs at whatever
 * address it was opened from.
 */
const atOwnAddress = (value: string) =>
  value.startsWith('/') && typeof location !== 'undefined' ? new URL(value, location.origin).href : value

/** The settings of this build, fixed for the life of the process. */
export const settings = Object.fromEntries(
  Object.entries(built).map(([name, value]) => [name, typeof value === 'string' ? atOwnAddress(value) : value]),
) as BuildSettings
