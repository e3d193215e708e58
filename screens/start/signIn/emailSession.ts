import { APP_VARIABLE_TYPE_MANAGEMENT } from '../../../config/constants'
import { keyValueStore } from '../../../platform/keyValueStore'
import { callGetAppVariable, type SessionUser } from '../../../server/endpoints/account'
import { HeaderModel } from '../../../server/header'
import { beginSession, keepTeacher } from '../../../server/signIn'
import { setLocale, setSettingRefreshDrawerHelp } from '../../../state/actions'
import { store } from '../../../state/store'
import { translator } from '../../../texts/translator'

/**
 * An account may live on hosts of its own; in the hidden modes the chosen ones stay. The next start finds them in the
 * settings that come from there.
 */
function takeOverHosts({ UserID, Token, CurrentHostUrl, CurrentHostFileUrl }: SessionUser) {
  if (HeaderModel.getIsDebugMode() || !CurrentHostUrl || !CurrentHostFileUrl) return
  HeaderModel.setHostUrl(CurrentHostUrl)
  HeaderModel.setFileHostUrl(CurrentHostFileUrl)
  void callGetAppVariable(UserID, Token, APP_VARIABLE_TYPE_MANAGEMENT)
}

/** An account may name its language, which counts until the next start. */
function takeOverLanguage({ DefaultLocale }: SessionUser) {
  if (!DefaultLocale) return false
  const language = DefaultLocale.toLowerCase()
  translator.locale = language
  keyValueStore.set('locale', language)
  store.dispatch(setLocale(language))
  store.dispatch(setSettingRefreshDrawerHelp(Math.random()))
  return true
}

/** What follows every sign-in by e-mail. True: the account has named its language. */
export async function startEmailSession(user: SessionUser) {
  beginSession(user)
  // Storing keeps the device busy for a moment: the request that has just begun leaves first.
  await new Promise((resolve) => setTimeout(resolve, 10))
  keepTeacher(user)
  takeOverHosts(user)
  return takeOverLanguage(user)
}
