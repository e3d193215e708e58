import { screensKey } from '../../../config/routes'
import { closeToHome, navigate } from '../../../navigation/navigation'
import type { SyncLightBoxParams } from '../../../navigation/params/sync'

/** What follows every sign-in: the forms close, and everything that the teacher works with arrives over the home screen. */
export function openFirstDownload(params: Pick<SyncLightBoxParams, 'onGoBack' | 'isNewTeacher'>) {
  closeToHome()
  navigate(screensKey.Dialog_sync, { isSync: true, ...params })
}
