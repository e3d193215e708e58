import { useEffect, useEffectEvent } from 'react'
import { AppState } from 'react-native'

import { onConnectivity } from '../platform/connectivity'

/**
 * Tells a screen that the application is out of touch, hidden or without a connection, and when it is back: meanwhile
 * something may have come that nobody has heard of.
 */
export function useReturn(onReturn: () => void, onAway?: () => void) {
  const tell = useEffectEvent((isInTouch: boolean) => (isInTouch ? onReturn() : onAway?.()))
  useEffect(() => {
    let isVisible = AppState.currentState !== 'background'
    let isConnected = true
    const change = (next: { isVisible?: boolean; isConnected?: boolean }) => {
      const before = isVisible && isConnected
      isVisible = next.isVisible ?? isVisible
      isConnected = next.isConnected ?? isConnected
      const now = isVisible && isConnected
      if (now !== before) tell(now)
    }
    const visibility = AppState.addEventListener('change', (state) => change({ isVisible: state === 'active' }))
    const stop = onConnectivity((connectivity) => change({ isConnected: connectivity.isConnected }))
    return () => {
      visibility.remove()
      stop()
    }
  }, [])
}
