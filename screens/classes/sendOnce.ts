import { currentSession } from '../../server/session'

interface Change<Row, Found, Answer> {
  /** The service's list that shows the change. */
  list: () => Promise<{ result: readonly Row[] | string }>
  /** What the list shows once the change has been made; nothing before. */
  find: (rows: readonly Row[]) => Found | false | undefined
  /** Gets the list where it was read before. */
  send: (rows?: readonly Row[]) => Promise<Answer>
}

/** What waits for its answer, perhaps since before its screen was left. */
const underWay = new Map<string, Promise<unknown>>()

/**
 * Asks the service for something that mustn't happen twice. When the answer gets lost, the service's list tells whether it
 * has happened: at once, and again before the next try, which is `isUncertain`. While the list can't be read, nothing goes out.
 * Who asks for the same meanwhile waits for that answer first: `name` tells this change from all others. `isOver`: the teacher
 * has signed out since.
 */
export async function sendOnce<Row, Found, Answer extends { ok: boolean; isLost?: boolean }>(
  name: string,
  isUncertain: boolean,
  { list, find, send }: Change<Row, Found, Answer>,
) {
  interface Seen {
    rows?: readonly Row[]
    found?: Found | false
    /** Why the list can't be seen. */
    message?: string
  }
  const look = async (): Promise<Seen> => {
    const { result } = await list()
    return typeof result === 'string' ? { message: result } : { rows: result, found: find(result) }
  }
  const session = currentSession()
  async function ask(earlier?: Promise<unknown>) {
    await earlier
    const before: Seen = isUncertain || earlier ? await look() : {}
    if (before.message !== undefined)
      return { ok: false, isLost: true, message: before.message, code: undefined } as const
    if (before.found) return { ok: true, result: before.found } as const
    const answer = await send(before.rows)
    const { found }: Seen = answer.isLost && !session.isEnded ? await look() : {}
    return found ? ({ ok: true, result: found } as const) : answer
  }
  const asking = ask(underWay.get(name))
  underWay.set(name, asking)
  try {
    return { ...(await asking), isOver: session.isEnded }
  } finally {
    if (underWay.get(name) === asking) underWay.delete(name)
  }
}

const uncertain = new Set<string>()

/** The same for a change of something that is there already. */
export async function changeOnce<Row, Answer extends { ok: boolean; isLost?: boolean }>(
  name: string,
  change: Change<Row, boolean, Answer>,
) {
  const answer = await sendOnce(name, uncertain.has(name), change)
  if (answer.isLost) uncertain.add(name)
  else uncertain.delete(name)
  return answer
}

const plain = (value: unknown) => (typeof value === 'string' ? value.trim() : value) || undefined

/** Whether the service has a record as it was sent. What was left out may be anything. */
export function isAsSent<Sent extends object>(sent: Sent, row: { readonly [name in keyof Sent]?: unknown }) {
  for (const name in sent) if (sent[name] !== undefined && plain(sent[name]) !== plain(row[name])) return false
  return true
}
