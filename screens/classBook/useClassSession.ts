import { useEffect, useEffectEvent, useRef, useState } from 'react'

import { screensKey } from '../../config/routes'
import { menu_types, type SessionTab } from '../../database/tables/capability'
import { navigate, useClose, useParams } from '../../navigation/navigation'
import { redateGrades } from '../../state/gradeList'
import { useAppState } from '../../state/store'
import { useHardwareBack } from '../../utils/useHardwareBack'
import { isAllowedOrTell } from '../common/rights'
import { askAboutGrades, unlessTyped } from '../common/typedGrades'
import { useToday } from '../common/useToday'
import { useKeptGrades } from './useKeptGrades'

/** The lesson that the teacher works on: its tab and its day. */
export function useClassSession() {
  const params = useParams(screensKey.Process)
  // A tapped push message returns to this screen with a tab of its own; whoever opened it still waits.
  const [{ currentProcess, onGoBack }] = useState(params)
  const close = useClose()
  const dateName = useAppState((state) => state.userData.currentDate?.dateName ?? '')
  const [tab, setTab] = useState<SessionTab>(currentProcess)

  const isOnGrades = tab === menu_types.GRADE
  const isReady = useToday(isOnGrades)
  useKeptGrades(isOnGrades && isReady)

  /** Other tabs work beside typed grades; the grades tab is only left without them. */
  const leaveTab = (leave: () => void) => (isOnGrades ? unlessTyped(leave)() : leave())
  const isOpening = useRef(true)
  const turnTo = useEffectEvent((asked: SessionTab) => {
    if (!isOpening.current && asked !== tab) leaveTab(() => setTab(asked))
    isOpening.current = false
  })
  useEffect(() => turnTo(params.currentProcess), [params])

  function onPressBack() {
    // The grades that the question is about come into view behind it.
    if (askAboutGrades()) return setTab(menu_types.GRADE)
    onGoBack?.(undefined, true)
    close()
  }
  useHardwareBack(onPressBack)

  return {
    tab,
    isReady,
    dateName,
    onPressProcess(code: SessionTab) {
      if (isAllowedOrTell(code) && code !== tab) leaveTab(() => setTab(code))
    },
    onPressBack,
    onPressDate: () => navigate(screensKey.Dialog_calendar, { onGoBack: isOnGrades ? redateGrades : undefined }),
  }
}
