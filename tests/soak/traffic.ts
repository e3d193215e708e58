type Rows = readonly object[]

/** What the phones send, as the network sees it. Some rules can only be watched there. */
export interface Traffic {
  /** The list in the latest request. */
  sending: Rows
  /** To be told each list that the service has taken. */
  whenTaken: (rows: Rows) => void
  /** Runs when the service has done a request, before its answer arrives. */
  beforeAnswer?: () => Promise<void>
  /** Tokens with which nobody may ask any more. */
  readonly signedOut: Set<string>
  readonly problems: string[]
}

/** Parents that a record names by the id of its phone alone. */
const unknownParents = (row: object) =>
  Object.entries(row).flatMap(([column, id]) => {
    const [, parent] = /^FK_Client(.+)ID$/.exec(column) ?? []
    return parent && id && !Reflect.get(row, `FK_${parent}ID`) ? [parent] : []
  })

export function watchTraffic(send: typeof fetch) {
  const traffic: Traffic = { sending: [], whenTaken: () => undefined, signedOut: new Set(), problems: [] }
  globalThis.fetch = async (address, options) => {
    const path = new URL(String(address)).pathname
    const sent: unknown = typeof options?.body === 'string' ? JSON.parse(options.body) : undefined
    const rows: Rows = Array.isArray(sent) ? sent : []
    for (const parent of rows.flatMap(unknownParents)) traffic.problems.push(`${path}: a record left before its ${parent}`)
    if (traffic.signedOut.has(String(new Headers(options?.headers).get('key')))) {
      traffic.problems.push(`${path}: asked after signing out`)
    }
    traffic.sending = rows
    const answer = await send(address, options).catch((failure: unknown) => failure)
    if (answer instanceof Response) {
      const result: unknown = await answer.clone().json().catch(() => undefined)
      if (rows.length > 0 && (result as { IsError?: boolean } | undefined)?.IsError === false) traffic.whenTaken(rows)
    }
    await traffic.beforeAnswer?.()
    if (answer instanceof Response) return answer
    throw answer
  }
  return traffic
}
