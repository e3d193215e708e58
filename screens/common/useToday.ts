import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'

import { useIsFocused } from '../../navigation/navigation'
import { hasTypedGrades } from '../../state/gradeList'
import { useAppState } from '../../state/store'
import { useDay } from '../../utils/useDay'
import { beginToday, goOnOvernight, goOnToday, keepLesson, tellLesson } from './lesson'
import { askInTab } from './typedGrades'

/**
 * Every opening begins with the present lesson; true from then on, so that lists are read once. By the clock the next one
 * follows. Grades on view that stand typed keep theirs, and stored ones leave it there until the next bell: more may follow.
 * About those that stand typed at midnight the teacher is asked once.
 */
export function useToday(isOnGrades = false) {
  const isHeld = useAppState((state) => isOnGrades && hasTypedGrades(state))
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
  // As they are stored, wherever that is: the clock here may not have been looked at since the bell.
  useEffect(() => (isHeld ? () => keepLesson(true) : undefined), [isHeld])
  const follow = useEffectEvent(() => {
    if (isHeld && !isFocused) return // The question waits until they come into view.
    const hasTurned = lastDay.current !== day
    lastDay.current = day
    if (!isOnGrades) keepLesson(false)
    if (isHeld) {
      if (hasTurned) askInTab()
    } else if (isFocused) goOnToday()
    else goOnOvernight() // A box or a page belongs to the lesson from which it was opened, but not longer than its day.
  })
  useEffect(() => follow(), [told, isFocused, isHeld, isOnGrades])
  return isReady
}
