/*
 * Joining and leaving a topic send the same POST with this browser's token and differ only in
 * `subscribed`; without a configured URL nothing is sent.
 */
import { settings } from '../config/settings'
import { browserToken } from './browserToken'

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
