import { useEffect, useEffectEvent } from 'react'

import { onConnectivity } from '../platform/connectivity'
import { isAttended, onPresence } from '../platform/presence'

/**
 * Tells a screen that the application is out of touch, without a connection or with nobody there, and when it is back:
 * meanwhile something may have come that nobody has heard of.
 */
export function useReturn(onReturn: () => void, onAway?: () => void) {
  const tell = useEffectEvent((isInTouch: boolean) => (isInTouch ? onReturn() : onAway?.()))
  useEffect(() => {
    let isThere = isAttended()
    let isConnected = true
    const change = (next: { isThere?: boolean; isConnected?: boolean }) => {
      const before = isThere && isConnected
      isThere = next.isThere ?? isThere
      isConnected = next.isConnected ?? isConnected
      const now = isThere && isConnected
      if (now !== before) tell(now)
    }
    const stops = [
      onPresence((next) => change({ isThere: next })),
      onConnectivity((connectivity) => change({ isConnected: connectivity.isConnected })),
    ]
    return () => stops.forEach((stop) => stop())
  }, [])
}
