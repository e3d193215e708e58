import { useLayoutEffect, useState } from 'react'

import { screensKey } from '../../config/routes'
import { menu_types, type SessionTab } from '../../database/tables/capability'
import { navigate, useClose, useParams } from '../../navigation/navigation'
import { setClassGradeClear, setCurrentDate } from '../../state/actions'
import { useAppDispatch, useAppState } from '../../state/store'
import { GetCurrentDate, GetShamsDate8 } from '../../utils/dates'
import { useHardwareBack } from '../../utils/useHardwareBack'
import { chooseFirstBell } from '../common/lesson'
import { isAllowedOrTell } from '../common/rights'
import { askAboutGrades } from './grades/typedGrades'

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
    const today = GetCurrentDate(5)
    dispatch(setCurrentDate({ date: today, dateName: GetShamsDate8(today) }))
    setIsReady(true)
  }, [dispatch])

  const isOnGrades = tab === menu_types.GRADE

  function onPressProcess(code: SessionTab) {
    if (isAllowedOrTell(code) && code !== tab && !(isOnGrades && askAboutGrades())) setTab(code)
    chooseFirstBell()
  }

  /** Grades that were typed beside other work stay typed until the grades tab is opened again. */
  function onPressBack() {
    if (currentProcess === menu_types.GRADE) {
      if (askAboutGrades()) return
      dispatch(setClassGradeClear())
    }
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
