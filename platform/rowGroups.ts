import { answerOf, stored } from './indexedDb'

/** Rows rest in groups: a browser reads and writes a few large texts faster than many small ones. */
export const groupSize = 100

export interface Group {
  /** A JSON list with a row (or null) for each slot. */
  readonly text: string
  readonly hasUnsent: boolean
}

/** The groups of each table by their number. */
export type Groups = Map<string, (Group | undefined)[]>

/** What rests beside the groups. `commit` is the last commit whose rows the groups hold. */
export interface Values {
  readonly commit: number
  readonly greatestIds: Readonly<Record<string, number>>
  readonly marks: Readonly<Record<string, string>>
}

export function groupOf(rows: readonly (object | null | undefined)[], isUnsent: (row: object, at: number) => boolean) {
  if (!rows.some(Boolean)) return undefined
  return {
    text: JSON.stringify(Array.from(rows, (row) => row ?? null)),
    hasUnsent: rows.some((row, at) => row != null && isUnsent(row, at)),
  }
}

const groupStore = 'groups'
const valueStore = 'values'

/**
 * Opens the groups. Someone may clear the browser's data while the application runs: the groups that it still writes would
 * look like all that there are, so it has to find the old ones again. The next page starts anew.
 */
export function openGroups({ mustExist = false } = {}) {
  const request = indexedDB.open('records', 1)
  request.onupgradeneeded = () => {
    if (mustExist) return request.transaction?.abort()
    request.result.createObjectStore(groupStore)
    request.result.createObjectStore(valueStore)
  }
  return answerOf(request)
}

export async function readGroups(database: IDBDatabase) {
  const transaction = database.transaction([groupStore, valueStore])
  const store = transaction.objectStore(groupStore)
  const [keys, found, values]: [IDBValidKey[], Group[], Values | undefined] = await Promise.all([
    answerOf(store.getAllKeys()),
    answerOf(store.getAll()),
    answerOf(transaction.objectStore(valueStore).get(valueStore)),
  ])
  const groups: Groups = new Map()
  keys.forEach((key, at) => {
    const [table = '', number] = String(key).split('/')
    const ofTable = groups.get(table) ?? []
    ofTable[Number(number)] = found[at]
    groups.set(table, ofTable)
  })
  return { groups, values: values ?? { commit: 0, greatestIds: {}, marks: {} } }
}

/** Writes groups and values together: after a crash they still speak of the same commits. */
export async function writeGroups(
  database: IDBDatabase,
  groups: ReadonlyMap<string, Group | undefined>,
  values: Values,
) {
  const transaction = database.transaction([groupStore, valueStore], 'readwrite', { durability: 'strict' })
  const store = transaction.objectStore(groupStore)
  for (const [key, group] of groups) {
    if (group) store.put(group, key)
    else store.delete(key)
  }
  transaction.objectStore(valueStore).put(values, valueStore)
  await stored(transaction)
}
