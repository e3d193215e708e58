import { useEffect, useState } from 'react'
import { AppState } from 'react-native'

import { GetCurrentDate } from './dates'

/** How often the clock is looked at. */
const halfMinute = 30_000

const presentDay = () => GetCurrentDate(2)

/** The present day, or what else the clock tells, also to who leaves the screen on view overnight or comes back on a later day. */
export function useDay(tell = presentDay) {
  const [told, setTold] = useState(tell)
  useEffect(() => {
    const look = () => setTold(tell)
    const timer = setInterval(look, halfMinute)
    const { remove } = AppState.addEventListener('change', look)
    return () => {
      clearInterval(timer)
      remove()
    }
  }, [tell])
  return told
}
