import { isiOS } from './platform'
import { settings } from './settings'

// Hosts

export const hostUrl = settings.API_URL
export const hostUrlHttps = settings.API_HTTPS_URL
export const profile_hostUrl = settings.UPLOAD_URL
export const postFixUrl_getFile = 'GetFile.aspx'
export const upload_hostUrl = profile_hostUrl + postFixUrl_getFile

// Paths of the service's API

export const ApiVersions = { VersionOne: 'v1/', VersionTwo: 'v2/' } as const
export const API_TYPE = { Management: 'Teacher', Parent: 'Parent', Common: 'Common', Sso: 'sso' } as const

type ApiVersion = (typeof ApiVersions)[keyof typeof ApiVersions]
type ApiType = (typeof API_TYPE)[keyof typeof API_TYPE]

/** "Api/Teacher/v1/": ends with a slash, the resource follows directly. */
export const ApiLabel = (version: ApiVersion = ApiVersions.VersionOne) => `Api/Teacher/${version}`

export const constants = {
  /** "Api/Common/v1": ends without a slash, the caller writes "/" and the resource. */
  RestApiPostfixUrl: (kind: ApiType, version = kind === API_TYPE.Sso ? '/v1.0' : '/v1') => `Api/${kind}${version}`,
}

// Who is calling. The platform type counts from 0, the operating system from 1; each is kept where it is sent.

export const APP_VARIABLE_TYPE_MANAGEMENT = 'Teacher'
export const APPTYPE_MANAGEMENT = 2
export const OSTYPE_ANDROID = 1
export const OSTYPE_IOS = 2
export const AppTypeEnum = { Student: 1, Teacher: 2, Panel: 3 } as const
export const OsTypeEnum = { Android: 1, Ios: 2, WebApp: 3 } as const
export const GetTeacherPlatformType = () => (isiOS ? 1 : 0)

// Paging

export const Offset = 0
export const PageSize = 1000
export const PostPageSize = 25
export const small_pageSize = 10
export const PageSize_message = 10
export const NumberOfLastNews = 10

// Synchronisation

/** What the synchronisation screen is opened for: everything, grades for the report card, or attendance. */
export const Type_Sync = { all: 0, workbook: 1, attendance: 2 } as const
export type SyncType = (typeof Type_Sync)[keyof typeof Type_Sync]

// Dates that stand for "from the beginning". The hour 24 makes the first one no time at all: it is only ever compared.

export const DateOfOrigin = '0001-01-01 24:00:00'
export const DateOfOrigin2 = '1900-01-01T00:00:00'

// Files and voice

export const Upload_code_attachment = 84
export const recordSoundName = 'sound.mp3'
export const recordVoiceMimeType = 'audio/mp3'

// Versions and thresholds

export { appBuildNumber, appVersionName } from './version'
export const AppVersionThatMustDeleteBefore = 3.46
export const AppVersionThatFixedUploadBug = 3.8
export const minVersionForFocusInput = 25
export const minVersionForFocusInput2 = 23
export const MUX_NUMBER_SHOW_GUID = 1
export const numberOfClickForWorkingSecretLoginForIos = 2

// Topics, web sections and build flags

export const ChannelTopic = (channelId: number) => `${isiOS ? 'IOS' : 'Android'}TeacherChannel${channelId}`
export const WEB_APP_KEYS = { Record: 'record' } as const
export const isRelease = settings.DEVELOPMENT_BUILD === 0
export const isForAppStore = true
/** Else this is the Veltor edition. */
export const isKelvoraEdition = settings.IS_KELVORA_APP !== 0

// Public credentials, access codes and test servers

export const USERID_PUBLIC = settings.USERID_PUBLIC
export const TOKEN_PUBLIC = settings.TOKEN_PUBLIC
export const isDebugCode = settings.IS_DEBUG_CODE
export const isTestHostUrl = settings.IS_TEST_HOST_URL
export const brisko_application = settings.BRISKO_APPLICATION
export const packageName = settings.PACKAGE_NAME
export const TypesOfTesting = [settings.TEST_SERVER_DEVELOPMENT, settings.TEST_SERVER_STAGING].map((address) => ({
  title: address,
  api: address,
  backgroundColor: '#2a2ba0',
}))

// Addresses and numbers that teachers see

export const USER_USES_COUNT_TO_SHOW_SURVEY = settings.USER_USES_COUNT_TO_SHOW_SURVEY
export const kelvoraPhoneNumber_show = settings.KELVORA_PHONEUMBER_SHOW
export const supportCell = settings.SUPPORT_CELL
export const kelvoraUri = settings.KELVORA_URI
export const kelvoraInstagramUri = settings.KELVORA_INSTAGRAM_URI
export const kelvoraTelegramUri = settings.KELVORA_TELEGRAM_URI
export const kelvoraTelegramSupportUri = settings.KELVORA_TELEGRAM_SUPPORT_URI
export const kelvoraEitaaUri = settings.KELVORA_EITAA_URI
export const kelvoraVideoUri = settings.KELVORA_VIDEO_URI
export const kelvoraOffer = settings.KELVORA_OFFER
export const kelvoraRegisterSchool = settings.KELVORA_REGISTER_SCHOOL
export const teacher_cafeBazar_link = settings.TEACHER_CAFEBAZAR_LINK
export const teacherMarketLink = isiOS ? settings.TEACHER_MARKET_IOS : settings.TEACHER_MARKET_ANDROID
export const briskoHostUrl = settings.BRISKO_HOST_URL
