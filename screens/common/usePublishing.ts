import { useRef, useState } from 'react'

import type { TextKey } from '../../texts/fa'
import { global_NoInternet } from '../../texts/keys'
import { SnackBars, snackBarTypes, type SnackBarType } from '../../utils/snackBars'
import { useConnected } from '../../utils/useConnected'

/** A step answers false where the save has to end; the teacher then reads why. */
type Step = readonly [run: () => boolean | Promise<boolean>, failure: TextKey, type?: SnackBarType]

/** The save of an editor whose work goes straight to the service: one at a time, step by step, and only with a connection. */
export function usePublishing() {
  const isConnected = useConnected()
  const [isSending, setSending] = useState(false)
  const isUnderWay = useRef(false) // Two presses can come before the button has gone.
  const [leaving] = useState(() => new AbortController())

  return {
    /** True from the first step on; it stays so after the last one, since the editor closes then. */
    isSending,
    /** Ends an upload under way, for an editor that is left. */
    cancel: () => leaving.abort(),
    signal: leaving.signal,
    /** True when all steps are done. `refusal` is the first thing that the form lacks. */
    async publish(refusal: TextKey | undefined, steps: readonly Step[]) {
      if (isUnderWay.current) return false
      const missing = isConnected ? refusal : global_NoInternet
      if (missing) {
        SnackBars.show(snackBarTypes.error, missing)
        return false
      }
      isUnderWay.current = true
      setSending(true)
      for (const [run, failure, type = snackBarTypes.error] of steps) {
        if (await run()) continue
        SnackBars.show(type, failure)
        isUnderWay.current = false
        setSending(false)
        return false
      }
      return true
    },
  }
}
