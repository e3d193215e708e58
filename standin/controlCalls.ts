import type { IncomingMessage, ServerResponse } from 'node:http'

import type { Control } from './control'
import { faultOf } from './faults'
import { bodyOf, jsonAnswer, send, type Answer } from './http'
import { isObject, numberOf, parsed, textOf, type Json, type JsonObject } from './json'
import type { PushMessage } from './push'
import { rowsPage } from './rowsPage'
import type { State } from './state'
import { isTableName, type TableName } from './tables'

const bad = (message: string): Answer => ({ ...jsonAnswer({ message }), status: 400 })

/** `POST /_standin/<name>` with a JSON object; each does what the function of the same name does. */
const calls = (control: Control): Record<string, (body: JsonObject) => unknown> => {
  // Checks the name before it reaches the data, so that a misspelt table is refused with a
  // message.
  const tableOf = ({ table }: JsonObject): TableName => {
    const name = textOf(table)
    if (!isTableName(name)) throw new BadCall(`There is no table "${name}".`)
    return name
  }
  const objectOf = (value: Json | undefined) => (isObject(value) ? value : {})
  return {
    // Any world but these two is passed on as undefined, as if none had been named.
    reset: ({ world }) => control.reset(world === 'large' || world === 'school' ? world : undefined),
    misbehave(body) {
      const fault = faultOf(body)
      if (!fault) throw new BadCall('A fault needs a path.')
      control.misbehave(fault)
    },
    behave: () => control.behave(),
    rows: (body) => control.rows(tableOf(body), objectOf(body.wanted)),
    change: (body) => control.change(tableOf(body), numberOf(body.id), objectOf(body.values)),
    insert: (body) => control.insert(tableOf(body), objectOf(body.values)),
    remove: (body) => control.remove(tableOf(body), numberOf(body.id)),
    setVariable: ({ name, value }) => control.setVariable(textOf(name), textOf(value)),
    startSemester: ({ schoolID }) => control.startSemester(numberOf(schoolID)),
    // A userID of 0 becomes undefined, so that it doesn't count as a wanted user.
    push: ({ userID, token, topic, message }) =>
      control.push(
        { userID: numberOf(userID) || undefined, token: textOf(token), topic: textOf(topic) },
        messageOf(objectOf(message)),
      ),
    signIn: ({ userID }) => control.signIn(numberOf(userID)),
    requests: ({ pathEnd }) => control.requests(textOf(pathEnd)),
    forgetRequests: () => control.forgetRequests(),
  }
}

/**
 * Marks mistakes of the sender; its message is what the 400 answer carries.
 */
class BadCall extends Error {}

/**
 * A part that isn't an object is left out as undefined; within a part each value is made a text.
 */
function messageOf({ notification, data }: JsonObject): PushMessage {
  const texts = (part: Json | undefined) =>
    isObject(part) ? Object.fromEntries(Object.entries(part).map(([name, value]) => [name, textOf(value)])) : undefined
  return { notification: texts(notification), data: texts(data) }
}

/** Everything below `/_standin/`: the control calls, the receivers of reports, push connections, the page of rows. */
export async function controlAnswer(
  path: string,
  url: URL,
  request: IncomingMessage,
  response: ServerResponse,
  state: State,
  control: Control,
) {
  if (request.method === 'GET') {
    // The response is handed over to the push side, which answers on it; nothing is sent here.
    if (path === 'push/connect') return state.push.connect(url.searchParams.get('token') ?? '', response)
    if (path === 'analytics') return send(response, jsonAnswer(control.analytics()))
    if (path === 'crash') return send(response, jsonAnswer(control.crashes()))
    return send(response, path === '' ? rowsPage(state.data, url.searchParams) : { status: 404 })
  }

  const text = (await bodyOf(request)).toString()
  const body = parsed(text)
  // Where parsing gives nothing, the raw text is kept, so a report that isn't JSON isn't lost.
  if (path === 'analytics') state.analytics.push(body ?? text)
  else if (path === 'crash') state.crashes.push(body ?? text)
  else if (path === 'push/topics' && isObject(body)) {
    state.push.setTopic(textOf(body.token), textOf(body.topic), body.subscribed === true)
  } else {
    // Looking through the entries finds own names only; a path such as "constructor" gets 404
    // instead of an inherited function.
    const call = Object.entries(calls(control)).find(([name]) => name === path)?.[1]
    if (!call) return send(response, { status: 404 })
    try {
      // Calls without a result give undefined, which JSON can't express, so null is sent.
      return send(response, jsonAnswer(call(isObject(body) ? body : {}) ?? null))
    } catch (error) {
      // Other errors are passed on to the caller of controlAnswer.
      if (error instanceof BadCall) return send(response, bad(error.message))
      throw error
    }
  }
  send(response, jsonAnswer(null))
}
