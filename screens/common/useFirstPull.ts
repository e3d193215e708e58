import { useEffect, useRef, useState } from 'react'

import { useIsOpen } from '../../navigation/navigation'
import { store } from '../../state/store'
import type { TextKey } from '../../texts/fa'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'
import { useConnected } from '../../utils/useConnected'

interface Pull {
  /** Run one after another, whatever the earlier ones brought. */
  calls: readonly ((userID: number, token: string) => Promise<{ type: string }>)[]
  done: TextKey
  failed: TextKey
}

/**
 * Downloads once what a screen shows, as soon as there is a connection, and tells how it went. What is stored stays on
 * view meanwhile; only who has nothing yet is shown that something comes, and needn't wait for it.
 */
export function useFirstPull({ calls, done, failed }: Pull) {
  const isConnected = useConnected()
  const isOpen = useIsOpen()
  const hasStarted = useRef(false)
  const [isPulling, setPulling] = useState(false)
  useEffect(() => {
    if (!isConnected || hasStarted.current) return
    hasStarted.current = true
    const pull = async () => {
      setPulling(true)
      const { userID, token } = store.getState().userData
      const types: string[] = []
      for (const call of calls) types.push((await call(userID, token)).type)
      setPulling(false)
      if (!isOpen()) return
      if (types.every((type) => type.endsWith('uccess'))) SnackBars.show(snackBarTypes.success, done)
      else SnackBars.show(snackBarTypes.warning, failed)
    }
    void pull()
  }, [isConnected])
  return { isPulling, stopWaiting: () => setPulling(false) }
}
