import { ChannelTopic } from '../config/constants'
import { db } from '../database/db'
import { writtenTables } from '../database/tables'
import { pushTopics } from '../platform/pushTopics'
import { setSettingHadTeacher, setSettingTestHostUrlIndex, setTokenIsSent, setUserDataClear } from '../state/actions'
import { hasTypedExamGrades, keepExamIDs } from '../state/examGrades'
import { hasTypedGrades } from '../state/gradeList'
import { store } from '../state/store'
import { hasDrafts, keepDraftNames } from '../state/useDraft'
import { AppVariable } from '../stores/appVariable'
import { UserChannel } from '../stores/userChannel'
import { SnackBars } from '../utils/snackBars'
import { takeToken } from './deviceToken'
import { callDeleteFcmToken } from './endpoints/account'
import { HeaderModel } from './header'
import { hasUnsentMessages } from './messenger/unsent'
import { forgetTeacher } from './owner'
import { currentSession, startNewSession } from './session'

/** Something that this device has written hasn't reached the service: signing out would lose it. */
export const hasUnsent = () => writtenTables.some((name) => db.notSynced(name).length > 0)

/** There is anything at all that only this device has: also typed grades, half-written words and unsent messages. */
export const hasWork = () =>
  hasUnsent() || hasTypedGrades() || hasTypedExamGrades() || hasDrafts() || hasUnsentMessages()

/**
 * The one way out of an account; nothing of it stays behind. A session that the service has rejected keeps unsent records,
 * unsent messages and whatever was typed: the teacher hasn't agreed to lose them, and finds them again after the next sign-in.
 */
export function signOut() {
  const { isRejected } = currentSession()
  const { fcmToken, userID, token, data } = store.getState().userData
  for (const { ChannelId } of UserChannel.GetChannels()) {
    // Without a connection the topic stays; the next session's channels decide anew.
    pushTopics.leave(ChannelTopic(ChannelId)).catch(() => undefined)
  }
  // Leaves under the old ids; nobody waits for the answer.
  if (fcmToken) void callDeleteFcmToken(userID, token, fcmToken)
  startNewSession()
  SnackBars.dismiss() // An announcement stays until it is closed.

  store.dispatch(setUserDataClear())
  store.dispatch(setSettingTestHostUrlIndex())
  store.dispatch(setSettingHadTeacher(true))
  store.dispatch(setTokenIsSent(false))
  if (isRejected && hasWork()) {
    keepExamIDs()
    keepDraftNames()
    db.DeleteAllTable()
  } else forgetTeacher()
  HeaderModel.setHeader()
  if (data?.CurrentHostUrl && !HeaderModel.getIsDebugMode()) {
    // The next account is looked for where all are known, and not on this one's own host.
    AppVariable.DeleteTable()
    HeaderModel.setHostUrl()
    HeaderModel.setFileHostUrl()
  }
  void takeToken()
}
