import { global_Error, global_Error_Fa } from '../texts/keys'
import { t } from '../texts/translator'
import { anything, listOf, type Reader } from '../utils/reading'
import { ask, type Envelope } from './envelope'
import { failures, type ApiRequest } from './request'

/**
 * The shapes that the endpoints take; those that store records stand in `records.ts`. Each turns every outcome into a
 * result that the caller can test: none of them rejects, shows anything or tries again. The texts in a result are
 * finished ones, most of them the service's own: screens show them unchanged.
 */

export type Call = ApiRequest & { userID: number; token: string }

/** The words of a group of endpoints, such as "examSuccess" for its good results and "examError" for its bad ones. */
export type Words = Readonly<Record<string, `${string}${'uccess' | 'rror' | 'continue'}`>>
export type Success<W extends Words> = Extract<W[keyof W], `${string}uccess`>
export type Failed<W extends Words> = Extract<W[keyof W], `${string}rror`>

/** Which word of a group tells what. */
export function typesOf<W extends Words>(words: W) {
  const ending = (end: string) => Object.values(words).find((word) => word.endsWith(end))
  return { success: ending('uccess'), error: ending('rror') } as { success: Success<W>; error: Failed<W> } // Each has both.
}

/** What the service says about a refusal, or that something went wrong. */
export const reason = ({ Message }: Envelope) => Message || t(global_Error)

type ReadResult<Value, W extends Words> =
  { ok: true; type: Success<W>; result: Value } | { ok: false; type: Failed<W>; result: string }

/** Data that a screen shows at once and nobody stores. An answer without readable data is an error. */
export async function onlineRead<Value, W extends Words>(
  words: W,
  call: Call,
  read: Reader<Value>,
): Promise<ReadResult<Value, W>> {
  const { success, error } = typesOf(words)
  const { envelope, failure } = await ask(call, read)
  if (failure) return { ok: false, type: error, result: global_Error_Fa }
  const { IsError, Value } = envelope
  return IsError || Value === undefined
    ? { ok: false, type: error, result: reason(envelope) }
    : { ok: true, type: success, result: Value }
}

export const onlineList = <Row extends object, W extends Words>(words: W, call: Call, read: Reader<Row>) =>
  onlineRead(words, call, listOf(read))

/** The service has said nothing about what was asked, so that it may have done it. */
const saysNothing = ({ Status, Message, Code }: Envelope) => Status !== undefined || (!Message && Code === undefined)

/** `isLost`: the service may have done what was asked. `refused` is what a refusal came with. */
type WriteResult<Value, W extends Words> =
  | { ok: true; type: Success<W>; result?: Value; message?: string }
  | {
      ok: false
      type: Failed<W>
      result?: undefined
      message: string
      isLost: boolean
      code?: number
      refused?: unknown
    }

/** One record created, changed or deleted on the server. */
export async function singleWrite<Value, W extends Words>(
  words: W,
  call: Call,
  read: Reader<Value>,
): Promise<WriteResult<Value, W>> {
  const { success, error } = typesOf(words)
  const { envelope, failure } = await ask(call, anything)
  if (failure) return { ok: false, type: error, message: t(global_Error), isLost: true }
  const { IsError, Message, Value, Code } = envelope
  if (!IsError) return { ok: true, type: success, result: read(Value), message: Message }
  return {
    ok: false,
    type: error,
    message: reason(envelope),
    isLost: saysNothing(envelope),
    code: Code,
    refused: Value,
  }
}

/** What start-up, sign-in and account calls give back: the service's envelope, or one that tells why there is none. */
export type AccountAnswer<Value = unknown> = Envelope<Value> & { Message: string; IsTimeout?: boolean }

export async function passThrough<Value>(
  call: Call,
  read: Reader<Value>,
  valueIs?: 'plain' | 'json',
): Promise<AccountAnswer<Value>> {
  const { envelope, failure } = await ask(call, read, valueIs)
  if (failure) return { IsError: true, Message: global_Error_Fa, IsTimeout: failure === failures.timeout }
  return { ...envelope, Message: envelope.IsError ? reason(envelope) : (envelope.Message ?? '') }
}

/**
 * The messenger's results; `IsError` says the same as `ok`, in the service's own word. `isRefused`: the service has said no,
 * and has done nothing.
 */
export type ApiResponseModel<Value> = { Type: string; Message: string; Code?: number } & (
  | { ok: true; IsError: false; Value: Value; isRefused?: undefined }
  | { ok: false; IsError: true; Value?: undefined; isRefused?: boolean }
)

export async function resultHolder<Value, W extends Words>(
  words: W,
  call: Call,
  read: Reader<Value>,
  valueIs?: 'plain' | 'json',
): Promise<ApiResponseModel<Value>> {
  const { success, error } = typesOf(words)
  const { envelope, failure } = await ask(call, read, valueIs)
  if (failure) return { ok: false, Type: error, IsError: true, Message: t(global_Error) }
  const { IsError, Message = '', Value, Code } = envelope
  return IsError || Value === undefined
    ? {
        ok: false,
        Type: error,
        IsError: true,
        Message: reason(envelope),
        Code,
        isRefused: IsError && !saysNothing(envelope),
      }
    : { ok: true, Type: success, IsError: false, Value, Message, Code }
}
