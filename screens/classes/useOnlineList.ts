import { useEffect, useEffectEvent, useRef, useState } from 'react'

import { onConnectivity } from '../../platform/connectivity'
import { currentSession } from '../../server/session'
import { useIsRejected } from '../common/useIsRejected'
import { failureOf, type Failure } from './requests'

interface Answer<Subject, Row> {
  readonly subject?: Subject
  readonly rows?: readonly Row[]
  readonly failure?: Failure
}

const nothing: Answer<never, never> = {}

/**
 * A list that only the service has, about a school, a class and so on; without a subject nothing is asked. While it is read
 * again the old one stays, and only the answer to the newest question counts. What failed for want of a connection is read
 * again once there is one. Once the service has ended the session no list helps any more, and `failure` leads to the sign-in.
 */
export function useOnlineList<Subject, Row>(
  subject: Subject | undefined,
  ask: (subject: Subject) => Promise<{ result: readonly Row[] | string }>,
) {
  const [answer, setAnswer] = useState<Answer<Subject, Row>>(nothing)
  const newest = useRef<Promise<unknown>>(undefined)

  /** `isShown`: the list on view says already what has changed, and stays if it can't be read again. */
  async function read(isShown = false) {
    if (subject === undefined) return
    const question = ask(subject)
    newest.current = question
    setAnswer((before) => (before.failure ? nothing : before))
    const { result } = await question
    const next: Answer<Subject, Row> =
      typeof result === 'string' ? { subject, failure: await failureOf(result) } : { subject, rows: result }
    if (newest.current !== question) return
    setAnswer((before) => (isShown && next.failure && before.rows ? before : next))
  }
  const begin = useEffectEvent(read)
  useEffect(() => void begin(), [subject])
  const tryAgain = useEffectEvent((isConnected: boolean) => void (isConnected && answer.failure?.isOffline && begin()))
  useEffect(() => onConnectivity(({ isConnected }) => tryAgain(isConnected)), [])

  const isRejected = useIsRejected()
  const ended = { rows: undefined, failure: { reason: currentSession().rejection, isOffline: false } }
  const { rows, failure } = isRejected ? ended : answer.subject === subject ? answer : nothing
  return {
    rows,
    failure,
    read: () => void read(),
    /** Shows at once what has changed, before the list is read again; it `stays` if that fails. */
    change(update: (rows: readonly Row[]) => readonly Row[], stays: boolean) {
      setAnswer((before) => (before.rows ? { subject, rows: update(before.rows) } : before))
      void read(stays)
    },
    /** Puts what the service has refused in place of the list. */
    refuse: async (message: string) =>
      setAnswer({ subject, failure: { ...(await failureOf(message)), isRefusal: true } }),
  }
}
