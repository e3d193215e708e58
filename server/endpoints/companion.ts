/*
 * Starts a user at the companion service and asks it for a pupil's services and for single
 * results. All three calls pass through `askCompanion`, which adds the headers, judges the answer
 * and returns a `type` with a text key. The caller supplies the application and, except when
 * starting, the token.
 */
import { GetTeacherPlatformType } from '../../config/constants'
import { AppVariable } from '../../stores/appVariable'
import { global_Error_Fa, global_insertSuccessfully } from '../../texts/keys'
import { isRecord } from '../../utils/reading'
import { callApi, type ApiRequest } from '../request'

/** The companion service for pupils' tests has a host of its own, and doesn't know the session. */

export const brisko_response = { success: 'brisko_success', error: 'brisko_error' } as const

/**
 * `briskoToken` is optional because `users/start` is called without one.
 */
interface Credentials {
  application: string
  briskoToken?: string
}

/** `value` is the whole answer, `result` a text key. An answer that speaks of `IsError` at all reports a failure. */
async function askCompanion(
  { application, briskoToken }: Credentials,
  request: Pick<ApiRequest, 'path' | 'method' | 'body'>,
  isGood: (answer: unknown) => boolean = (answer) => answer != null,
) {
  // Without a token the `Token` header is left out altogether and not sent as undefined.
  const { answer, failure } = await callApi({
    ...request,
    host: AppVariable.GetHostBriskoUrl(),
    headers: {
      Application: application,
      ...(briskoToken === undefined ? {} : { Token: briskoToken }),
      platformType: String(GetTeacherPlatformType()),
    },
  })
  // `isRecord` has to come before `in`, which throws on a plain text or number. Even `{ IsError:
  // false }` counts as a failure.
  const isError = failure !== undefined || (isRecord(answer) && 'IsError' in answer) || !isGood(answer)
  return isError
    ? { type: brisko_response.error, result: global_Error_Fa }
    : { type: brisko_response.success, result: global_insertSuccessfully, value: answer }
}

export const callPostUserInit = (userID: number, application: string) =>
  askCompanion({ application }, { method: 'POST', path: 'users/start', body: { userID } })

/**
 * An empty list is an error here, although the default check would accept it.
 */
export const callGetServices = (briskoToken: string, application: string, studentID: number) =>
  askCompanion(
    { application, briskoToken },
    { path: `services/status/${studentID}` },
    (answer) => Array.isArray(answer) && answer.length > 0,
  )

export const callGetResult = (briskoToken: string, application: string, serviceID: number, resultID: number) =>
  askCompanion({ application, briskoToken }, { path: `services/${serviceID}/result/${resultID}` })
