/**
 * The time between one sign-in and the next sign-out. Every request and every run belongs to the session in which it
 * started; once that has ended it stores nothing, sends nothing more and leaves the request header alone.
 */
export interface Session {
  readonly isEnded: boolean
}

const begin = () => ({ isEnded: false })
let current = begin()

/** What starts now belongs to this session. A run keeps it and hands it to each of its requests. */
export const currentSession = (): Session => current

/** At every sign-in, sign-out and full wipe: whatever is still under way has no say any more. */
export function startNewSession() {
  current.isEnded = true
  current = begin()
}
