import { useEffect, useEffectEvent, useState } from 'react'
import { AppState } from 'react-native'

import { isiOS } from '../../../config/platform'
import { screensKey } from '../../../config/routes'
import { useParams } from '../../../navigation/navigation'
import { setSettingSplashLoadFinish } from '../../../state/actions'
import { useAppDispatch } from '../../../state/store'
import { watchConnection } from '../../../utils/connectionWatch'
import { processFlags } from '../../../utils/processFlags'
import { createStartUp } from './startUp'

/** Runs the start-up while the first screen shows, and again when the application returns or a VPN ends. */
export function useStartUp() {
  const dispatch = useAppDispatch()
  const { isFromSecretLogin, refresh } = useParams(screensKey.Splash)
  const [isVpn, setIsVpn] = useState(false)
  /** What the start-up has decided to show; new after each decision, so that the debug banner is drawn anew too. */
  const [shown, setShown] = useState({ hasTitle: !isiOS })
  const isLeavingDemo = useEffectEvent(() => isFromSecretLogin)

  useEffect(() => {
    dispatch(setSettingSplashLoadFinish(false))
    let isConnected = false
    const startUp = createStartUp(() => isConnected)
    const begin = (isFirst: boolean) => {
      startUp.getInfo({ isFirst, isFromSecretLogin: isLeavingDemo() })
      setShown({ hasTitle: !isiOS || !processFlags.isEnglishSchoolForIOS })
    }

    const ignoreConnection = watchConnection((now, before) => {
      isConnected = now.isConnected
      setIsVpn(now.isVpn)
      if (before.isVpn && !now.isVpn) begin(false)
    })

    let appState = AppState.currentState
    const foreground = AppState.addEventListener('change', (next) => {
      if (/inactive|background/.test(appState) && next === 'active') startUp.handleAppState()
      appState = next
    })

    const firstRun = setTimeout(() => begin(true), 100)
    return () => {
      startUp.leave()
      ignoreConnection()
      foreground.remove()
      clearTimeout(firstRun)
    }
    // A new `refresh` begins everything again.
  }, [dispatch, refresh])

  return { isVpn, hasTitle: shown.hasTitle }
}
