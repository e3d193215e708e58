import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'

import { useIsFocused } from '../../navigation/navigation'
import { useDay } from '../../utils/useDay'
import { beginToday, goOnToday } from './lesson'
import { askInTab } from './typedGrades'

/**
 * Every opening begins today; true from then on, so that lists are read once. The day turns by the clock. Grades on view that
 * stand typed (`isHeld`) keep theirs until they are stored or thrown away: about them the teacher is asked once.
 */
export function useToday(isHeld = false) {
  const [isReady, setIsReady] = useState(false)
  useLayoutEffect(() => {
    beginToday()
    setIsReady(true)
    return beginToday // A picked day ends with its lesson.
  }, [])

  const day = useDay()
  const isFocused = useIsFocused()
  const lastDay = useRef(day)
  const follow = useEffectEvent(() => {
    if (isHeld && !isFocused) return // The question waits until they come into view.
    const hasTurned = lastDay.current !== day
    lastDay.current = day
    if (!isHeld)
      goOnToday() // Also below a box or a page: what is entered there is of the new day.
    else if (hasTurned) askInTab()
  })
  useEffect(() => follow(), [day, isFocused, isHeld])
  return isReady
}
