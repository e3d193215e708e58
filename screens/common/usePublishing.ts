import { useEffect, useEffectEvent, useRef, useState, useSyncExternalStore } from 'react'

import { reportCrash } from '../../platform/crashReports'
import { currentSession } from '../../server/session'
import type { TextKey } from '../../texts/fa'
import { global_NoInternet } from '../../texts/keys'
import { t } from '../../texts/translator'
import { createChannel } from '../../utils/channel'
import { SnackBars, snackBarTypes, type SnackBarType } from '../../utils/snackBars'
import { useConnected } from '../../utils/useConnected'

/** True, or why the save has to end: false stands for the step's own `failure`, anything else are finished words. */
type Outcome = boolean | string
type Step = readonly [run: () => Outcome | Promise<Outcome>, failure: TextKey, type?: SnackBarType]

/** What breaks while a step runs, such as the storage of a full device, ends it like a refusal. */
async function outcomeOf([run]: Step) {
  try {
    return await run()
  } catch (error) {
    reportCrash(error)
    return false
  }
}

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

interface BegunDraft<Fields> {
  key: string
  typed: Fields
  /** When a save of it began; nothing if none has. */
  begun?: string
  dropSaved: (saved: Fields) => void
}

/**
 * A new record may stand at the service though the answer to its save was lost, or a colleague has deleted what half of a save
 * had made. Its editor waits until `isSettled` has asked the service, and then begins empty. Meanwhile a `WaitingView` with
 * what this gives back stands in place of the form; without a connection the form itself does.
 */
export function useSettled<Fields>(
  draft: BegunDraft<Fields>,
  isSettled: (left: Fields) => Promise<boolean | undefined>,
) {
  const isConnected = useConnected(true)
  const [left, setLeft] = useState(draft.begun && !underWay.has(draft.key) ? draft.typed : undefined)
  const [hasFailed, setFailed] = useState(false)
  async function look() {
    if (!left) return
    setFailed(false)
    const answer = await isSettled(left)
    if (answer) draft.dropSaved(left)
    if (answer === undefined) setFailed(true)
    else setLeft(undefined)
  }
  const begin = useEffectEvent(look)
  useEffect(() => void (isConnected && begin()), [isConnected])
  if (!left || !isConnected) return undefined
  return { onRetry: hasFailed ? () => void look() : undefined }
}

/**
 * The save of an editor whose work goes straight to the service: one at a time, step by step, and only with a connection.
 * Whoever leaves the editor and returns sees it running. `key` names the draft; `close` ends each editor of it that is open
 * when all has been sent.
 */
export function usePublishing(key: string, close: () => void) {
  const isConnected = useConnected()
  const isSending = useSyncExternalStore(changes.listen, () => underWay.get(key)?.isQuiet === false)
  const [isSaved, setSaved] = useState(false) // The form doesn't come back while the editor closes.
  const [isRejected, setRejected] = useState(false)
  const end = useEffectEvent((name: string) => {
    if (name !== key) return
    setSaved(true)
    close()
  })
  useEffect(() => saved.listen((name) => end(name)), [])

  return {
    isSending: isSending || isSaved,
    isConnected,
    /** A save has failed and no other can succeed: the service has ended the session. */
    isRejected,
    /** `isQuiet` leaves the form on view. */
    async publish({ refusal, steps, onSaved }: Save, isQuiet = false) {
      if (underWay.has(key)) return
      const missing = isConnected ? refusal : global_NoInternet
      if (missing) return SnackBars.show(snackBarTypes.error, missing)
      underWay.set(key, { isQuiet })
      changes.send()
      try {
        for (const step of steps) {
          const outcome = await outcomeOf(step)
          if (outcome === true) continue
          const [, failure, type = snackBarTypes.error] = step
          setRejected(currentSession().isRejected)
          return SnackBars.show(type, outcome || t(failure), { translate: false })
        }
        onSaved()
        saved.send(key) // Still under way: an editor that closes now has nothing to give up.
      } finally {
        underWay.delete(key)
        changes.send()
      }
    },
  }
}
