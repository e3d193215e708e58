import { TOKEN_PUBLIC, USERID_PUBLIC } from '../config/constants'
import { settings } from '../config/settings'
import type { AuthenticationResult } from '../database/tables/authentication'
import type { SchoolBellModel } from '../database/tables/schoolBell'
import type { UserRow } from '../database/tables/user'
import type { ClassEntry } from '../stores/class'
import type { SchoolEntry } from '../stores/school'
import { flag, listOf, number, oneOf, record, text } from '../utils/reading'
import { types } from './actionTypes'
import * as read from './readers'
import { sliceReducer } from './slice'

/** The steps of signing in. A teacher is signed in exactly at the last one. */
export const loginStep = {
  FistLogin: 'firstLogin',
  LoginConfirm: 'loginConfirm',
  LoginConfirmSuccess: 'loginConfirmSuccess',
} as const

export type LoginStep = (typeof loginStep)[keyof typeof loginStep]

// What the teacher works with. Each can be empty, or without its id.

export type SchoolChoice = Partial<SchoolEntry>
export type CurrentSchool = Omit<SchoolChoice, 'FK_CurrentSemesterID'>
export type CurrentClass = Partial<ClassEntry>
export type CurrentBell = Partial<Pick<SchoolBellModel, 'SchoolBellID' | 'Name'>>

export interface CurrentDate {
  date?: string
  dateName?: string
  selectedDate?: string
  /** The day, and the bell that had rung last, when day and bell were chosen: they hold until another one follows. */
  chosenIn?: string
}

export interface ChangeSemester {
  isChangeSemester?: boolean
  SchoolID?: number
  FK_CurrentSemesterID?: number
}

/** What belongs together, and therefore changes together. */
export interface Choice {
  currentSchool: CurrentSchool | undefined
  currentSemesterID: number | undefined
  /** `ClassID` 0 stands for all classes, which is something else than no class. */
  currentClass: CurrentClass | undefined
  currentClassList: readonly CurrentClass[] | undefined
  currentBell: CurrentBell | undefined
  currentDate: CurrentDate | undefined
}

/** Who is signed in, and the school, class, bell and date that the teacher works with. */
interface UserData extends Partial<Choice> {
  data?: UserRow
  userID: number
  token: string
  appVersion?: string
  loginStep: LoginStep
  isFirstLogin: boolean
  fcmToken?: string
  tokenIsSent?: boolean
  currentSchoolList?: readonly SchoolChoice[]
  locale: string
  userUsesAppCount: number
  changeSemester: ChangeSemester
  isCompress: boolean
  authenticationResultModel?: AuthenticationResult
  isUpdatedCapability?: number
}

const defaults: UserData = {
  userID: USERID_PUBLIC,
  token: TOKEN_PUBLIC,
  loginStep: loginStep.FistLogin,
  isFirstLogin: true,
  locale: settings.DEFAULT_LOCALE,
  userUsesAppCount: 0,
  changeSemester: { isChangeSemester: false },
  isCompress: true,
}

export const userData = sliceReducer('userData', {
  defaults,
  clear: types.USERDATA_CLEAR,
  several: types.USERDATA_CHOICE,
  stored: {
    data: read.teacher,
    userID: number,
    token: text,
    appVersion: text,
    loginStep: oneOf(Object.values(loginStep)),
    isFirstLogin: flag,
    currentDate: read.day,
    currentClass: read.schoolClass,
    currentBell: read.bell,
    currentSchool: read.school,
    currentSemesterID: number,
    fcmToken: text,
    tokenIsSent: flag,
    currentClassList: listOf(read.schoolClass),
    currentSchoolList: listOf(read.school),
    locale: text,
    userUsesAppCount: number,
    changeSemester: record({ isChangeSemester: flag, SchoolID: number, FK_CurrentSemesterID: number }),
    isCompress: flag,
    authenticationResultModel: read.tokens,
    isUpdatedCapability: number,
  },
  fields: {
    [types.USERDATA_DATA]: 'data',
    [types.USERDATA_USER_ID]: 'userID',
    [types.USERDATA_TOKEN]: 'token',
    [types.USERDATA_APP_VERSION]: 'appVersion',
    [types.USERDATA_LOGIN_STEP]: 'loginStep',
    [types.USERDATA_IS_FIRST_LOGIN]: 'isFirstLogin',
    [types.USERDATA_CURRENT_DATE]: 'currentDate',
    [types.USERDATA_CURRENT_CLASS]: 'currentClass',
    [types.USERDATA_CURRENT_BELL]: 'currentBell',
    [types.USERDATA_CURRENT_SCHOOL]: 'currentSchool',
    [types.USERDATA_CURRENT_SEMESTER_ID]: 'currentSemesterID',
    [types.USERDATA_FCM_TOKEN]: 'fcmToken',
    [types.USERDATA_TOKEN_IS_SENT]: 'tokenIsSent',
    [types.USERDATA_CURRENT_CLASS_LIST]: 'currentClassList',
    [types.USERDATA_CURRENT_SCHOOL_LIST]: 'currentSchoolList',
    [types.USERDATA_LCOALE]: 'locale',
    [types.USERDATA_USER_USES_APP_COUNT]: 'userUsesAppCount',
    [types.USERDATA_IS_CHANGE_SEMESTERID]: 'changeSemester',
    [types.SET_ISCOMPRESS]: 'isCompress',
    [types.USERDATA_AUTHENTICATION_RESULT_MODEL]: 'authenticationResultModel',
    [types.USERDATA_IS_UPDATED_CAPABILITY]: 'isUpdatedCapability',
  },
})
