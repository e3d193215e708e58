import * as SecureStore from 'expo-secure-store'

/** Some phones lose the key to what they have stored. Then there is nothing, and the teacher signs in again. */
function read(key: string) {
  try {
    return SecureStore.getItem(key)
  } catch {
    return null
  }
}

/** Secrets rest in the phone's own secure store, apart from the rest of the state. */
export const secureStore = {
  get: read,
  set: (key: string, value: string) => SecureStore.setItem(key, value),
  remove: (key: string) => void SecureStore.deleteItemAsync(key),
}
