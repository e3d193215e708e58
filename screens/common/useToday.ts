import { useEffect, useEffectEvent, useLayoutEffect, useState } from 'react'
import { AppState } from 'react-native'

import { useIsFocused } from '../../navigation/navigation'
import { setCurrentDate } from '../../state/actions'
import { store } from '../../state/store'
import { today } from '../../state/today'
import { GetCurrentDate } from '../../utils/dates'
import { askInTab } from './typedGrades'

const goToToday = () => store.dispatch(setCurrentDate(today()))

/**
 * Every opening begins today; true from then on, so that lists are read once. Whoever comes back on a later day goes on
 * with that one, unless the teacher has picked the day. Grades on view that stand typed (`isHeld`) keep their day until
 * they are stored or thrown away.
 */
export function useToday(isHeld = false) {
  const [isReady, setIsReady] = useState(false)
  useLayoutEffect(() => {
    goToToday()
    setIsReady(true)
  }, [])

  const isFocused = useIsFocused()
  const follow = useEffectEvent((isBack: boolean) => {
    const { date, selectedDate } = store.getState().userData.currentDate ?? {}
    if (!isFocused || selectedDate || date?.slice(0, 10) === GetCurrentDate(2)) return
    if (!isHeld) goToToday()
    else if (isBack) askInTab()
  })
  useEffect(() => follow(false), [isFocused, isHeld])
  useEffect(() => {
    const { remove } = AppState.addEventListener('change', (state) => state === 'active' && follow(true))
    return remove
  }, [])
  return isReady
}
