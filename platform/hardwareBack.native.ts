import { BackHandler } from 'react-native'

/** Asks `handler` at every press of the back button, the newest handler first; true means that it has dealt with it. */
export function onHardwareBack(handler: () => boolean) {
  const { remove } = BackHandler.addEventListener('hardwareBackPress', handler)
  return remove
}

export const leaveApp = () => BackHandler.exitApp()
