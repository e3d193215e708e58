import { isObject, matches, numberOf, objectsOf, parsed, textOf, type Json, type JsonObject, type Row } from './json'

/**
 * A way to misbehave. It hits requests whose path ends with `path`; `method`, `query` (each key with its value), `body`
 * (a part of its text) and `row` (some columns of a record that is sent) narrow it. It spares the first `after` of them
 * and ends after `times` hits.
 */
export interface Fault {
  path: string
  method?: string
  query?: Record<string, string>
  body?: string
  row?: Row
  after?: number
  times?: number

  /** Refuse with this sentence; nothing is stored. */
  message?: string
  code?: number
  /** Answer with this HTTP status and no body; nothing is stored. */
  status?: number
  /** Take new records for new ones, also those that were sent before. */
  isForgetful?: boolean
  /** Drop the connection without doing anything. */
  drop?: boolean
  /** Do what was asked, then drop the connection. */
  loseAnswer?: boolean
  /** Do what was asked, then drop the connection in the middle of the answer. */
  cut?: boolean
  /** Do what was asked, then let the answer wait; milliseconds. */
  wait?: number
  /** Do what was asked, and answer only then. */
  until?: Promise<void>
  /** Store the rows that were sent, but answer without every second one of them, or without their new ids. */
  leaveOut?: 'rows' | 'ids'
  /** Answer with these in front of the stored rows, whatever they are. */
  add?: Json[]
  /** Answer with the first page, whichever was asked for, as a careless cache does. */
  firstPage?: boolean
}

interface Asked {
  method: string
  path: string
  query: URLSearchParams
  raw: Buffer
}

export class Faults {
  private faults: { fault: Fault; seen: number; hits: number }[] = []

  add(fault: Fault) {
    this.faults.push({ fault, seen: 0, hits: 0 })
  }

  clear() {
    this.faults = []
  }

  /** The faults that this request meets, as one. */
  meet(asked: Asked): Partial<Fault> {
    const met = this.faults.filter(({ fault }) => isMeant(fault, asked))
    const due = met.filter((entry) => {
      const { after = 0, times = Infinity } = entry.fault
      if (entry.seen++ < after || entry.hits >= times) return false
      entry.hits++
      return true
    })
    const last = <Name extends keyof Fault>(name: Name) =>
      due.findLast(({ fault }) => fault[name] !== undefined)?.fault[name]
    return {
      message: last('message'),
      code: last('code'),
      status: last('status'),
      isForgetful: last('isForgetful'),
      drop: last('drop'),
      loseAnswer: last('loseAnswer'),
      cut: last('cut'),
      wait: last('wait'),
      until: last('until'),
      leaveOut: last('leaveOut'),
      add: last('add'),
      firstPage: last('firstPage'),
    }
  }
}

function isMeant({ path, method, query = {}, body, row }: Fault, asked: Asked) {
  return (
    asked.path.endsWith(path) &&
    (method === undefined || method === asked.method) &&
    Object.entries(query).every(([key, value]) => asked.query.get(key) === value) &&
    (body === undefined || asked.raw.includes(body)) &&
    (row === undefined || objectsOf(parsed(asked.raw.toString())).some((sent) => matches(sent, row)))
  )
}

const withoutID = (row: JsonObject) => {
  const names = Object.keys(row).flatMap((column) => /^Client(.+ID)$/.exec(column)?.[1] ?? [])
  return Object.fromEntries(Object.entries(row).filter(([column]) => !names.includes(column)))
}

/** A list as a careless service gives it. */
export function careless(answer: Json, { leaveOut, add = [] }: Partial<Fault>): Json {
  if (!isObject(answer) || !Array.isArray(answer.Value)) return answer
  const rows = objectsOf(answer.Value)
  const left =
    leaveOut === 'rows' ? rows.filter((_, at) => at % 2 === 1) : leaveOut ? rows.map(withoutID) : answer.Value
  return { ...answer, Value: [...add, ...left] }
}

/** Reads a fault that came over HTTP. */
export function faultOf(value: Json | undefined): Fault | undefined {
  if (!isObject(value) || typeof value.path !== 'string') return undefined
  const number = (name: string) => (value[name] == null ? undefined : numberOf(value[name]))
  const text = (name: string) => (value[name] == null ? undefined : textOf(value[name]))
  const query: JsonObject = isObject(value.query) ? value.query : {}
  return {
    path: value.path,
    method: text('method'),
    query: Object.fromEntries(Object.entries(query).map(([key, wanted]) => [key, textOf(wanted)])),
    body: text('body'),
    row: isObject(value.row) ? value.row : undefined,
    after: number('after'),
    times: number('times'),
    message: text('message'),
    code: number('code'),
    status: number('status'),
    isForgetful: value.isForgetful === true || undefined,
    drop: value.drop === true || undefined,
    loseAnswer: value.loseAnswer === true || undefined,
    cut: value.cut === true || undefined,
    wait: number('wait'),
    leaveOut: value.leaveOut === 'rows' || value.leaveOut === 'ids' ? value.leaveOut : undefined,
    add: Array.isArray(value.add) ? value.add : undefined,
    firstPage: value.firstPage === true || undefined,
  }
}
