import { useEffect, useEffectEvent, useRef, useState } from 'react'

import { useIsOpen } from '../../navigation/navigation'
import { credentials } from '../../state/store'
import type { TextKey } from '../../texts/fa'
import { global_semesterEmptyError } from '../../texts/keys'
import { t } from '../../texts/translator'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'
import { useConnected } from '../../utils/useConnected'

interface Pull {
  /** Run one after another, whatever the earlier ones brought. */
  calls: readonly ((userID: number, token: string) => Promise<{ ok: boolean; result: string }>)[]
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
  const pull = useEffectEvent(async () => {
    setPulling(true)
    const failures: string[] = []
    for (const call of calls) {
      const { ok, result } = await call(...credentials())
      if (!ok) failures.push(result)
    }
    setPulling(false)
    if (!isOpen()) return
    if (failures.length === 0) return SnackBars.show(snackBarTypes.success, done)
    const isBetweenSemesters = failures.includes(t(global_semesterEmptyError))
    SnackBars.show(snackBarTypes.warning, isBetweenSemesters ? global_semesterEmptyError : failed)
  })
  useEffect(() => {
    if (!isConnected || hasStarted.current) return
    hasStarted.current = true
    void pull()
  }, [isConnected])
  return { isPulling, stopWaiting: () => setPulling(false) }
}
