import { keyValueStore } from '../../platform/keyValueStore'

const key = 'records.owner'

/** Whose records are on this device. It outlives a session that the service has ended. */
export const teacher = {
  is: (userID: unknown) => userID != null && keyValueStore.get(key) === String(userID),
  set: (userID: number) => keyValueStore.set(key, String(userID)),
  forget: () => keyValueStore.remove(key),
}
