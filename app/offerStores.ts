import { isRelease } from '../config/constants'
import { isBrowser } from '../config/platform'
import * as stores from '../stores/registry'

export type Stores = typeof stores

/** The records of a development build can be read and entered from the browser's console, and by scenarios. */
export function offerStores() {
  if (isBrowser && !isRelease) Object.assign(globalThis, { stores })
}
