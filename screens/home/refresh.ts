import { APP_VARIABLE_TYPE_MANAGEMENT, ChannelTopic } from '../../config/constants'
import { settings } from '../../config/settings'
import { pushTopics } from '../../platform/pushTopics'
import { takeToken } from '../../server/deviceToken'
import { callPostUserAppActivity } from '../../server/endpoints/accessToken'
import { callGetAppVariable, callGetUserInfo } from '../../server/endpoints/account'
import { callGetClassCourse, callGetSchoolClass, callGetStudents } from '../../server/endpoints/classes'
import { callGetUserChannels } from '../../server/endpoints/messages'
import { callGetGuides } from '../../server/endpoints/support'
import { HeaderModel, isCheckIsEmptyAppVariableTable } from '../../server/header'
import { currentSession } from '../../server/session'
import { alignHeader } from '../../server/signIn'
import {
  setSettingAddedNewPersonalClass,
  setSettingAddedNewStudent,
  setSettingRefreshDrawerHelp,
} from '../../state/actions'
import { fillValues } from '../../state/selection'
import { credentials, store } from '../../state/store'
import { School } from '../../stores/school'
import { User } from '../../stores/user'
import { global_Error_User } from '../../texts/keys'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'
import { refreshRecords } from '../common/refreshRecords'

// What the home screen fetches in the background. Failures stay silent where nothing is asked of the teacher.

const { dispatch, getState } = store
const userData = () => getState().userData

async function refreshUser() {
  const { userID, token } = userData()
  const { IsError } = await callGetUserInfo(userID, token)
  if (IsError && !User.GetByUserID(userID)) SnackBars.show(snackBarTypes.warning, global_Error_User)
}

function reportActivity() {
  const { userID, token, authenticationResultModel } = userData()
  const accessToken = authenticationResultModel?.accessToken
  if (accessToken) void callPostUserAppActivity(userID, token, accessToken, HeaderModel.getUserAgent())
}

/** Whenever the device comes online with a teacher signed in, and each morning: settings, the teacher, then all records. */
export async function refreshAll() {
  const session = currentSession()
  if (isCheckIsEmptyAppVariableTable()) {
    const { IsError } = await callGetAppVariable(...credentials(), APP_VARIABLE_TYPE_MANAGEMENT)
    if (session.isEnded) return
    if (!IsError) alignHeader()
  }
  if (settings.DEFAULT_LOCALE === 'fa') await refreshUser()
  if (session.isEnded) return
  reportActivity()
  await refreshRecords()
}

async function refreshClasses(userID: number, token: string, semesterID: number) {
  const [classes, courses] = await Promise.all([
    callGetSchoolClass(userID, token, semesterID),
    callGetClassCourse(userID, token, semesterID, ''),
  ])
  if (classes.ok) fillValues(true)
  return classes.ok && courses.ok
}

let isRefreshing = false

/**
 * Fetches what class management has changed, and again what it changes meanwhile. What fails stays marked as changed, for
 * the next time.
 */
export async function refreshOwnClasses() {
  const { data, currentSemesterID } = userData()
  const semesterID = School.GetPublicSchool(School.Get())?.FK_CurrentSemesterID ?? currentSemesterID
  if (isRefreshing || !data?.UserID || !data.Token || !semesterID) return
  isRefreshing = true
  const who = [data.UserID, data.Token, semesterID] as const
  for (let isLatest = false; !isLatest;) {
    const marks = getState().settingData
    const [classesCame, studentsCame] = await Promise.all([
      marks.addedNewPersonalClass && refreshClasses(...who),
      marks.addedNewStudent && callGetStudents(...who).then(({ ok }) => ok),
    ])
    // A further change sets its mark again, which makes a new object even where the mark was set.
    isLatest = getState().settingData === marks
    if (isLatest && classesCame) dispatch(setSettingAddedNewPersonalClass(false))
    if (isLatest && studentsCame) dispatch(setSettingAddedNewStudent(false))
    if (!classesCame && !studentsCame) break
  }
  isRefreshing = false
}

/** The device follows the push topics of the teacher's channels. */
export async function followChannels() {
  const session = currentSession()
  const { userID, token } = userData()
  const { Value = [] } = await callGetUserChannels(userID, token)
  await takeToken() // Topics belong to the device's name, which may still be that of the teacher before.
  for (const { ChannelId, IsDelete } of Value) {
    if (session.isEnded) return // Signing out leaves the topics.
    if (!ChannelId) continue
    const topic = ChannelTopic(ChannelId)
    // Without the push service there are no messages; nothing else depends on it.
    await (IsDelete ? pushTopics.leave(topic) : pushTopics.join(topic)).catch(() => undefined)
  }
}

/** New help texts show in the drawer and on the screens at once. */
export async function refreshGuides() {
  const { ok } = await callGetGuides(...credentials())
  if (ok) dispatch(setSettingRefreshDrawerHelp(Math.random()))
}
