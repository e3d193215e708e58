import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'

import { useIsFocused } from '../../navigation/navigation'
import { useDay } from '../../utils/useDay'
import { beginToday, goOnOvernight, goOnToday, tellLesson } from './lesson'
import { askInTab } from './typedGrades'

/**
 * Every opening begins with the present lesson; true from then on, so that lists are read once. By the clock the next one
 * follows. Grades on view that stand typed (`isHeld`) keep their day until they are stored or thrown away: about them the
 * teacher is asked once, after midnight.
 */
export function useToday(isHeld = false) {
  const [isReady, setIsReady] = useState(false)
  useLayoutEffect(() => {
    beginToday()
    setIsReady(true)
    return beginToday // What was picked ends here.
  }, [])

  const told = useDay(tellLesson)
  const day = told.slice(0, 10)
  const isFocused = useIsFocused()
  const lastDay = useRef(day)
  const follow = useEffectEvent(() => {
    if (isHeld && !isFocused) return // The question waits until they come into view.
    const hasTurned = lastDay.current !== day
    lastDay.current = day
    if (isHeld) {
      if (hasTurned) askInTab()
    } else if (isFocused) goOnToday()
    else goOnOvernight() // A box or a page belongs to the lesson from which it was opened, but not longer than its day.
  })
  useEffect(() => follow(), [told, isFocused, isHeld])
  return isReady
}
