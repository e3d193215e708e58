import { useEffect, useEffectEvent, useLayoutEffect, useState } from 'react'
import { AppState } from 'react-native'

import { screensKey } from '../../config/routes'
import { menu_types, type SessionTab } from '../../database/tables/capability'
import { navigate, useClose, useIsFocused, useParams } from '../../navigation/navigation'
import { setClassGradeClear, setCurrentDate } from '../../state/actions'
import { hasTypedGrades } from '../../state/gradeList'
import { store, useAppDispatch, useAppState } from '../../state/store'
import { GetCurrentDate, GetShamsDate8 } from '../../utils/dates'
import { useHardwareBack } from '../../utils/useHardwareBack'
import { isAllowedOrTell } from '../common/rights'
import { askAboutGrades, askInTab } from '../common/typedGrades'

function goToToday() {
  const today = GetCurrentDate(5)
  store.dispatch(setCurrentDate({ date: today, dateName: GetShamsDate8(today) }))
}

/**
 * Whoever comes back to a lesson on a later day goes on today, unless the teacher has picked its day. Grades on view that
 * stand typed keep their day until they are stored or thrown away.
 */
function useNewDay(isHeld: boolean) {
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
}

/** The lesson that the teacher works on: its tab and its day. */
export function useClassSession() {
  const params = useParams(screensKey.Process)
  // A tapped push message may return to this screen with parameters of its own; whoever opened it still waits.
  const [{ currentProcess, onGoBack }] = useState(params)
  const dispatch = useAppDispatch()
  const close = useClose()
  const dateName = useAppState((state) => state.userData.currentDate?.dateName ?? '')
  const [tab, setTab] = useState<SessionTab>(currentProcess)
  const [isReady, setIsReady] = useState(false)

  // Every opening begins today. The tabs wait for it, so that their lists are read once.
  useLayoutEffect(() => {
    goToToday()
    setIsReady(true)
  }, [])

  const isOnGrades = tab === menu_types.GRADE
  useNewDay(useAppState((state) => isOnGrades && hasTypedGrades(state)))

  function onPressProcess(code: SessionTab) {
    if (isAllowedOrTell(code) && code !== tab && !(isOnGrades && askAboutGrades())) setTab(code)
  }

  function onPressBack() {
    // The grades that the question is about come into view behind it.
    if (askAboutGrades()) return setTab(menu_types.GRADE)
    if (currentProcess === menu_types.GRADE) dispatch(setClassGradeClear())
    onGoBack?.(undefined, true)
    close()
  }
  useHardwareBack(onPressBack)

  return {
    tab,
    isReady,
    dateName,
    onPressProcess,
    onPressBack,
    onPressDate: () => {
      if (!(isOnGrades && askAboutGrades())) navigate(screensKey.Dialog_calendar, {})
    },
  }
}
