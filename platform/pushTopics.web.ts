import { settings } from '../config/settings'
import { keyValueStore } from './keyValueStore'

/** Under this name the stand-in knows the browser; it plays the device's push token. */
export function browserToken() {
  const stored = keyValueStore.get('push.token')
  if (stored) return stored
  const token = crypto.randomUUID()
  keyValueStore.set('push.token', token)
  return token
}

async function choose(topic: string, subscribed: boolean) {
  if (!settings.STANDIN_URL) return
  const body = JSON.stringify({ token: browserToken(), topic, subscribed })
  await fetch(`${settings.STANDIN_URL}_standin/push/topics`, { method: 'POST', body })
}

/** Topics bring messages that are meant for many devices. */
export const pushTopics = {
  join: (topic: string) => choose(topic, true),
  leave: (topic: string) => choose(topic, false),
}
