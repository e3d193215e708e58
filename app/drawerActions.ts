import {
  APP_VARIABLE_TYPE_MANAGEMENT,
  hostUrlHttps,
  isDebugCode,
  isTestHostUrl,
  kelvoraInstagramUri,
  TOKEN_PUBLIC,
  USERID_PUBLIC,
} from '../config/constants'
import { screensKey } from '../config/routes'
import { goBack, navigate } from '../navigation/navigation'
import { getConnectivity } from '../platform/connectivity'
import { askAboutGrades } from '../screens/common/typedGrades'
import { openSignIn } from '../screens/common/openSignIn'
import { outdateBaseData } from '../server/baseData'
import { callGetAppVariable } from '../server/endpoints/account'
import { HeaderModel } from '../server/header'
import { addresseesWaiting } from '../server/messenger/unsent'
import { currentSession } from '../server/session'
import { hasUnsent, signOut } from '../server/signOut'
import { setSettingRefreshDrawerHelp } from '../state/actions'
import { typedExams } from '../state/examGrades'
import { store } from '../state/store'
import { hasDrafts } from '../state/useDraft'
import { Guide } from '../stores/guide'
import type { TextKey } from '../texts/fa'
import {
  drawer_error_opening,
  DrawerMenu_Exit,
  DrawerMenu_exitDeletes,
  DrawerMenu_followUsInInstagram,
  DrawerMenu_helps_returned,
  global_Error,
  global_exit_ask,
  message_unsentMessages,
  sending_data,
  sending_notSync,
} from '../texts/keys'
import { t } from '../texts/translator'
import { openLink } from '../utils/links'
import { SnackBars, snackBarTypes } from '../utils/snackBars'

/** Says so where there is no connection. */
async function isOnline() {
  const { isConnected } = await getConnectivity()
  if (!isConnected) SnackBars.show(snackBarTypes.noInternet)
  return isConnected
}

/** Fetches everything anew. */
export async function downloadAgain() {
  if (!(await isOnline())) return
  outdateBaseData()
  navigate(screensKey.Dialog_sync, { isComeFromDrawer: true, onGoBack: HeaderModel.getRefreshDashboard() })
}

export function bringBackGuides() {
  Guide.ReopenAll()
  store.dispatch(setSettingRefreshDrawerHelp(Math.random()))
  SnackBars.show(snackBarTypes.success, DrawerMenu_helps_returned)
}

export async function openInstagram() {
  navigate(screensKey.ShowWebView, { url: kelvoraInstagramUri, title: DrawerMenu_followUsInInstagram })
  if (!(await openLink(kelvoraInstagramUri))) SnackBars.show(snackBarTypes.error, drawer_error_opening)
}

// Leaving the account

const goToSignIn = () => void openSignIn(HeaderModel.getRefreshDashboard())

/** A test server has brought settings of its own; the next teacher needs those of the real one. */
async function fetchRealSettings() {
  const host = HeaderModel.getHostUrl()
  const { userID, key } = HeaderModel.getHeader()
  HeaderModel.setHostUrl(hostUrlHttps)
  const answer = callGetAppVariable(USERID_PUBLIC, TOKEN_PUBLIC, APP_VARIABLE_TYPE_MANAGEMENT)
  // The request has left: whatever else goes out meanwhile belongs to the teacher's own server.
  HeaderModel.setHostUrl(host)
  HeaderModel.setHeader(userID, key)
  return !(await answer).IsError
}

async function leave() {
  if (!(await isOnline())) return
  if (!HeaderModel.getIsDebugMode()) {
    signOut()
    goToSignIn()
  } else if (await fetchRealSettings()) {
    signOut()
    HeaderModel.setConfigSecretCode(isTestHostUrl || isDebugCode, goToSignIn) // Either code ends the hidden modes.
  } else {
    SnackBars.show(snackBarTypes.error, global_Error)
  }
}

/** Messages are sent in their chats, and not by the synchronisation: here the teacher hears to whom they go. */
function unsentMessages() {
  const names = addresseesWaiting().map(({ Name = '' }) => Name)
  return names.length > 0 ? `${t(message_unsentMessages)}: ${names.join('، ')}` : undefined
}

/**
 * Asks first. What was typed can be stored, and what hasn't been sent can be sent instead; only who says so loses it. After
 * a rejected session nothing can be sent, and nothing is lost: it waits for the same teacher.
 */
export async function exit() {
  if (!(await isOnline())) return
  const { isRejected } = currentSession()
  if (!isRejected && askAboutGrades()) return
  // They are submitted in their sheets; here the teacher hears which ones.
  const waiting = isRejected ? [] : [typedExams(), unsentMessages()].filter(Boolean)
  const isKept = isRejected || !(hasUnsent() || hasDrafts() || waiting.length > 0)
  const titleOf = (question: TextKey) =>
    [...waiting, !isKept && t(DrawerMenu_exitDeletes), t(question)].filter(Boolean).join('\n')
  if (isRejected || !hasUnsent()) {
    navigate(screensKey.Dialog_alert, {
      isTranslate: false,
      title: titleOf(global_exit_ask),
      onPressSubmit: () => void leave(),
    })
    return
  }
  navigate(screensKey.Dialog_alert, {
    isTranslate: false,
    title: titleOf(sending_notSync),
    okButtonTitle: sending_data,
    closeButtonTitle: DrawerMenu_Exit,
    onPressSubmit: () => navigate(screensKey.Sync, { onGoBack: HeaderModel.getRefreshDashboard() }),
    onPressBack() {
      goBack()
      void leave()
    },
  })
}
