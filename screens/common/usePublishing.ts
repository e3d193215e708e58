import { useRef, useState } from 'react'

import type { TextKey } from '../../texts/fa'
import { global_NoInternet } from '../../texts/keys'
import { GetCurrentDate } from '../../utils/dates'
import { SnackBars, snackBarTypes, type SnackBarType } from '../../utils/snackBars'
import { useConnected } from '../../utils/useConnected'

/** A step answers false where the save has to end; the teacher then reads why. */
type Step = readonly [run: () => boolean | Promise<boolean>, failure: TextKey, type?: SnackBarType]

/** What a sender has to know about the attempts to save what one form says. */
export interface Attempt {
  /** When the first one began: by it a new record is known, whatever id the service gives it. */
  begun: string
  /** An earlier editor may have sent something whose answer was lost. */
  isUncertain: boolean
  /** Called before something goes out. */
  onSend: () => void
}

interface Draft {
  fields: { begun?: string }
  change: (fields: { begun: string }) => void
}

/** The sender of an editor, made for its first attempt to save. It goes on with what was begun before the form was left. */
export function useSender<Sender>({ fields, change }: Draft, create: (attempt: Attempt) => Sender) {
  const sender = useRef<Sender>(undefined)
  const hasSent = useRef(fields.begun !== undefined)
  return {
    /** Whether anything of the form has ever gone out. */
    hasSent: () => hasSent.current,
    sender() {
      const begun = fields.begun ?? GetCurrentDate()
      const onSend = () => {
        hasSent.current = true
        change({ begun })
      }
      return (sender.current ??= create({ begun, isUncertain: fields.begun !== undefined, onSend }))
    },
  }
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
