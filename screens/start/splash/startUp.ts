import {
  APP_VARIABLE_TYPE_MANAGEMENT,
  appBuildNumber,
  appVersionName,
  APPTYPE_MANAGEMENT,
  isForAppStore,
  isKelvoraEdition,
  isRelease,
  isTestHostUrl,
  OSTYPE_ANDROID,
  OSTYPE_IOS,
  teacherMarketLink,
  TypesOfTesting,
  USER_USES_COUNT_TO_SHOW_SURVEY,
} from '../../../config/constants'
import { isAndroid, isBrowser, isiOS } from '../../../config/platform'
import { screensKey } from '../../../config/routes'
import { settings } from '../../../config/settings'
import { navigate } from '../../../navigation/navigation'
import { keyValueStore } from '../../../platform/keyValueStore'
import { restart } from '../../../platform/restart'
import { callGetAppUpdate, callGetAppVariable, type AppUpdate } from '../../../server/endpoints/account'
import { isRejection } from '../../../server/envelope'
import { ConfigVariableInfo, HeaderModel, isCheckIsEmptyAppVariableTable } from '../../../server/header'
import { alignHeader } from '../../../server/signIn'
import { signOut } from '../../../server/signOut'
import {
  setAppVersion,
  setSettingDisplayPresentation,
  setSettingRefreshDrawerHelp,
  setSettingSplashLoadFinish,
} from '../../../state/actions'
import { credentials, isSignedIn, isTokenBack, store } from '../../../state/store'
import { AppVariable } from '../../../stores/appVariable'
import { dropOutdatedRecords } from '../../../stores/upgrade'
import { global_getErrorData, global_NoInternet, global_timeOutError } from '../../../texts/keys'
import { translator } from '../../../texts/translator'
import { openLink } from '../../../utils/links'
import { processFlags } from '../../../utils/processFlags'
import { SnackBars, snackBarTypes } from '../../../utils/snackBars'
import { versionStep } from './versionStep'

const { dispatch } = store
const userData = () => store.getState().userData

const pause = (time: number) => new Promise<undefined>((resolve) => setTimeout(resolve, time))

/**
 * So long the start waits for the service. With the pauses around it, the first screen stays for ten seconds at most, and for
 * three where a teacher is signed in, who has everything on the device, and perhaps a class waiting.
 */
const patience = () => (isSignedIn() ? 1900 : 8900)

/** The service's stored settings come into force; offered languages show in the drawer. */
function configVariable() {
  if (ConfigVariableInfo()) setTimeout(() => dispatch(setSettingRefreshDrawerHelp(Math.random())), 10)
}

/** The flag of this run comes first: the root looks at it when the stored one changes. */
function finish() {
  processFlags.splashLoadFinish = true
  dispatch(setSettingSplashLoadFinish(true))
}

function goToNextPage() {
  if (isiOS && processFlags.isEnglishSchoolForIOS) return navigate(screensKey.NewsPage)
  if (!isSignedIn()) dispatch(setSettingDisplayPresentation(true))
  finish()
}

function checkAppVersion() {
  alignHeader()
  const step = versionStep(appVersionName, userData().appVersion, isSignedIn())
  if (step === 'download') {
    if (isRelease) dropOutdatedRecords()
    processFlags.callSyncDataFromSplash = true
  }
  if (step !== 'same') dispatch(setAppVersion(appVersionName))
  if (step === 'download') finish()
  else goToNextPage()
}

/** Offered once, at a set number of uses. */
const isShowSurveyDialog = () =>
  isAndroid && isKelvoraEdition && isSignedIn() && userData().userUsesAppCount === USER_USES_COUNT_TO_SHOW_SURVEY

const openUpdate = (update: AppUpdate, isEmergency: boolean) =>
  navigate(screensKey.AppUpdateLightBox, {
    isEmergency,
    onPressBack: checkAppVersion,
    onPressSubmit: () => install(update),
  })

/** The newest version for which this browser has loaded the page anew. */
const triedVersion = 'update.tried'

