import { ApiLabel, API_TYPE, ApiVersions, constants, packageName } from '../../config/constants'
import { userType } from '../../database/tables/user'
import { AppVariable } from '../../stores/appVariable'
import { User } from '../../stores/user'
import { anything, flag, number, record, text } from '../../utils/reading'
import { storedAnswer } from '../records'
import { passThrough, type Call } from '../wrappers'

const authentications = `${ApiLabel(ApiVersions.VersionTwo)}UserAuthentications/`
const userTokens = `${constants.RestApiPostfixUrl(API_TYPE.Common)}/UserTokens`

/** A mobile number that the service has no account for yet. */
export const CODE_NO_ACCOUNT = 10

/** The ids that count until the confirmation code is accepted. */
const pendingIds = record({ UserID: number, Token: text, Cellphone: text }, 'UserID', 'Token')

/** A user as sign-in and registration answer with it; the ids are the new session's. */
const sessionUser = record(
  {
    UserID: number,
    Token: text,
    FirstName: text,
    LastName: text,
    Cellphone: text,
    ImageUrl: text,
    CurrentHostUrl: text,
    CurrentHostFileUrl: text,
    DefaultLocale: text,
  },
  'UserID',
  'Token',
)
export type SessionUser = NonNullable<ReturnType<typeof sessionUser>>

// Sign-in by mobile number

export const callLogin = (userID: number, token: string, cellphone: string) =>
  passThrough({ userID, token, path: `${authentications}Login`, query: { cellphone } }, pendingIds)

/** Answers with `CODE_NO_ACCOUNT` instead of a user when the number has to be registered first. */
export const callLoginCode = (userID: number, token: string, cellphone: string, smsCode: string) =>
  passThrough({ userID, token, path: `${authentications}CheckToken`, query: { cellphone, smsCode } }, sessionUser)

export const callResetToken = (userID: number, token: string, cellphone: string) =>
  passThrough({ userID, token, path: `${authentications}ResendToken`, query: { cellphone } }, pendingIds)

export const callGetRequestVoiceCode = (userID: number, token: string, cellphone: string) =>
  passThrough({ userID, token, path: `${authentications}RequestVoiceCode`, query: { cellphone } }, anything)

/** `Type` of somebody who registers as a teacher. */
export const TEACHER_USER_TYPE = userType.Teacher

interface NewUser {
  FirstName?: string
  LastName?: string
  Cellphone?: string
  Type: typeof TEACHER_USER_TYPE
}

export const callUserRegister = (userID: number, token: string, body: NewUser) =>
  passThrough({ userID, token, method: 'POST', path: `${authentications}UserRegister`, body }, sessionUser)

// Sign-in by e-mail

export const callLoginByEmail = (userID: number, token: string, email: string, password: string) =>
  passThrough({ userID, token, path: `${authentications}Login`, query: { email, password } }, sessionUser)

interface NewEmailUser {
  FirstName?: string
  LastName?: string
  Email?: string
  Password?: string
  Type: typeof TEACHER_USER_TYPE
}

export const callUserRegisterEmail = (userID: number, token: string, body: NewEmailUser) =>
  passThrough({ userID, token, method: 'POST', path: `${authentications}UserRegisterByEmail`, body }, sessionUser)

// Start-up

/** Whose update is offered: `VersionNumber` is the newest, below `MinimumVersion` the application no longer works. */
const update = record({ VersionNumber: number, MinimumVersion: number, LinkDownload: text, IsDirectLink: flag })
export type AppUpdate = NonNullable<ReturnType<typeof update>>

export const callGetAppUpdate = (userID: number, token: string, appType: number, OsType: number) =>
  passThrough({ userID, token, path: 'api/User/AppUpdate', query: { appType, OsType } }, update, 'json')

/** Replaces the stored settings of the service; `ConfigVariableInfo` then puts them into force. */
export const callGetAppVariable = (userID: number, token: string, appType: string) =>
  storedAnswer(
    'AppVariable',
    { userID, token, path: 'Api/Common/v1/AppVariable/GetAll', query: { appType } },
    AppVariable.ReplaceAll,
  )

export const callGetUserInfo = (userID: number, token: string) =>
  storedAnswer('User', { userID, token, path: `${authentications}GetInfo` }, User.Insert)

// Push messages

const pushToken = (method: 'POST' | 'DELETE') => (userID: number, token: string, fcmToken: string) =>
  passThrough(
    { userID, token, method, path: userTokens, body: { UserID: userID, Token: fcmToken, Package: packageName } },
    anything,
  )

export const callPostFcmToken = pushToken('POST')
export const callDeleteFcmToken = pushToken('DELETE')

// The teacher's own profile

export const profile_response = { profileSuccess: 'profileSuccess', profileError: 'profileError' } as const

const profile = record({ FirstName: text, LastName: text, Cellphone: text, ImageUrl: text })
export type Profile = NonNullable<ReturnType<typeof profile>>

async function askProfile(call: Call) {
  const { IsError, Message, Value } = await passThrough(call, profile)
  return IsError || !Value
    ? { ok: false, type: profile_response.profileError, result: Message }
    : { ok: true, type: profile_response.profileSuccess, result: Message, value: Value }
}

const profilePath = (userID: number) => `Api/Common/v1/Users/Profiles/${userID}`

/** `result` is the service's text, `value` the profile. */
export const callGetProfile = (userID: number, token: string) =>
  askProfile({ userID, token, path: profilePath(userID) })

export const callPatchProfile = (userID: number, token: string, body: Profile) =>
  askProfile({ userID, token, method: 'PATCH', path: profilePath(userID), body })
