/*
 * Fetches the tokens for the web sections and reports the installed build, both through
 * `askCoreService`. The host is looked up in `AppVariable` at each call, so changed settings count
 * from the next request on. The token request reduces its answer to a `type` with either `result`
 * or `message`, while the report returns the answer of `askCoreService` untouched.
 */
import { API_TYPE, appBuildNumber, AppTypeEnum, constants, OsTypeEnum } from '../../config/constants'
import { isiOS } from '../../config/platform'
import type { AuthenticationRequest } from '../../database/tables/authentication'
import { AppVariable } from '../../stores/appVariable'
import { anything, record, text } from '../../utils/reading'
import { askCoreService } from '../coreService'

export const sso_response = { success: 'ssoSuccess', error: 'ssoError' } as const

/**
 * Takes the id as text or as a number and leaves it as it came: 7 stays 7 and '7' stays '7'.
 * Anything else, null included, becomes undefined.
 */
const endpointId = (value: unknown) => (typeof value === 'string' || typeof value === 'number' ? value : undefined)
const accessTokens = record({ accessToken: text, refreshToken: text, endpointId, callBackUrl: text })

/** Asks the single-sign-on service for the token that opens the web sections; `result` is kept in the state. */
export async function callGetAccessToken(userID: number, token: string, request: AuthenticationRequest) {
  const answer = await askCoreService(
    {
      userID,
      token,
      host: AppVariable.GetHostSsoUrl(),
      method: 'POST',
      path: `${constants.RestApiPostfixUrl(API_TYPE.Sso)}/Authentication/GetToken`,
      body: request,
    },
    accessTokens,
  )
  // A successful answer without data counts as an error too, so `ssoSuccess` never comes without a
  // `result`.
  return answer.isSuccess && answer.data
    ? { type: sso_response.success, result: answer.data }
    : { type: sso_response.error, message: answer.message }
}

/** Reports which version runs on which device. Nobody waits for the answer. */
export const callPostUserAppActivity = (userID: number, token: string, accessToken: string, jsonOtherData?: string) =>
  askCoreService(
    {
      userID,
      token,
      accessToken,
      host: AppVariable.GetHostCoreUrl(),
      method: 'POST',
      path: 'api/common/v1/UserAppActivity/InsertOrUpdate',
      body: {
        fK_UserId: userID,
        typeOs: isiOS ? OsTypeEnum.Ios : OsTypeEnum.Android,
        typeApp: AppTypeEnum.Teacher,
        appInstalledVersion: appBuildNumber,
        jsonOtherData,
      },
    },
    anything,
  )
