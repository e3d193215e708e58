import { createChannel } from '../utils/channel'

/**
 * The time between one sign-in and the next sign-out. Every request and every run belongs to the session in which it
 * started; once that has ended it stores nothing, sends nothing more and leaves the request header alone.
 */
export interface Session {
  readonly isEnded: boolean
  /** The service doesn't know the teacher's credentials any more: what waits can only leave after a new sign-in. */
  readonly isRejected: boolean
  /** What the service has said about that. */
  readonly rejection: string
}

/** The service's word for that, in the answer to whichever call. */
export const CODE_SESSION_REJECTED = 3

const begin = () => ({ isEnded: false, isRejected: false, rejection: '' })
let current = begin()

/** What starts now belongs to this session. A run keeps it and hands it to each of its requests. */
export const currentSession = (): Session => current

/** Tells what is on view that only a new sign-in helps. */
export const rejections = createChannel()

export function rejectSession(words = '') {
  current.isRejected = true
  current.rejection = words
  rejections.send()
}

/** At every sign-in, sign-out and full wipe: whatever is still under way has no say any more. */
export function startNewSession() {
  current.isEnded = true
  current = begin()
}
