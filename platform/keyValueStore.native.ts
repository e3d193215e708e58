import Storage from 'expo-sqlite/kv-store'

/** Small texts that must be there before the first screen: read and written at once. */
export const keyValueStore = {
  get: (key: string) => Storage.getItemSync(key),
  set: (key: string, value: string) => Storage.setItemSync(key, value),
  remove: (key: string) => void Storage.removeItemSync(key),
}
