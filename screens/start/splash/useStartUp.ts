import { useEffect, useEffectEvent, useState } from 'react'
import { AppState } from 'react-native'

import { setSettingSplashLoadFinish } from '../../../app/state/actions'
import { useAppDispatch } from '../../../app/state/store'
import { isiOS } from '../../../config/platform'
import { screensKey } from '../../../config/routes'
import { useParams } from '../../../navigation/navigation'
import { onConnectivity } from '../../../platform/connectivity'
import { global_offVpn } from '../../../texts/keys'
import { processFlags } from '../../../utils/processFlags'
import { SnackBars, snackBarTypes } from '../../../utils/snackBars'
import { createStartUp } from './startUp'

const vpnWarningLasts = 100_000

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
    const now = { isConnected: false, isVpn: false, isVpnWarned: false }
    const startUp = createStartUp(() => now.isConnected)
    const timers = new Set<ReturnType<typeof setTimeout>>()
    const begin = (isFirst: boolean) => {
      startUp.getInfo({ isFirst, isFromSecretLogin: isLeavingDemo() })
      setShown({ hasTitle: !isiOS || !processFlags.isEnglishSchoolForIOS })
    }

    const ignoreConnectivity = onConnectivity((connectivity) => {
      now.isConnected = connectivity.isConnected
      if (connectivity.isVpn && !now.isVpnWarned) {
        now.isVpn = true
        now.isVpnWarned = true
        setIsVpn(true)
        SnackBars.show(snackBarTypes.warning, global_offVpn)
        timers.add(setTimeout(() => void (now.isVpnWarned = false), vpnWarningLasts))
      } else if (connectivity.isConnected && now.isVpn && !connectivity.isVpn) {
        now.isVpn = false
        setIsVpn(false)
        begin(false)
      }
    })

    let appState = AppState.currentState
    const foreground = AppState.addEventListener('change', (next) => {
      if (/inactive|background/.test(appState) && next === 'active') startUp.handleAppState()
      appState = next
    })

    timers.add(setTimeout(() => begin(true), 100))
    return () => {
      startUp.leave()
      ignoreConnectivity()
      foreground.remove()
      timers.forEach(clearTimeout)
    }
    // A new `refresh` begins everything again.
  }, [dispatch, refresh])

  return { isVpn, hasTitle: shown.hasTitle }
}
