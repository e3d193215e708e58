import { useCallback, useState } from 'react'

import { useFocusEffect } from '../../navigation/navigation'
import { leaveApp, onHardwareBack } from '../../platform/hardwareBack'

const timeForSecondPress = 2000

/** On the first screen the back button leaves the application, at the second press. True while that one is awaited. */
export function useExit() {
  const [isAsking, setIsAsking] = useState(false)
  useFocusEffect(
    useCallback(() => {
      let timer: ReturnType<typeof setTimeout> | undefined
      const forget = () => {
        clearTimeout(timer)
        timer = undefined
        setIsAsking(false)
      }
      const stop = onHardwareBack(() => {
        if (timer) {
          leaveApp()
        } else {
          setIsAsking(true)
          timer = setTimeout(forget, timeForSecondPress)
        }
        return true
      })
      return () => {
        stop()
        forget()
      }
    }, []),
  )
  return isAsking
}
