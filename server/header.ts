import { colors } from '../config/colors'
import {
  appBuildNumber,
  appVersionName,
  GetTeacherPlatformType,
  hostUrlHttps,
  isDebugCode,
  isRelease,
  isTestHostUrl,
  packageName,
  postFixUrl_getFile,
  profile_hostUrl,
  TOKEN_PUBLIC,
  USERID_PUBLIC,
  type TypesOfTesting,
} from '../config/constants'
import { settings } from '../config/settings'
import { AppVariable } from '../stores/appVariable'
import { inAddress } from '../utils/inAddress'
import { secureAddress } from '../utils/secureAddress'

type TestHost = (typeof TypesOfTesting)[number]

/** What every request to the service carries. `key` is the session token. */
interface RequestHeader {
  userID: string
  key: string
  appVersion: number
  isDebugMode: boolean
  Package: string
  platformType: number
}

interface State {
  header?: RequestHeader
  hostUrl?: string
  hostFileUrl?: string
  currentUrl?: string
  isLoginCellphone?: boolean
  localeList?: string
  isDebugMode: boolean
  typeOfTesting?: TestHost
  secretCodeColor?: string
  userAgent?: string
  pressedUrlCopy: boolean
  refreshDashboard?: () => void
}

/** Kept for the life of the process; what is missing is worked out when somebody asks for it. */
const state: State = { isDebugMode: false, pressedUrlCopy: false }

/** The address in small letters and with https; nothing without an address. */
export const getUrlWithHttpsOrHttp = (address?: string) => address && secureAddress(address.toLowerCase())

const isCellphone = (loginType?: string) => loginType?.toLowerCase() === 'cellphone'

