import { NavigationContext } from '@react-navigation/native'
import { useContext, useEffect, useEffectEvent } from 'react'

import { onHardwareBack } from '../platform/hardwareBack'

/**
 * Answers the back button (in a browser also Escape) while the calling component is on view; nobody below hears it. A
 * screen that another one covers stays silent.
 */
export function useHardwareBack(handler: () => void) {
  const navigation = useContext(NavigationContext)
  const handle = useEffectEvent(() => {
    const isOnView = !navigation || navigation.isFocused()
    if (isOnView) handler()
    return isOnView
  })
  useEffect(() => onHardwareBack(() => handle()), [])
}
