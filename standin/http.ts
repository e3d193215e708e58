/*
 * Thin helpers between Node's HTTP objects and the rest: bodyOf gathers a request into one buffer,
 * an Answer describes a response as plain data, and send writes it out with the CORS headers.
 * waitFor delays an answer while the other side stays connected. None of them keeps anything
 * between requests.
 */
import type { IncomingMessage, ServerResponse } from 'node:http'
import { setTimeout as pause } from 'node:timers/promises'

const corsHeaders = {
  'Access-Control-Allow-Origin': '*',
  'Access-Control-Allow-Methods': 'GET, POST, PATCH, DELETE, OPTIONS',
  'Access-Control-Allow-Headers': [
    'Content-Type',
    'userID',
    'key',
    'appVersion',
    'isDebugMode',
    'Package',
    'platformType',
    'globalValueIsDifferent',
    'code',
    'sendType',
    'fileSize',
    'Authorization',
    'Application',
    'Token',
  ].join(', '),
  'Access-Control-Max-Age': '600',
}

export interface Answer {
  status?: number
  type?: string
  headers?: Record<string, string>
  body?: string | Buffer
}

export const jsonAnswer = (value: unknown): Answer => ({
  type: 'application/json; charset=utf-8',
  headers: { 'Cache-Control': 'no-store' },
  body: JSON.stringify(value),
})

/** Sends an answer; one that is cut breaks off in the middle of its body. */
export function send(response: ServerResponse, { status = 200, type, headers, body = '' }: Answer, isCut = false) {
  // The answer's own headers are spread last, so they can replace the defaults above them.
  response.writeHead(status, {
    ...corsHeaders,
    ...(type ? { 'Content-Type': type } : {}),
    'Content-Length': Buffer.byteLength(body),
    'X-Content-Type-Options': 'nosniff',
    ...headers,
  })
  // Content-Length has already announced the whole body, so a connection destroyed after half of
  // it reads as a broken transfer, not as a short answer.
  if (isCut) response.write(body.slice(0, body.length / 2), () => response.destroy())
  else response.end(response.req.method === 'HEAD' ? undefined : body)
}

export async function bodyOf(request: IncomingMessage): Promise<Buffer> {
  const parts: Buffer[] = []
  for await (const part of request) parts.push(Buffer.from(part as Uint8Array))
  return Buffer.concat(parts)
}

/** Waits, unless the other side gives up before. */
export async function waitFor(milliseconds: number, response: ServerResponse) {
  const gone = new AbortController()
  const end = () => gone.abort()
  response.once('close', end)
  // Aborting rejects the pause; it is caught here, so callers check for themselves whether the
  // response is still open.
  await pause(milliseconds, undefined, { signal: gone.signal }).catch(() => undefined)
  response.off('close', end)
}
