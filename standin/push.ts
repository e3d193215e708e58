import type { ServerResponse } from 'node:http'

import type { Data } from './data'
import { numberOf, textOf } from './json'

/** A push message as phones get it. `data.MessageType` is the kind's code in digits, `JsonData` a record as JSON text. */
export interface PushMessage {
  notification?: { title?: string; body?: string }
  data?: { MessageType?: string; JsonData?: string; StringData?: string }
}

/** Live connections of browsers, each with the token that it gave itself. */
export class Push {
  private connections = new Map<string, Set<ServerResponse>>()

  constructor(private readonly data: Data) {}

  connect(token: string, response: ServerResponse) {
    response.writeHead(200, {
      'Content-Type': 'text/event-stream; charset=utf-8',
      'Cache-Control': 'no-store',
      'Access-Control-Allow-Origin': '*',
    })
    response.write('retry: 1000\n\n')
    const open = this.connections.get(token) ?? new Set()
    this.connections.set(token, open.add(response))
    response.on('close', () => {
      open.delete(response)
      if (open.size === 0) this.connections.delete(token)
    })
  }

  setTopic(token: string, topic: string, subscribed: boolean) {
    const known = this.data.present('Topic', { Token: token, Name: topic })
    if (subscribed && known.length === 0) this.data.insert('Topic', { Token: token, Name: topic })
    if (!subscribed) for (const row of known) this.data.remove('Topic', row.TopicID)
  }

  /** Sends to all devices of a teacher or to the subscribers of a topic; gives how many were reached. */
  send({ userID, topic, token }: { userID?: number; topic?: string; token?: string }, message: PushMessage): number {
    const tokens = new Set([
      ...(token ? [token] : []),
      ...(userID ? this.data.present('UserToken').filter((row) => numberOf(row.UserID) === userID) : []).map((row) =>
        textOf(row.Token),
      ),
      ...(topic ? this.data.present('Topic', { Name: topic }) : []).map((row) => textOf(row.Token)),
    ])
    const reached = [...tokens].flatMap((one) => [...(this.connections.get(one) ?? [])])
    for (const connection of reached) connection.write(`data: ${JSON.stringify(message)}\n\n`)
    return reached.length
  }

  close() {
    for (const open of this.connections.values()) for (const connection of open) connection.end()
    this.connections.clear()
  }
}
