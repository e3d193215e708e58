import { hostUrlHttps } from '../../config/constants'
import { screensKey } from '../../config/routes'
import { navigate } from '../../navigation/navigation'
import { HeaderModel } from '../../server/header'
import { setSettingIsHttpsUrl } from '../../state/actions'
import { store } from '../../state/store'
import { translator } from '../../texts/translator'
import { processFlags } from '../../utils/processFlags'

/** From the demo school to the start of the real application, where one can sign in. */
export function leaveDemo() {
  HeaderModel.setHeader()
  HeaderModel.setHostUrl(hostUrlHttps)
  store.dispatch(setSettingIsHttpsUrl(true))
  processFlags.isEnglishSchoolForIOS = false
  translator.locale = 'fa'
  navigate(screensKey.Splash, { isFromSecretLogin: true, refresh: Math.random() })
}
