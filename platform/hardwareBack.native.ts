import { BackHandler, Platform } from 'react-native'

/** Who listens on an iPhone. It has no such button, and the system keeps no list of its own. */
const listening: (() => boolean)[] = []

/** Asks `handler` at every press of the back button, the newest handler first; true means that it has dealt with it. */
export function onHardwareBack(handler: () => boolean) {
  if (Platform.OS === 'android') {
    const { remove } = BackHandler.addEventListener('hardwareBackPress', handler)
    return remove
  }
  listening.push(handler)
  return () => void listening.splice(listening.indexOf(handler), 1)
}

/** Asks them where something else plays the button: an iPhone's swipe from the edge. */
export const playBackButton = () => [...listening].reverse().some((handler) => handler())

export const leaveApp = () => BackHandler.exitApp()
