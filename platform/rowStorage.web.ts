import type { Changes, OpenedStorage, RowStorage, StoredSlice, TableChanges } from './rowStorageContract'

/** Rows rest in groups: a browser reads and writes a few large texts faster than many small ones. */
const groupSize = 100
const journalPrefix = 'records.journal.'
/** Larger commits are pages of a download, which can be fetched again; the journal is for what a person has done. */
const journalLimit = 300
const retryAfter = 3000
/** So long the tab that is being reloaded may take to let go of its data. */
const patience = 1000

interface Group {
  readonly text: string
  readonly hasUnsent: boolean
}
type Groups = Map<string, (Group | undefined)[]>

/** What rests beside the groups. `commit` is the last commit whose rows the groups hold. */
interface Values {
  readonly commit: number
  readonly greatestIds: Changes['greatestIds']
  readonly marks: Readonly<Record<string, string>>
}

interface JournalEntry {
  readonly greatestIds: Changes['greatestIds']
  /** Marks that were taken away. A new mark has to wait for the rows that it speaks of. */
  readonly clearedMarks: readonly string[]
  readonly tables: readonly { table: string; isWhole: boolean; rows: readonly [number, object | null][] }[]
}

/**
 * In a browser the rows rest in IndexedDB, which answers later. So each commit is first put into a journal in local
 * storage, at once, and stays there until the groups hold it: closing the page loses nothing.
 */
export async function openRowStorage(_tables: readonly string[]): Promise<OpenedStorage> {
  if (!(await ownData())) return { whenFree: dataFree() }
  await navigator.storage?.persist?.()
  const database = await openIndexedDb()
  const stored = await readAll(database)
  const { groups, values } = await replayJournal(database, stored.groups, stored.values)
  return { storage: browserStorage(database, groups, values) }
}

// One tab owns the data

const lockName = 'records'

/** True in the one tab that holds the data; it keeps the lock for as long as it lives. */
const ownData = () =>
  new Promise<boolean>((resolve) => {
    if (!navigator.locks) return resolve(true)
    const signal = AbortSignal.timeout(patience)
    const holdForever = () => {
      resolve(true)
      return new Promise<void>(() => undefined)
    }
    navigator.locks.request(lockName, { signal }, holdForever).catch(() => resolve(false))
  })

const dataFree = async () => {
  await navigator.locks.request(lockName, () => undefined)
}

// IndexedDB

const groupStore = 'groups'
const valueStore = 'values'

function answer<T>(request: IDBRequest<T>) {
  return new Promise<T>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result)
    request.onerror = () => reject(request.error ?? new Error('The browser has refused its database.'))
  })
}

function openIndexedDb() {
  const request = indexedDB.open('records', 1)
  request.onupgradeneeded = () => {
    request.result.createObjectStore(groupStore)
    request.result.createObjectStore(valueStore)
  }
  return answer(request)
}

