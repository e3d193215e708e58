import { screensKey } from '../../../config/routes'
import { closeToHome, goBack, navigate } from '../../../navigation/navigation'
import type { SignInParams } from '../../../navigation/params/start'
import type { SessionUser } from '../../../server/endpoints/account'
import { wouldDeleteWork } from '../../../server/signIn'
import { login_deletesOthers } from '../../../texts/keys'
import { signInForm } from '../../common/openSignIn'

/**
 * What follows every accepted sign-in: `begin` starts the session, the forms close, and everything that the teacher works
 * with arrives over the home screen. Where that costs another teacher's unsent work, only a "yes" goes on.
 */
export async function enter(
  user: SessionUser,
  params: SignInParams & { isNewTeacher?: boolean },
  begin: (user: SessionUser) => unknown,
) {
  async function open() {
    await begin(user)
    closeToHome()
    navigate(screensKey.Dialog_sync, { isSync: true, ...params })
  }
  if (!wouldDeleteWork(user)) return open()
  // The code is used up: whoever doesn't go on is back at the first form.
  navigate(signInForm(), { onGoBack: params.onGoBack })
  navigate(screensKey.Dialog_alert, {
    title: login_deletesOthers,
    onPressSubmit() {
      goBack()
      void open()
    },
  })
}
