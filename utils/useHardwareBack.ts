import { NavigationContext } from '@react-navigation/native'
import { useContext, useEffect, useEffectEvent } from 'react'

import { onHardwareBack } from '../platform/hardwareBack'

/**
 * Answers the back button (in a browser also Escape, on an iPhone the swipe from the edge) while the calling component is
 * on view; nobody below hears it. A screen that another one covers stays silent, and so does whoever has no handler at the
 * moment. Screens and light boxes that are only closed need none: the button closes what lies on top.
 */
export function useHardwareBack(handler?: () => void) {
  const navigation = useContext(NavigationContext)
  const handle = useEffectEvent(() => {
    const isOnView = !navigation || navigation.isFocused()
    if (isOnView) handler?.()
    return isOnView
  })
  const isListening = handler !== undefined
  useEffect(() => (isListening ? onHardwareBack(() => handle()) : undefined), [isListening])
}