async function readAll(database: IDBDatabase) {
  const transaction = database.transaction([groupStore, valueStore])
  const store = transaction.objectStore(groupStore)
  const [keys, found, values]: [IDBValidKey[], Group[], Values | undefined] = await Promise.all([
    answer(store.getAllKeys()),
    answer(store.getAll()),
    answer(transaction.objectStore(valueStore).get(valueStore)),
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
function writeGroups(database: IDBDatabase, groups: ReadonlyMap<string, Group | undefined>, values: Values) {
  return new Promise<void>((resolve, reject) => {
    const transaction = database.transaction([groupStore, valueStore], 'readwrite')
    transaction.oncomplete = () => resolve()
    transaction.onabort = () => reject(transaction.error ?? new Error('The browser has refused to store the records.'))
    const store = transaction.objectStore(groupStore)
    for (const [key, group] of groups) {
      if (group) store.put(group, key)
      else store.delete(key)
    }
    transaction.objectStore(valueStore).put(values, valueStore)
  })
}

function groupOf(rows: readonly (object | null | undefined)[], isUnsent: (row: object, at: number) => boolean) {
  if (!rows.some(Boolean)) return undefined
  return {
    text: JSON.stringify(Array.from(rows, (row) => row ?? null)),
    hasUnsent: rows.some((row, at) => row != null && isUnsent(row, at)),
  }
}

// The journal

const journaledCommits = () =>
  Object.keys(localStorage)
    .filter((key) => key.startsWith(journalPrefix))
    .map((key) => Number(key.slice(journalPrefix.length)))
    .sort((a, b) => a - b)

const forget = (commit: number) => localStorage.removeItem(journalPrefix + commit)

function journalText({ tables, greatestIds, marks }: Changes) {
  const changed = tables.map(({ table, slots, rows }) => {
    // After a wipe it is shorter to say what is left.
    const left = slots.length > groupSize ? rows.flatMap((row, slot) => (row ? [slot] : [])) : undefined
    const isWhole = left !== undefined && left.length < slots.length
    const told = isWhole ? left : slots
    return { table, isWhole, rows: told.map((slot): [number, object | null] => [slot, rows[slot] ?? null]) }
  })
  if (changed.reduce((sum, { rows }) => sum + rows.length, 0) > journalLimit) return undefined
  const clearedMarks = Object.keys(marks).filter((name) => marks[name] === null)
  return JSON.stringify({ tables: changed, greatestIds, clearedMarks } satisfies JournalEntry)
}

/** Brings the commits that a closed page had only in its journal into the groups. */
async function replayJournal(database: IDBDatabase, groups: Groups, stored: Values) {
  const commits = journaledCommits()
  const changed = new Map<string, Group | undefined>()
  let values = stored
  for (const commit of commits.filter((number) => number > stored.commit)) {
    const entry: JournalEntry = JSON.parse(localStorage.getItem(journalPrefix + commit) ?? '')
    for (const { table, isWhole, rows } of entry.tables) {
      const ofTable = groups.get(table) ?? []
      groups.set(table, ofTable)
      const replace = (number: number, group: Group | undefined) => {
        ofTable[number] = group
        changed.set(`${table}/${number}`, group)
      }
      if (isWhole) ofTable.forEach((_, number) => replace(number, undefined))
      const byGroup = new Map<number, (object | null)[]>()
      for (const [slot, row] of rows) {
        const number = Math.floor(slot / groupSize)
        const list: (object | null)[] = byGroup.get(number) ?? JSON.parse(ofTable[number]?.text ?? '[]')
        list[slot % groupSize] = row
        byGroup.set(number, list)
      }
      for (const [number, list] of byGroup) replace(number, groupOf(list, (row) => 'IsSync' in row && row.IsSync === false))
    }
    const marks = Object.entries(values.marks).filter(([name]) => !entry.clearedMarks.includes(name))
    const greatestIds = { ...values.greatestIds, ...entry.greatestIds }
    values = { commit, greatestIds, marks: Object.fromEntries(marks) }
  }
  if (values !== stored) await writeGroups(database, changed, values)
  commits.forEach(forget)
  return { groups, values }
}

// The running application

function browserStorage(database: IDBDatabase, groups: Groups, opened: Values): RowStorage {
  let values = opened
  /** The groups that IndexedDB doesn't have yet in their present form. */
  let waiting = new Map<string, { change: TableChanges; number: number }>()
  let isWriting = false
  let hasFailed = false

  const sliceOf = (group: Group, number: number): StoredSlice => ({
    text: group.text,
    slots: Array.from({ length: groupSize }, (_, at) => number * groupSize + at),
  })

  /** Takes the rows as they are now, so one write holds all commits up to this moment and none by half. */
  async function writeWaiting() {
    const taken = waiting
    const upTo = values
    waiting = new Map()
    const texts = [...taken].map(([key, { change, number }]) => {
      const first = number * groupSize
      const group = groupOf(change.rows.slice(first, first + groupSize), (_, at) => change.unsent.has(first + at))
      return [key, group] as const
    })
    try {
      await writeGroups(database, new Map(texts), upTo)
      hasFailed = false
      journaledCommits()
        .filter((commit) => commit <= upTo.commit)
        .forEach(forget)
    } catch {
      hasFailed = true // A full disk, mostly. The journal still has the work; the next try takes everything again.
      waiting = new Map([...taken, ...waiting])
    }
    isWriting = false
    if (hasFailed || waiting.size > 0 || values !== upTo) writeLater(hasFailed ? retryAfter : 0)
  }

  function writeLater(delay = 0) {
    if (isWriting) return
    isWriting = true
    setTimeout(() => void writeWaiting(), delay)
  }

  function keepInJournal(changes: Changes, commit: number) {
    const text = journalText(changes)
    if (text === undefined) return
    try {
      localStorage.setItem(journalPrefix + commit, text)
    } catch (error) {
      if (hasFailed) throw error // Neither place takes the records: whoever writes has to hear it.
    }
  }

  return {
    greatestIds: opened.greatestIds,
    marks: opened.marks,

    read(table, fromSlot) {
      const ofTable = groups.get(table) ?? []
      for (let number = Math.floor(fromSlot / groupSize); number < ofTable.length; number += 1) {
        const group = ofTable[number]
        if (!group) continue
        ofTable[number] = undefined // Each group is read once; from then on the rows in memory are the truth.
        return sliceOf(group, number)
      }
      return undefined
    },

    readUnsent: (table) =>
      (groups.get(table) ?? []).flatMap((group, number) => (group?.hasUnsent ? [sliceOf(group, number)] : [])),

    write(changes) {
      const commit = values.commit + 1
      keepInJournal(changes, commit)
      const marks = Object.entries({ ...values.marks, ...changes.marks })
      values = {
        commit,
        greatestIds: { ...values.greatestIds, ...changes.greatestIds },
        marks: Object.fromEntries(marks.filter((mark): mark is [string, string] => mark[1] !== null)),
      }
      for (const change of changes.tables) {
        for (const slot of change.slots) {
          const number = Math.floor(slot / groupSize)
          waiting.set(`${change.table}/${number}`, { change, number })
        }
      }
      writeLater()
    },
  }
}
