/*
 * Describes a slice of the state as tables from which `sliceReducer` builds the reducer: what each
 * field starts with, how a stored value is read back, and which action type fills which field. On
 * a restore the readers run field by field, and one that yields undefined leaves the default. No
 * `clear` action is given, which is why signing out resets nothing here.
 */
import { AppGuidSampleModel, type ShowNumbers } from '../config/appTour'
import { flag, isRecord, mark, number } from '../utils/reading'
import { types } from './actionTypes'
import { sliceReducer } from './slice'

/** Settings and signals that survive signing out. */
interface SettingData {
  addedNewPersonalClass: boolean
  addedNewStudent: boolean
  /** A signal: every writer stores a fresh number, and the drawer's help shows again. */
  refreshDrawerHelp: boolean | number
  isHttpsUrl: boolean
  /**
   * Has no default: undefined until an action or a restore fills it.
   */
  testHostUrlIndex?: number
  /** Somebody has signed out on this device, or was signed out. */
  hadTeacher: boolean
  displayPresentation: boolean
  splashLoadFinish: boolean
  numberShowGuid: ShowNumbers
  isOnline: boolean
}

/**
 * The name is also the key under which the restored payload holds this slice, so the two must stay
 * equal.
 */
export const settingData = sliceReducer<SettingData>('settingData', {
  defaults: {
    addedNewPersonalClass: false,
    addedNewStudent: false,
    refreshDrawerHelp: true,
    isHttpsUrl: true,
    hadTeacher: false,
    displayPresentation: true,
    splashLoadFinish: false,
    numberShowGuid: AppGuidSampleModel,
    isOnline: false,
  },
  stored: {
    addedNewPersonalClass: flag,
    addedNewStudent: flag,
    refreshDrawerHelp: mark,
    isHttpsUrl: flag,
    testHostUrlIndex: number,
    hadTeacher: flag,
    displayPresentation: flag,
    splashLoadFinish: flag,
    // One bad entry costs the whole record: `{ login: {} }` or `{ login: '3' }` gives the
    // defaults, since `Number.isFinite` converts nothing.
    numberShowGuid: (value) => (isRecord(value) && Object.values(value).every(Number.isFinite) ? value : undefined),
    isOnline: flag,
  },
  fields: {
    [types.SETTING_ADDED_NEW_PERSONAL_CLASS]: 'addedNewPersonalClass',
    [types.SETTING_ADDED_NEW_STUDENT]: 'addedNewStudent',
    [types.SETTING_REFRESH_DRAWER_HELP]: 'refreshDrawerHelp',
    [types.SETTING_IS_HTTPS_URL]: 'isHttpsUrl',
    [types.SETTING_TEST_HOSTURL_INDEX]: 'testHostUrlIndex',
    [types.SETTING_HAD_TEACHER]: 'hadTeacher',
    [types.SETTING_DISPLAY_PRESENTATION]: 'displayPresentation',
    [types.SETTING_DISPLAY_SPLASH_LOAD_FINISH]: 'splashLoadFinish',
    [types.SETTING_NUMBER_SHOW_GUID]: 'numberShowGuid',
  },
})
