import { keyValueStore } from '../../platform/keyValueStore'

const key = 'records.owner'
/** Holds also after somebody has cleared a browser's data: what is unsent then still leaves as this teacher's. */
let owner: string | null = null

/** Whose records are on this device. It outlives a session that the service has ended. */
export const teacher = {
  is: (userID: unknown) => userID != null && (owner ??= keyValueStore.get(key)) === String(userID),
  set(userID: number) {
    owner = String(userID)
    keyValueStore.set(key, owner)
  },
  forget() {
    owner = null
    keyValueStore.remove(key)
  },
}
