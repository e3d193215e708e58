import { keepAwake } from '../../platform/keepAwake'
import { currentSession, type Session } from '../session'
import { isUnderWay, type ProgressListener } from './progress'

/** A download or an upload of many kinds of data, one step for each kind. */
export interface Run {
  readonly session: Session
  /** Who hears of the steps; a quiet refresh has nobody. */
  readonly listener?: ProgressListener
  /** Lets a quiet refresh end first, which may bring the same. */
  readonly isPatient: boolean
  /** How many steps make the whole, and how many of them are done. */
  steps: number
  done: number
  /** Nobody waits for it any more: like a quiet refresh, it gives way to the next run. */
  isLeft: boolean
  /** Set from outside: the run ends after the request that is under way. */
  isStopped: boolean
  /** Ended when "send" is pressed meanwhile: nothing waits for the file on its way, and a synchronisation begins anew. */
  round: AbortController
}

export const startRun = (steps: number, listener?: ProgressListener, { isPatient = false } = {}): Run => ({
  session: currentSession(),
  listener,
  isPatient,
  steps,
  done: 0,
  isLeft: listener === undefined,
  isStopped: false,
  round: new AbortController(),
})

/** A run that was stopped, or whose session has ended, asks for nothing more and tells nothing more. */
export const isOver = ({ session, isStopped }: Run) => session.isEnded || isStopped

export const endRounds = () => turns.forEach(({ run }) => run.round.abort())

interface Turn {
  readonly run: Run
  readonly ended: Promise<unknown>
}

/** The run under way and those that wait for it. */
let turns: readonly Turn[] = []

/** The teacher closes the list of a run that is still under way. It goes on, as long as nobody starts another one. */
export function leaveRun(listener: ProgressListener) {
  for (const { run } of turns) if (run.listener === listener) run.isLeft = true
}

/**
 * One run at a time in the whole process, because two would send the same rows: a later one waits for its turn. A quiet
 * refresh gives way instead, and so does a download that was left. Patient runs bring only a part: they give way to later
 * ones alone, and keep no refresh away. Nothing comes back from a run that didn't take place, because another one under way
 * brings the same.
 */
export async function runAlone<Result>(run: Run, work: () => Promise<Result>): Promise<Result | undefined> {
  const { listener, session } = run
  const before = turns.filter((turn) => !turn.run.session.isEnded)
  const isWhole = ({ run: other }: Turn) => !other.isPatient
  if (listener ? isUnderWay(listener.now()) : !run.isPatient && before.some(isWhole)) return undefined
  if (!run.isPatient) for (const turn of before) if (turn.run.isLeft) turn.run.isStopped = true

  const end = listener?.begin(session)
  const begun = Promise.allSettled(before.map(({ ended }) => ended)).then(work)
  const result = listener ? keepAwake(begun) : begun
  const turn: Turn = { run, ended: result }
  turns = [...before, turn]
  try {
    return await result
  } finally {
    turns = turns.filter((other) => other !== turn)
    end?.()
  }
}
