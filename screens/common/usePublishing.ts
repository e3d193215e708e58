import { useRef, useState } from 'react'

import type { TextKey } from '../../texts/fa'
import { global_NoInternet } from '../../texts/keys'
import { SnackBars, snackBarTypes, type SnackBarType } from '../../utils/snackBars'
import { useConnected } from '../../utils/useConnected'

/** A step answers false where the save has to end; the teacher then reads why. */
type Step = readonly [run: () => boolean | Promise<boolean>, failure: TextKey, type?: SnackBarType]

/**
 * What belongs to the record of an editor. When a colleague deletes the record, all of it may go, too: the form keeps
 * showing it then, and the next save brings it back.
 */
export function useLastLinks<Link>(links: readonly Link[]) {
  const last = useRef(links)
  if (links.length > 0) last.current = links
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