/** The request header, the hosts and the hidden modes: one set of values for the whole process. */
export const HeaderModel = {
  /** Without ids the header is that of somebody who isn't signed in. */
  setHeader(userID: number | string = USERID_PUBLIC, token: string = TOKEN_PUBLIC) {
    state.header = {
      userID: String(userID),
      key: token,
      appVersion: appBuildNumber,
      isDebugMode: !isRelease || state.isDebugMode,
      Package: packageName,
      platformType: GetTeacherPlatformType(),
    }
  },
  getHeader(): RequestHeader {
    if (!state.header?.userID || !state.header.key) HeaderModel.setHeader()
    return state.header as RequestHeader
  },

  /** Without an address: the service's stored host, else that of the build. */
  setHostUrl(address?: string) {
    state.hostUrl = secureAddress(address || getUrlWithHttpsOrHttp(AppVariable.GetHostUrl()) || hostUrlHttps)
  },
  getHostUrl(): string {
    if (!state.hostUrl) HeaderModel.setHostUrl()
    return state.hostUrl ?? ''
  },
  setFileHostUrl(address?: string) {
    state.hostFileUrl = secureAddress(address || AppVariable.GetHostFileUrl() || profile_hostUrl) + postFixUrl_getFile
  },
  getFileHostUrl(): string {
    if (!state.hostFileUrl) HeaderModel.setFileHostUrl()
    return state.hostFileUrl ?? ''
  },
  /** The host of the latest request, for the debug banner. */
  setCurrentUrl: (address?: string) => void (state.currentUrl = address),
  getCurrentUrl: () => state.currentUrl,

  /** True: sign-in by mobile number; else by e-mail. A build made for mobile numbers stays with them. */
  setIsLoginCellphone(value = false) {
    state.isLoginCellphone = value || isCellphone(AppVariable.GetLoginType()) || settings.LOGIN_BY_CELLPHONE !== 0
  },
  getIsLoginCellphone(): boolean {
    if (state.isLoginCellphone === undefined) HeaderModel.setIsLoginCellphone()
    return state.isLoginCellphone === true
  },
  setLocaleList: (list?: string) => void (state.localeList = list),
  /** The offered languages as the service sends them: JSON text. */
  getLocaleList: () => state.localeList,

  setIsDebugMode: (flag = false) => void (state.isDebugMode = flag),
  getIsDebugMode: () => state.isDebugMode,
  /** The test server in use; `setConfig` without one leaves it. */
  setConfig: (testHost?: TestHost) => void (state.typeOfTesting = testHost),
  setTypeOfTesting: (testHost?: TestHost) => void (state.typeOfTesting = testHost),
  getTypeOfTesting: () => state.typeOfTesting,
  setSecretCodeColor: (color: string = colors.button_green) => void (state.secretCodeColor = color),
  getSecretCodeColor: () => state.secretCodeColor,

  isSecretCodeForDebugMode: (typed: string) => isDebugCode !== '' && typed === isDebugCode,
  isSecretCodeForTestHostUrl: (typed: string) => isTestHostUrl !== '' && typed === isTestHostUrl,
  /** A typed access code switches its hidden mode on or off; `done` hears the new state. Any other text does nothing. */
  setConfigSecretCode(typed: string, done: (isDebugMode: boolean) => void = () => {}, testHost?: TestHost) {
    const forTestHost = HeaderModel.isSecretCodeForTestHostUrl(typed)
    if (!forTestHost && !HeaderModel.isSecretCodeForDebugMode(typed)) return
    if (state.isDebugMode) {
      HeaderModel.setConfig()
    } else if (forTestHost) {
      HeaderModel.setSecretCodeColor(testHost?.backgroundColor ?? colors.text_Blue)
      HeaderModel.setConfig(testHost)
    } else {
      HeaderModel.setSecretCodeColor(colors.text_green)
    }
    ConfigVariableInfo()
    state.isDebugMode = !state.isDebugMode
    done(state.isDebugMode)
  },

  /** The device's own text, made fit for addresses, with the application's version and platform behind it. */
  setUserAgent(deviceText: string) {
    const device = inAddress(deviceText.replace(/[,;/\s]/g, '_'))
    state.userAgent = `${device}_appv_${appVersionName}_platformapp_teacher_pt=${GetTeacherPlatformType()}`
  },
  getUserAgent: () => state.userAgent,

  setPressedUrlCopy: (flag = false) => void (state.pressedUrlCopy = flag),
  getPressedUrlCopy: () => state.pressedUrlCopy,
  setRefreshDashboard: (refresh?: () => void) => void (state.refreshDashboard = refresh),
  getRefreshDashboard: () => state.refreshDashboard,
}

/** Puts the service's stored settings into force; true when they name the offered languages. */
export function ConfigVariableInfo(): boolean {
  const { GetByKey } = AppVariable
  if (GetByKey('Environment.HostUrl')) HeaderModel.setHostUrl(getUrlWithHttpsOrHttp(AppVariable.GetHostUrl()))
  else if (state.typeOfTesting?.api) HeaderModel.setHostUrl(getUrlWithHttpsOrHttp(state.typeOfTesting.api))
  if (GetByKey('Environment.HostFileUrl')) HeaderModel.setFileHostUrl(AppVariable.GetHostFileUrl())
  if (GetByKey('Environment.LoginType')) HeaderModel.setIsLoginCellphone(isCellphone(AppVariable.GetLoginType()))
  if (!GetByKey('Environment.LocaleList')) return false
  HeaderModel.setLocaleList(AppVariable.GetLocaleList())
  return true
}

/** At the start of the process: requests go out with the stored ids from the first one on. */
export function Api_checkUserIdTokenIsHttpsUrlForGlobalValues(userID: number, token: string) {
  const header = HeaderModel.getHeader()
  if (header.userID !== String(userID) || header.key !== token) HeaderModel.setHeader(userID, token)
}

/** True when the service's settings must be fetched again: its host isn't stored, or another one is in use. */
export const isCheckIsEmptyAppVariableTable = () =>
  getUrlWithHttpsOrHttp(AppVariable.GetHostUrl()) !== getUrlWithHttpsOrHttp(HeaderModel.getHostUrl())
