import { openSession, schoolsOf } from './callers'
import type { Fault } from './faults'
import { matches, numberOf, textOf, type Json, type Row } from './json'
import type { PushMessage } from './push'
import type { LoggedRequest, State } from './state'
import type { TableName } from './tables'
import { startSemester } from './world/semester'
import type { WorldName } from './world/world'

/** What tests and curious people do with the stand-in. All but `hold` goes over HTTP, too (see `controlCalls.ts`). */
export interface Control {
  /** Begins again with a fresh world. */
  reset(world?: WorldName): void
  misbehave(fault: Fault): void
  /** Keeps the answers to such requests back until the function that it gives is called. */
  hold(fault: Fault): () => void
  /** Ends all misbehaviour. */
  behave(): void
  /** The stored rows of a table, deleted ones too; only those with the given values when there are some. */
  rows(table: TableName, wanted?: Row): Row[]
  /** As a colleague would: stamped with the present time, so that downloads bring it. */
  change(table: TableName, id: number, values: Row): Row | undefined
  insert(table: TableName, values: Row): Row
  remove(table: TableName, id: number): Row | undefined
  /** Sets a server setting: `setVariable('LoginType', 'Email')`. */
  setVariable(name: string, value: string): void
  /** A new semester begins in a school, with the same classes and students; gives its id. */
  startSemester(schoolID: number): number
  /** Sends a push message to a teacher's devices, one device or a topic; gives how many were reached. */
  push(to: { userID?: number; token?: string; topic?: string }, message: PushMessage): number
  /** Credentials for a teacher, without the way through the forms. */
  signIn(userID: number): { userID: number; token: string; schools: number[] }
  /** Every request to the service since the start or the last `forgetRequests`, oldest first. */
  requests(pathEnd?: string): LoggedRequest[]
  forgetRequests(): void
  analytics(): Json[]
  crashes(): Json[]
}

export const controlOf = (state: State): Control => ({
  reset: (world) => state.reset(world),
  misbehave: (fault) => state.faults.add(fault),
  hold(fault) {
    let answer = () => {}
    const until = new Promise<void>((resolve) => void (answer = resolve))
    state.faults.add({ ...fault, until })
    return answer
  },
  behave: () => state.faults.clear(),
  rows: (table, wanted = {}) => state.data.all(table).filter((row) => matches(row, wanted)),
  change: (table, id, values) => state.data.change(table, id, values),
  insert: (table, values) => state.data.insert(table, values),
  remove: (table, id) => state.data.remove(table, id),
  setVariable(name, value) {
    const Key = `Environment.${name}`
    const [known] = state.data.find('AppVariable', { Key })
    if (known) state.data.change('AppVariable', known.AppVariableID, { Value: value })
    else state.data.insert('AppVariable', { Key, Value: value })
  },
  startSemester: (schoolID) => startSemester(state.data, schoolID),
  push: (to, message) => state.push.send(to, message),
  signIn(userID) {
    const session = openSession(state.data, userID)
    return {
      userID: numberOf(session.UserID),
      token: textOf(session.Token),
      schools: [...schoolsOf(state.data, userID)],
    }
  },
  requests: (pathEnd = '') => state.requests.filter(({ path }) => path.endsWith(pathEnd)),
  forgetRequests() {
    state.requests = []
  },
  analytics: () => state.analytics,
  crashes: () => state.crashes,
})
