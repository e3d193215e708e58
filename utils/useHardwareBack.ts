import { useEffect, useEffectEvent } from 'react'

import { onHardwareBack } from '../platform/hardwareBack'
import { useIsOnTop } from './taps'

/**
 * Answers the back button (in a browser also Escape, on an iPhone the swipe from the edge) while the calling component is
 * on view; nobody below hears it. A screen that another one covers stays silent, and so does whoever has no handler at the
 * moment. Screens and light boxes that are only closed need none: the button closes what lies on top.
 */
export function useHardwareBack(handler?: () => void) {
  const isOnTop = useIsOnTop()
  const handle = useEffectEvent(() => {
    const isAsked = isOnTop()
    if (isAsked) handler?.()
    return isAsked
  })
  const isListening = handler !== undefined
  useEffect(() => (isListening ? onHardwareBack(() => handle()) : undefined), [isListening])
}
