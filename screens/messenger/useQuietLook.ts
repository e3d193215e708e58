import { useCallback } from 'react'

import { useFocusEffect } from '../../navigation/navigation'
import { isAttended } from '../../platform/presence'
import { useStable } from '../../utils/useStable'

/**
 * Looks every so often, while somebody sees the calling screen, for what nobody tells: most browsers and some phones hear no
 * push. The next look waits until the one before has ended.
 */
export function useQuietLook(every: number, look: () => Promise<void>) {
  const lookNow = useStable(look)
  useFocusEffect(
    useCallback(() => {
      let isLooking = false
      const timer = setInterval(() => {
        if (isLooking || !isAttended()) return
        isLooking = true
        void lookNow().finally(() => (isLooking = false))
      }, every)
      return () => clearInterval(timer)
    }, [every, lookNow]),
  )
}
