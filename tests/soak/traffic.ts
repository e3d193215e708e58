type Rows = readonly object[]

/** What the phones send, as the network sees it. Some rules can only be watched there. */
export interface Traffic {
  /** The list in the latest request. */
  sending: Rows
  /** To be told each list that leaves, and when its phone has read a table for it. */
  whenLeaving: (rows: Rows, readAt: (table: string, semesterID: unknown) => number | undefined) => void
  /** A phone starts a run: what it has read before doesn't count for what it sends now. */
  begin: (token: string) => void
  /** To be told each list that the service has taken. */
  whenTaken: (rows: Rows) => void
  /** Runs when the service has done a request, before its answer arrives. */
  beforeAnswer?: () => Promise<void>
  /** Tokens with which nobody may ask any more. */
  readonly signedOut: Set<string>
  readonly problems: string[]
  /** Tokens of full devices: these can't keep in mind what was refused. */
  readonly full: Set<string>
  /** How often an application was closed or a session has ended: the answer under way isn't heard. */
  interruptions: number
  /** Before a new run. */
  forget(): void
}

/** By what a new record is known before the service has given it an id; nothing for one that has an id. */
function markOf(row: object) {
  const [column = '', table = ''] = Object.keys(row).flatMap((name) => /^Client(.+)ID$/.exec(name) ?? [])
  return Reflect.get(row, `${table}ID`)
    ? undefined
    : [column, Reflect.get(row, column), Reflect.get(row, 'CreateDate')].join(' ')
}

/** Parents that a record names by the id of its phone alone. */
const unknownParents = (row: object) =>
  Object.entries(row).flatMap(([column, id]) => {
    const [, parent] = /^FK_Client(.+)ID$/.exec(column) ?? []
    return parent && id && !Reflect.get(row, `FK_${parent}ID`) ? [parent] : []
  })

export function watchTraffic(send: typeof fetch) {
  /** New records that were only ever refused, and those that the service may have. */
  const refused = new Set<string>()
  const known = new Set<string>()
  /** By phone, table and semester. */
  const readings = new Map<string, Map<string, number>>()
  const traffic: Traffic = {
    sending: [],
    whenLeaving: () => undefined,
    begin: (token) => void readings.set(token, new Map()),
    whenTaken: () => undefined,
    signedOut: new Set(),
    problems: [],
    full: new Set(),
    interruptions: 0,
    forget() {
      refused.clear()
      known.clear()
      traffic.problems.length = 0
    },
  }
  function keep(path: string, rows: Rows, isRefused: boolean) {
    for (const row of rows) {
      const mark = markOf(row)
      if (!mark) continue
      if (Reflect.get(row, 'IsDeleted') && refused.has(mark) && !known.has(mark)) {
        traffic.problems.push(`${path}: a record that was only ever refused was sent as deleted`)
      }
      const outcome = isRefused ? refused : known
      outcome.add(mark)
    }
  }
  globalThis.fetch = async (address, options) => {
    const { pathname: path, searchParams } = new URL(String(address))
    const sent: unknown = typeof options?.body === 'string' ? JSON.parse(options.body) : undefined
    const rows: Rows = Array.isArray(sent) ? sent : []
    for (const parent of rows.flatMap(unknownParents))
      traffic.problems.push(`${path}: a record left before its ${parent}`)
    const token = String(new Headers(options?.headers).get('key'))
    if (traffic.signedOut.has(token)) {
      traffic.problems.push(`${path}: asked after signing out`)
    }
    traffic.sending = rows
    const [, table] = /Get(\w+)sBySemesterID/.exec(path) ?? []
    if (table) readings.get(token)?.set(`${table} ${searchParams.get('semesterID')}`, Date.now())
    if (rows.length > 0)
      traffic.whenLeaving(rows, (name, semesterID) => readings.get(token)?.get(`${name} ${String(semesterID)}`))
    const answer = await send(address, options).catch((failure: unknown) => failure)
    const result: unknown =
      rows.length > 0 && answer instanceof Response
        ? await answer
            .clone()
            .json()
            .catch(() => undefined)
        : undefined
    const { IsError } = (result ?? {}) as { IsError?: boolean }
    if (IsError === false) traffic.whenTaken(rows)
    const { interruptions } = traffic
    await traffic.beforeAnswer?.()
    const isHeard = !traffic.full.has(token) && interruptions === traffic.interruptions
    keep(path, rows, IsError === true && isHeard)
    if (answer instanceof Response) return answer
    throw answer
  }
  return traffic
}
