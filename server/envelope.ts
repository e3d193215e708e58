import { flag, isRecord, number, parseJson, text, type Reader } from '../utils/reading'
import { callApi, failures, type ApiRequest, type Failure } from './request'
import { CODE_SESSION_REJECTED, rejectSession } from './session'

/** How the service answers. `Message` is its own text for the teacher and is shown as it is. */
export interface Envelope<Value = unknown> {
  IsError: boolean
  Message?: string
  Value?: Value
  /** Names a particular outcome, for the callers that know it. */
  Code?: number
  /** The HTTP status, where it wasn't 200. */
  Status?: number
}

type Reply<Value = unknown> =
  { envelope: Envelope<Value>; failure?: undefined } | { envelope?: undefined; failure: Failure }

/** An answer that doesn't say that all is well counts as an error. */
function readEnvelope(answer: unknown): Envelope {
  const fields = isRecord(answer) ? answer : {}
  return {
    IsError: flag(fields.IsError) ?? true,
    Message: text(fields.Message),
    Value: fields.Value,
    Code: number(fields.Code),
    Status: number(fields.Status),
  }
}

/** What was asked has nothing to do with it: every other request would be refused too. */
export const isRejection = ({ IsError, Code }: Envelope) => IsError && Code === CODE_SESSION_REJECTED

/** Sends a request and reads its envelope. Where `Value` is JSON text, one that can't be parsed is no answer. */
export async function ask<Value>(
  request: ApiRequest,
  read: Reader<Value>,
  valueIs: 'plain' | 'json' = 'plain',
): Promise<Reply<Value>> {
  const { answer, failure } = await callApi(request)
  if (failure) return { failure }
  const envelope = readEnvelope(answer)
  if (isRejection(envelope)) rejectSession(envelope.Message)
  let { Value } = envelope
  if (valueIs === 'json' && !envelope.IsError && typeof Value === 'string') {
    Value = parseJson(Value || 'null')
    if (Value === undefined) return { failure: failures.unreadable }
  }
  return { envelope: { ...envelope, Value: read(Value) } }
}
