/**
 * Everything that one build can be told from outside. `app.config.ts` reads these from the environment and puts
 * them into the build; `settings.ts` hands them to the application. A flag is a number: 0 is off.
 */
interface SettingKind {
  kind: 'text' | 'number' | 'flag'
  /** What a build without the setting gets; a setting without a default must be given. */
  default?: string | number
}

export const settingKinds = {
  // The application itself
  APP_NAME: { kind: 'text' },
  PACKAGE_NAME: { kind: 'text' },
  DEVELOPMENT_BUILD: { kind: 'flag', default: 0 },
  IS_KELVORA_APP: { kind: 'flag', default: 0 },
  DEFAULT_LOCALE: { kind: 'text' },
  LOGIN_BY_CELLPHONE: { kind: 'flag', default: 0 },
  HAS_REGISTER: { kind: 'flag', default: 0 },
  USER_USES_COUNT_TO_SHOW_SURVEY: { kind: 'number', default: 0 },
  DISPLAY_WEBAPP_TEST_BUTTON: { kind: 'flag', default: 0 },
  ICON_PRESENTATION1: { kind: 'text', default: 'presentation1' },

  // The service
  API_URL: { kind: 'text' },
  API_HTTPS_URL: { kind: 'text' },
  UPLOAD_URL: { kind: 'text' },
  USERID_PUBLIC: { kind: 'number' },
  TOKEN_PUBLIC: { kind: 'text' },
  BRISKO_HOST_URL: { kind: 'text', default: '' },
  BRISKO_APPLICATION: { kind: 'text', default: '' },
  TEST_SERVER_DEVELOPMENT: { kind: 'text', default: '' },
  TEST_SERVER_STAGING: { kind: 'text', default: '' },
  IS_DEBUG_CODE: { kind: 'text', default: '' },
  IS_TEST_HOST_URL: { kind: 'text', default: '' },

  // Pages and numbers shown to teachers
  KELVORA_PHONEUMBER_SHOW: { kind: 'text', default: '' },
  SUPPORT_CELL: { kind: 'text', default: '' },
  KELVORA_URI: { kind: 'text', default: '' },
  KELVORA_INSTAGRAM_URI: { kind: 'text', default: '' },
  KELVORA_TELEGRAM_URI: { kind: 'text', default: '' },
  KELVORA_TELEGRAM_SUPPORT_URI: { kind: 'text', default: '' },
  KELVORA_EITAA_URI: { kind: 'text', default: '' },
  KELVORA_VIDEO_URI: { kind: 'text', default: '' },
  KELVORA_OFFER: { kind: 'text', default: '' },
  KELVORA_REGISTER_SCHOOL: { kind: 'text', default: '' },
  TEACHER_CAFEBAZAR_LINK: { kind: 'text', default: '' },
  TEACHER_MARKET_ANDROID: { kind: 'text', default: '' },
  TEACHER_MARKET_IOS: { kind: 'text', default: '' },

  // What others of the service rely on
  NEWS_TEXT_CLASS: { kind: 'text' },

  // Services around the application; an empty address switches the service off
  CRASH_REPORT_URL: { kind: 'text', default: '' },
  STANDIN_URL: { kind: 'text', default: '' },
} as const satisfies Record<string, SettingKind>

type SettingName = keyof typeof settingKinds

export type BuildSettings = {
  [name in SettingName]: (typeof settingKinds)[name]['kind'] extends 'text' ? string : number
}

/** A whole number out of a text, or 0: "2 " and "1" are numbers, "true" is none. */
const wholeNumber = (text: string) => {
  const value = Number.parseInt(text, 10)
  return Number.isNaN(value) ? 0 : value
}

/** Reads all settings, or names every one that is missing. */
export function readBuildSettings(environment: Readonly<Record<string, string | undefined>>): BuildSettings {
  const missing: string[] = []
  const entries = Object.entries(settingKinds).map(([name, setting]: [string, SettingKind]) => {
    const given = environment[name]
    if (given === undefined || (given === '' && setting.default === undefined)) {
      if (setting.default === undefined) missing.push(name)
      return [name, setting.default]
    }
    return [name, setting.kind === 'text' ? given : wholeNumber(given)]
  })
  if (missing.length > 0) {
    throw new Error(`Build settings missing: ${missing.join(', ')}. Each is explained in .env.example.`)
  }
  return Object.fromEntries(entries) as BuildSettings
}
