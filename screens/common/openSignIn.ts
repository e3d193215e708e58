import { APP_VARIABLE_TYPE_MANAGEMENT, TOKEN_PUBLIC, USERID_PUBLIC } from '../../config/constants'
import { screensKey } from '../../config/routes'
import { closeToHome, navigate, navigationRef } from '../../navigation/navigation'
import { getConnectivity } from '../../platform/connectivity'
import { restart } from '../../platform/restart'
import { callGetAppVariable } from '../../server/endpoints/account'
import { ConfigVariableInfo, HeaderModel } from '../../server/header'
import { signOut } from '../../server/signOut'
import { isTokenBack } from '../../state/store'
import { AppVariable } from '../../stores/appVariable'
import { global_getErrorData } from '../../texts/keys'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'

/** The service works with mobile numbers or with e-mail addresses. */
export const signInForm = () => (HeaderModel.getIsLoginCellphone() ? screensKey.LoginForm : screensKey.LoginEmailForm)

/** False: they didn't come, or nobody waits for them any more. */
async function fetchSettings() {
  const start = navigationRef.getCurrentRoute()?.key
  const { IsError } = await callGetAppVariable(USERID_PUBLIC, TOKEN_PUBLIC, APP_VARIABLE_TYPE_MANAGEMENT)
  if (!IsError) ConfigVariableInfo()
  if (navigationRef.getCurrentRoute()?.key !== start) return false
  // Some builds know by themselves that it is the mobile number.
  if (!IsError || HeaderModel.getIsLoginCellphone()) return true
  const { isConnected } = await getConnectivity()
  SnackBars.show(isConnected ? snackBarTypes.error : snackBarTypes.noInternet, global_getErrorData)
  return false
}

/** The way into an account. The service's settings name the form: where the first start didn't get them, they come now. */
export async function openSignIn(onGoBack?: () => void) {
  if (AppVariable.HasCome() || (await fetchSettings())) navigate(signInForm(), { onGoBack })
}

/** After the service has ended the session: what waits on this device stays for the same teacher. */
export async function signInAgain() {
  const { isConnected } = await getConnectivity()
  if (!isConnected) return SnackBars.show(snackBarTypes.noInternet)
  if (isTokenBack()) return restart()
  signOut()
  closeToHome()
  await openSignIn(HeaderModel.getRefreshDashboard())
}
