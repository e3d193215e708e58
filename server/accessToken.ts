import { GetTeacherPlatformType } from '../config/constants'
import { Authentication, GetEndpointID } from '../database/tables/authentication'
import { getConnectivity } from '../platform/connectivity'
import { deviceFacts } from '../platform/deviceFacts'
import { setAuthenticationResultModel } from '../state/actions'
import { store } from '../state/store'
import { global_error_accessToken } from '../texts/keys'
import { SnackBars, snackBarTypes } from '../utils/snackBars'
import { callGetAccessToken } from './endpoints/accessToken'
import { HeaderModel } from './header'
import { currentSession, type Session } from './session'

let running: { readonly session: Session; readonly ended: Promise<void> } | undefined

/** True while the token is on its way. */
export const isFetchingAccessToken = () => running !== undefined && !running.session.isEnded

/**
 * Fetches the token that the web sections and the end of attendance need, into the application's state, and tells the
 * teacher when that fails. Whoever asks while it is on its way waits for the same answer.
 */
export function fetchAccessToken(): Promise<void> {
  if (running && isFetchingAccessToken()) return running.ended
  const session = currentSession()
  const ended = ask(session).finally(() => {
    if (running?.session === session) running = undefined
  })
  running = { session, ended }
  return ended
}

async function ask(session: Session) {
  const { isConnected } = await getConnectivity()
  if (!isConnected) return SnackBars.show(snackBarTypes.noInternet)

  const serialNumber = await deviceFacts.serialNumber()
  const { userID, token, currentSchool, currentSemesterID, authenticationResultModel } = store.getState().userData
  const request = Authentication({
    schoolId: currentSchool?.SchoolID,
    semesterId: currentSemesterID,
    userEndpointId: GetEndpointID(authenticationResultModel),
    deviceInfo: HeaderModel.getUserAgent(),
    serialNumber,
    platformType: GetTeacherPlatformType(),
    key: token,
    userId: userID,
  })
  const { result } = await callGetAccessToken(userID, token, request)
  if (session.isEnded) return
  if (result) store.dispatch(setAuthenticationResultModel(result))
  else SnackBars.show(snackBarTypes.error, global_error_accessToken)
}
