import { keyValueStore } from './keyValueStore'

const tokenKey = 'push.token'

/** Under this name the stand-in knows the browser; it plays the device's push token. */
export function browserToken() {
  const stored = keyValueStore.get(tokenKey)
  if (stored) return stored
  const token = crypto.randomUUID()
  keyValueStore.set(tokenKey, token)
  return token
}

/** The next question makes up a new one. */
export const dropBrowserToken = () => keyValueStore.remove(tokenKey)
