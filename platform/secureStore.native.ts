import * as SecureStore from 'expo-secure-store'

/** Secrets rest in the phone's own secure store, apart from the rest of the state. */
export const secureStore = {
  get: (key: string) => SecureStore.getItem(key),
  set: (key: string, value: string) => SecureStore.setItem(key, value),
  remove: (key: string) => void SecureStore.deleteItemAsync(key),
}
