import { keyValueStore } from './keyValueStore'

/** Under this name the stand-in knows the browser; it plays the device's push token. */
export function browserToken() {
  const stored = keyValueStore.get('push.token')
  if (stored) return stored
  const token = crypto.randomUUID()
  keyValueStore.set('push.token', token)
  return token
}
