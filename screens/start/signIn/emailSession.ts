import { loginStep, setLocale, setLoginStep, setSettingRefreshDrawerHelp } from '../../../app/state/actions'
import { store } from '../../../app/state/store'
import { keyValueStore } from '../../../platform/keyValueStore'
import { HeaderModel } from '../../../server/header'
import { beginSession, keepTeacher, type SignedIn } from '../../../server/signIn'
import { translator } from '../../../texts/translator'

/** An account may live on hosts of its own; in the hidden modes the chosen ones stay. */
function takeOverHosts({ CurrentHostUrl, CurrentHostFileUrl }: SignedIn) {
  if (HeaderModel.getIsDebugMode() || !CurrentHostUrl || !CurrentHostFileUrl) return
  HeaderModel.setHostUrl(CurrentHostUrl)
  HeaderModel.setFileHostUrl(CurrentHostFileUrl)
}

/** An account may name its language, which counts until the next start. */
function takeOverLanguage({ DefaultLocale }: SignedIn) {
  if (!DefaultLocale) return false
  const language = DefaultLocale.toLowerCase()
  translator.locale = language
  keyValueStore.set('locale', language)
  store.dispatch(setLocale(language))
  store.dispatch(setSettingRefreshDrawerHelp(Math.random()))
  return true
}

/** What follows every sign-in by e-mail; `done` then opens the next screen and hears whether the account named a language. */
export function startEmailSession(user: SignedIn, done: (hasLanguage: boolean) => void) {
  beginSession(user)
  // Storing keeps the device busy for a moment: the request that has just begun leaves first.
  setTimeout(() => {
    keepTeacher(user)
    store.dispatch(setLoginStep(loginStep.LoginConfirmSuccess))
    takeOverHosts(user)
    done(takeOverLanguage(user))
  }, 10)
}
