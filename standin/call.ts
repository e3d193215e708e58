import type { IncomingHttpHeaders } from 'node:http'

import type { Data } from './data'
import type { Files } from './files'
import type { HostName } from './hosts'
import type { Json, JsonObject } from './json'
import type { PushMessage } from './push'

/** Who asks: a signed-in teacher, a phone number that waits for its code, or an application without anybody. */
export interface Caller {
  kind: 'teacher' | 'pending' | 'public'
  userID: number
  token: string
  cellphone?: string
  schools: ReadonlySet<number>
}

export interface Incoming {
  method: string
  host: HostName
  /** What follows the host's base address. */
  path: string
  query: URLSearchParams
  headers: IncomingHttpHeaders
  raw: Buffer
  body: Json | undefined
}

/** What the calls may use beside the stored rows. */
export interface Service {
  data: Data
  files: Files
  push(to: { userID?: number; topic?: string }, message: PushMessage): void
  /** Does something after a while, unless the world is reset or the stand-in stops before. */
  later(work: () => void): void
}

export interface Context extends Service {
  request: Incoming
  caller: Caller
  /** The last part of the path, an id where the call's path says so. */
  id: string
}

export interface Call {
  host: HostName
  method: 'GET' | 'POST' | 'PATCH' | 'DELETE'
  /** Exactly as the application writes it. A part that begins with ":" stands for any text. */
  path: string
  /** Who may ask; a teacher when absent. */
  for?: 'anyone' | 'reader'
  answer(context: Context): Json | Promise<Json>
}

/** The envelope of an accepted request. */
export const accept = (Value: Json | undefined = null, Message = 'انجام شد.', Code = 0): JsonObject => ({
  IsError: false,
  Message,
  Value: Value ?? null,
  Code,
})

/** The envelope of a refused request; its sentence is shown to the teacher as it is. */
export const refuse = (Message: string, Code = 0, Value: Json = null): JsonObject => ({
  IsError: true,
  Message,
  Value,
  Code,
})

/** The hosts of the newer services answer in a form of their own. */
export const plainAnswer = (isSuccess: boolean, message: string, data: Json = null): JsonObject => ({
  isSuccess,
  data,
  message,
})

export const notYourSchool = refuse('شما به این مدرسه دسترسی ندارید.')