/** A browser gets the newest page by itself; where that is too old as well, asking again wouldn't help. */
const isTried = ({ VersionNumber }: AppUpdate) => isBrowser && keyValueStore.get(triedVersion) === String(VersionNumber)

async function install({ VersionNumber, IsDirectLink, LinkDownload }: AppUpdate) {
  if (!isBrowser) return openLink(IsDirectLink && LinkDownload ? LinkDownload : teacherMarketLink)
  keyValueStore.set(triedVersion, String(VersionNumber))
  restart()
  return true
}

/**
 * The steps from the first screen to the next one: settings of the service, updates, upgrades. They run again whenever
 * the application comes back while the first screen still shows. `isConnected` is asked at each step that needs it.
 */
export function createStartUp(isConnected: () => boolean) {
  let isLeft = false
  /** The settings didn't come in time: this screen asks for nothing that can wait. */
  let isTimeout = false

  async function callGetAppVariableApi() {
    if (!isConnected()) {
      if (!AppVariable.GetHostUrl()) SnackBars.show(snackBarTypes.error, global_NoInternet)
      return
    }
    const answer = await callGetAppVariable(...credentials(), APP_VARIABLE_TYPE_MANAGEMENT)
    if (!answer.IsError) return configVariable() // Also when the first screen couldn't wait for it.
    if (answer.IsTimeout) {
      isTimeout = true
      return SnackBars.show(snackBarTypes.warning, global_timeOutError)
    }
    if (isLeft) return
    if (isRejection(answer)) {
      if (isTokenBack()) restart()
      else signOut()
    } else if (isCheckIsEmptyAppVariableTable()) {
      SnackBars.show(snackBarTypes.warning, global_getErrorData)
    }
  }

  /** The newest version, if it is newer than this one. */
  async function callGetAppUpdateApi() {
    if (isTimeout || !isConnected()) return undefined
    const system = isiOS ? OSTYPE_IOS : OSTYPE_ANDROID
    const { IsError, Value } = await callGetAppUpdate(...credentials(), APPTYPE_MANAGEMENT, system)
    if (IsError || !Value || isTried(Value)) return undefined
    const isEmergency = (Value.MinimumVersion ?? 0) > appBuildNumber
    return isEmergency || (Value.VersionNumber ?? 0) > appBuildNumber ? { Value, isEmergency } : undefined
  }

  async function askService() {
    await pause(100)
    const [update] = await Promise.all([callGetAppUpdateApi(), callGetAppVariableApi()])
    return update
  }

  async function handleAppState() {
    alignHeader()
    configVariable()
    const update = await Promise.race([askService(), pause(patience())])
    const isOffered = update && isAndroid
    await pause(isOffered ? 500 : 1000)
    if (isLeft) return
    if (isOffered) openUpdate(update.Value, update.isEmergency)
    else if (isShowSurveyDialog()) navigate(screensKey.SurveyLightBox, { onPressBack: goToNextPage })
    else checkAppVersion()
  }

  /** Decides between the usual start and the demo school of the iOS store build; a test server is entered once. */
  function getInfo({ isFirst, isFromSecretLogin = false }: { isFirst: boolean; isFromSecretLogin?: boolean }) {
    const { testHostUrlIndex, hadTeacher } = store.getState().settingData
    const isDemo = isiOS && isKelvoraEdition && isForAppStore && !isSignedIn() && !hadTeacher && !isFromSecretLogin
    processFlags.isEnglishSchoolForIOS = isDemo
    translator.locale = isDemo ? 'en' : settings.DEFAULT_LOCALE

    const testHost = testHostUrlIndex === undefined ? undefined : TypesOfTesting[testHostUrlIndex]
    const run = () => void handleAppState()
    if (isFirst && !isDemo && testHost && isTestHostUrl) HeaderModel.setConfigSecretCode(isTestHostUrl, run, testHost)
    else run()
  }

  return {
    getInfo,
    handleAppState: () => void handleAppState(),
    /** The screen has gone; a run that still waits for the service must not decide anything any more. */
    leave: () => void (isLeft = true),
  }
}
