import { keyValueStore } from './keyValueStore'

/** A browser has no better place for secrets than its own storage. */
export const secureStore = keyValueStore
