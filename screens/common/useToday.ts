import { useEffect, useEffectEvent, useLayoutEffect, useState } from 'react'
import { AppState } from 'react-native'

import { useIsFocused } from '../../navigation/navigation'
import { setCurrentDate } from '../../state/actions'
import { store } from '../../state/store'
import { today } from '../../state/today'
import { GetCurrentDate } from '../../utils/dates'
import { goOnToday } from './lesson'
import { askInTab } from './typedGrades'

/**
 * Every opening begins today; true from then on, so that lists are read once. Whoever comes back on a later day goes on
 * with that one, unless the teacher has picked the day. Grades on view that stand typed (`isHeld`) keep their day until
 * they are stored or thrown away.
 */
export function useToday(isHeld = false) {
  const [isReady, setIsReady] = useState(false)
  useLayoutEffect(() => {
    store.dispatch(setCurrentDate(today()))
    setIsReady(true)
  }, [])

  const isFocused = useIsFocused()
  const follow = useEffectEvent((isBack: boolean) => {
    if (!isHeld) return goOnToday() // Also below a box or a page: what is entered there is of the new day.
    const { date, selectedDate } = store.getState().userData.currentDate ?? {}
    if (isBack && isFocused && !selectedDate && date?.slice(0, 10) !== GetCurrentDate(2)) askInTab()
  })
  useEffect(() => follow(false), [isFocused, isHeld])
  useEffect(() => {
    const { remove } = AppState.addEventListener('change', (state) => state === 'active' && follow(true))
    return remove
  }, [])
  return isReady
}
