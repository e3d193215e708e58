import { Platform } from 'react-native'

export const PLATFORM = { IOS: 'ios', ANDROID: 'android' } as const

/** The one platform name that the application decides by. The browser version counts as Android everywhere. */
const platformName = Platform.OS === 'ios' ? PLATFORM.IOS : PLATFORM.ANDROID
export const isiOS = platformName === PLATFORM.IOS
export const isAndroid = !isiOS

/** Only for what a browser really does differently (a font name's quotes, a missing gesture). */
export const isBrowser = Platform.OS === 'web'
