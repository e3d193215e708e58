import { useEffect, useRef } from 'react'

import { useIsFocused } from '../../navigation/navigation'
import { hasTypedGrades, isListCurrent, returnToOwner } from '../../state/gradeList'
import { useAppState } from '../../state/store'
import { askAboutGrades } from '../common/typedGrades'

/**
 * Typed grades of another choice are never replaced unasked: whoever keeps them is led back to where they belong, also from
 * a lesson for which no class is chosen yet.
 */
export function useKeptGrades(isOnGrades: boolean) {
  const isLeftOver = useAppState((state) => isOnGrades && !isListCurrent(state) && hasTypedGrades(state))
  const isFocused = useIsFocused()
  const wasAsked = useRef(false)
  useEffect(() => {
    if (!isLeftOver) wasAsked.current = false
    else if (!wasAsked.current) wasAsked.current = askAboutGrades()
    else if (isFocused) returnToOwner()
  }, [isLeftOver, isFocused])
}
