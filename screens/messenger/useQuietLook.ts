import { useCallback } from 'react'
import { AppState } from 'react-native'

import { useFocusEffect } from '../../navigation/navigation'
import { useStable } from '../../utils/useStable'

/**
 * Looks every so often, while the calling screen is on view, for what nobody tells: most browsers and some phones hear no push.
 * The next look waits until the one before has ended.
 */
export function useQuietLook(every: number, look: () => Promise<void>) {
  const lookNow = useStable(look)
  useFocusEffect(
    useCallback(() => {
      let isLooking = false
      const timer = setInterval(() => {
        if (isLooking || AppState.currentState !== 'active') return
        isLooking = true
        void lookNow().finally(() => (isLooking = false))
      }, every)
      return () => clearInterval(timer)
    }, [every, lookNow]),
  )
}
