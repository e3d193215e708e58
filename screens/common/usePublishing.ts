import { useRef, useState } from 'react'

import type { TextKey } from '../../texts/fa'
import { global_NoInternet } from '../../texts/keys'
import { SnackBars, snackBarTypes, type SnackBarType } from '../../utils/snackBars'
import { useConnected } from '../../utils/useConnected'

/** A step answers false where the save has to end; the teacher then reads why. */
type Step = readonly [run: () => boolean | Promise<boolean>, failure: TextKey, type?: SnackBarType]

/**
 * What an editor has found of its record, with all that belongs to it. When a colleague deletes the record meanwhile, the
 * form keeps what it showed last: the next save brings it back.
 */
export function useLastFound<Found>(found: Found | undefined) {
  const last = useRef(found)
  if (found) last.current = found
  return last.current
}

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
    isConnected,
    /** True when all steps are done. `refusal` is the first thing that the form lacks; `isQuiet` leaves the form on view. */
    async publish(refusal: TextKey | undefined, steps: readonly Step[], isQuiet = false) {
      if (isUnderWay.current) return false
      const missing = isConnected ? refusal : global_NoInternet
      if (missing) {
        SnackBars.show(snackBarTypes.error, missing)
        return false
      }
      isUnderWay.current = true
      setSending(!isQuiet)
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
