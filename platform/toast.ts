import { Platform, ToastAndroid } from 'react-native'

/** Shows a text that stays on view over the application that opens next. False: the system has no such thing. */
export function showToast(text: string) {
  if (Platform.OS !== 'android') return false
  ToastAndroid.show(text, ToastAndroid.LONG)
  return true
}
