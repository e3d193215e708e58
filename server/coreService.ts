import { global_Error } from '../texts/keys'
import { t } from '../texts/translator'
import { flag, isRecord, number, text, type Reader } from '../utils/reading'
import { callApi } from './request'
import type { Call } from './wrappers'

/** The result of a call to a host of the newer services. `message` is a finished text, `status` the HTTP status if not 200. */
type CoreAnswer<Data> =
  { isSuccess: true; data?: Data; message: string } | { isSuccess: false; message: string; status?: number }

/**
 * The core and single-sign-on hosts answer with `isSuccess`, `data` and `message`. Their addresses are settings of the
 * service: while one is unknown, its calls fail without a request.
 */
export async function askCoreService<Data>(
  call: Call & { host: string | undefined; accessToken?: string },
  read: Reader<Data>,
): Promise<CoreAnswer<Data>> {
  const { accessToken, ...request } = call
  const headers = accessToken === undefined ? undefined : { Authorization: `bearer ${accessToken}` }
  const { answer, failure } = await callApi({ ...request, headers })
  if (failure || !isRecord(answer)) return { isSuccess: false, message: t(global_Error) }
  const message = text(answer.message) || text(answer.Message)
  return flag(answer.isSuccess)
    ? { isSuccess: true, data: read(answer.data), message: message ?? '' }
    : { isSuccess: false, message: message || t(global_Error), status: number(answer.Status) }
}
