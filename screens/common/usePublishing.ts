import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState, useSyncExternalStore } from 'react'

import type { TextKey } from '../../texts/fa'
import { global_NoInternet } from '../../texts/keys'
import { createChannel } from '../../utils/channel'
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

interface Save {
  /** The first thing that the form lacks. */
  refusal?: TextKey
  steps: readonly Step[]
  /** After the last step, before the editors that show this work close. */
  onSaved: () => void
}

/** The saves under way, by the draft whose work they send. They go on whatever the screens do. */
const underWay = new Map<string, { readonly isQuiet: boolean }>()
const changes = createChannel()
const saved = createChannel<string>()

export const isBeingSaved = (key: string) => underWay.has(key)

/**
 * A new record may stand at the service though the answer to its save was lost, or a colleague has deleted what half of a save
 * had made. Its editor then begins empty.
 */
export const useSettled = (draft: { key: string; begun?: string; drop: () => void }, isSettled: () => boolean) =>
  useLayoutEffect(() => {
    if (draft.begun && !underWay.has(draft.key) && isSettled()) draft.drop()
  }, [])

/**
 * The save of an editor whose work goes straight to the service: one at a time, step by step, and only with a connection.
 * Whoever leaves the editor and returns sees it running. `key` names the draft; `close` ends each editor of it that is open
 * when all has been sent.
 */
export function usePublishing(key: string, close: () => void) {
  const isConnected = useConnected()
  const isSending = useSyncExternalStore(changes.listen, () => underWay.get(key)?.isQuiet === false)
  const [isSaved, setSaved] = useState(false) // The form doesn't come back while the editor closes.
  const end = useEffectEvent((name: string) => {
    if (name !== key) return
    setSaved(true)
    close()
  })
  useEffect(() => saved.listen((name) => end(name)), [])

  return {
    isSending: isSending || isSaved,
    isConnected,
    /** `isQuiet` leaves the form on view. */
    async publish({ refusal, steps, onSaved }: Save, isQuiet = false) {
      if (underWay.has(key)) return
      const missing = isConnected ? refusal : global_NoInternet
      if (missing) return void SnackBars.show(snackBarTypes.error, missing)
      underWay.set(key, { isQuiet })
      changes.send()
      for (const [run, failure, type = snackBarTypes.error] of steps) {
        if (await run()) continue
        SnackBars.show(type, failure)
        underWay.delete(key)
        return changes.send()
      }
      onSaved()
      saved.send(key) // Still under way: an editor that closes now has nothing to give up.
      underWay.delete(key)
      changes.send()
    },
  }
}
