import { useEffect, useEffectEvent, useLayoutEffect, useState } from 'react'
import { AppState } from 'react-native'

import { USER_USES_COUNT_TO_SHOW_SURVEY } from '../../config/constants'
import { screensKey } from '../../config/routes'
import { IsEmptyAccessToken } from '../../database/tables/authentication'
import { navigate, useIsFocused } from '../../navigation/navigation'
import { getConnectivity } from '../../platform/connectivity'
import { deviceFacts } from '../../platform/deviceFacts'
import { fetchAccessToken } from '../../server/accessToken'
import { HeaderModel } from '../../server/header'
import { alignHeader } from '../../server/signIn'
import { setUserUsesAppCount } from '../../state/actions'
import { clearGradeList, leaveOwner } from '../../state/gradeList'
import { fillValues, isInPublicSchool } from '../../state/selection'
import { isSignedIn, useAppDispatch, useAppState } from '../../state/store'
import { global_errorHasMainSchool, school_change, school_stayPublic } from '../../texts/keys'
import { notConnected, watchConnection } from '../../utils/connectionWatch'
import { processFlags } from '../../utils/processFlags'
import { useDay } from '../../utils/useDay'
import { followChannels, refreshAll, refreshGuides, refreshOwnClasses } from './refresh'

/** Knows the connection, and refreshes everything whenever the device comes online or leaves a VPN, and each morning. */
export function useConnection() {
  const [connection, setConnection] = useState(notConnected)
  const [returns, setReturns] = useState(0)
  const day = useDay()
  // The first report is there before the first picture, which then doesn't say "offline" for a moment.
  useLayoutEffect(
    () =>
      watchConnection((now, before) => {
        setConnection(now)
        if (now.isConnected && (!before.isConnected || (before.isVpn && !now.isVpn))) setReturns((count) => count + 1)
      }),
    [],
  )
  const refresh = useEffectEvent(() => void (connection.isConnected && isSignedIn() && refreshAll()))
  useEffect(() => refresh(), [returns, day])
  useEffect(() => {
    // Phones report nothing while the application sleeps.
    const { remove } = AppState.addEventListener('change', (state) => void (state === 'active' && getConnectivity()))
    return remove
  }, [])
  return connection
}

/** What the home screen does when it opens, for each teacher who signs in, and when somebody returns to it. */
export function useUpkeep(onGoBack: () => void) {
  const dispatch = useAppDispatch()
  const { token, userUsesAppCount } = useAppState((state) => state.userData)
  const { addedNewPersonalClass, addedNewStudent } = useAppState((state) => state.settingData)
  const isFocused = useIsFocused()

  const open = useEffectEvent(() => {
    HeaderModel.setRefreshDashboard(onGoBack)
    HeaderModel.setUserAgent(deviceFacts.userAgent())
    alignHeader()
    clearGradeList()
    if (userUsesAppCount <= USER_USES_COUNT_TO_SHOW_SURVEY) dispatch(setUserUsesAppCount(userUsesAppCount + 1))
    void refreshGuides()
    if (!processFlags.callSyncDataFromSplash) return
    processFlags.callSyncDataFromSplash = false
    navigate(screensKey.Dialog_sync, { isComeFromDrawer: true, onGoBack })
  })
  useEffect(() => open(), [])

  useEffect(() => {
    if (isSignedIn()) void followChannels()
  }, [token])

  useEffect(() => {
    if (isFocused && isSignedIn()) {
      leaveOwner()
      fillValues() // The first school may have come while another screen was open.
    }
    void refreshOwnClasses()
  }, [isFocused, addedNewPersonalClass, addedNewStudent])
}

/** The web sections open without a wait when their token is there. It is given for a school, so that one must be known. */
export function useAccessToken(isConnected: boolean) {
  const isMissing = useAppState(
    (state) =>
      isSignedIn(state) &&
      state.userData.currentSchool?.SchoolID !== undefined &&
      IsEmptyAccessToken(state.userData.authenticationResultModel),
  )
  useEffect(() => {
    if (isConnected && isMissing) void fetchAccessToken()
  }, [isConnected, isMissing])
}

const beforeQuestion = 1000

/** Asks once in a run whether a teacher who also has a real school means to work in the public one. */
export function useMainSchoolQuestion(openSchoolList: () => void) {
  const { currentSchoolList } = useAppState((state) => state.userData)
  const isFocused = useIsFocused()
  const ask = useEffectEvent(() => {
    processFlags.showedErrorHasMainSchool = true
    navigate(screensKey.Dialog_alert, {
      title: global_errorHasMainSchool,
      okButtonTitle: school_change,
      closeButtonTitle: school_stayPublic,
      isVerticalButtons: true,
      onPressSubmit: openSchoolList,
    })
  })
  // The list is a new one whenever the selection was brought into line with what is stored.
  useEffect(() => {
    const hasOthers = currentSchoolList !== undefined && currentSchoolList.length > 1
    if (!isFocused || !hasOthers) return
    const isDue = () => !processFlags.showedErrorHasMainSchool && isInPublicSchool()
    const timer = setTimeout(() => isDue() && ask(), beforeQuestion)
    return () => clearTimeout(timer)
  }, [isFocused, currentSchoolList])
}
