import { useEffect, useState } from 'react'
import { AppState } from 'react-native'

import { GetCurrentDate } from './dates'

/** How often the clock is looked at. */
const halfMinute = 30_000

/** The present day, also of who leaves the screen on view overnight or comes back on a later day. */
export function useDay() {
  const [day, setDay] = useState(() => GetCurrentDate(2))
  useEffect(() => {
    const look = () => setDay(GetCurrentDate(2))
    const timer = setInterval(look, halfMinute)
    const { remove } = AppState.addEventListener('change', look)
    return () => {
      clearInterval(timer)
      remove()
    }
  }, [])
  return day
}
