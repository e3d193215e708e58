import { groupOf, groupSize, type Group, type Groups, type Values } from './rowGroups'
import { holdWork, type Changes } from './rowStorageContract'

/**
 * IndexedDB answers later, and a page may close before. So each commit is put into local storage at once, and stays there
 * until the groups hold it.
 */
const prefix = 'records.journal.'
/** More rows than this are a page of a download, which can be fetched again, unless the server lacks something of it. */
const largest = 300

interface Entry {
  readonly greatestIds: Changes['greatestIds']
  /** Marks that were taken away. A new mark has to wait for the rows that it speaks of. */
  readonly clearedMarks: readonly string[]
  readonly tables: readonly { table: string; isWhole: boolean; rows: readonly [number, object | null][] }[]
}

function entryOf(changes: Changes): Entry | undefined {
  const { tables, greatestIds, marks } = changes
  const changed = tables.map(({ table, slots, rows }) => {
    // After a wipe it is shorter to say what is left.
    const left = slots.length > groupSize ? rows.flatMap((row, slot) => (row ? [slot] : [])) : undefined
    const isWhole = left !== undefined && left.length < slots.length
    const told = isWhole ? left : slots
    return { table, isWhole, rows: told.map((slot): [number, object | null] => [slot, rows[slot] ?? null]) }
  })
  const isLarge = changed.flatMap(({ rows }) => rows.filter(([, row]) => row)).length > largest
  if (isLarge && !holdWork(changes)) return undefined
  return { tables: changed, greatestIds, clearedMarks: Object.keys(marks).filter((name) => marks[name] === null) }
}

/** Throws when the browser takes no more. */
export function keepInJournal(changes: Changes, commit: number) {
  const entry = entryOf(changes)
  if (entry) localStorage.setItem(prefix + commit, JSON.stringify(entry))
  return entry !== undefined
}

/** Whether the browser still takes something of an entry's size. */
export function takesJournal() {
  try {
    localStorage.setItem(`${prefix}0`, ' '.repeat(10_000))
    return true
  } catch {
    return false
  } finally {
    localStorage.removeItem(`${prefix}0`)
  }
}

export const journaledCommits = () =>
  Object.keys(localStorage)
    .filter((key) => key.startsWith(prefix))
    .map((key) => Number(key.slice(prefix.length)))
    .sort((a, b) => a - b)

/** The groups hold everything up to this commit. */
export const forgetJournal = (upTo: number) =>
  journaledCommits()
    .filter((commit) => commit <= upTo)
    .forEach((commit) => localStorage.removeItem(prefix + commit))

/** Brings the commits that a closed page had only in its journal into the groups. Tells which ones have changed. */
export function replayJournal(groups: Groups, stored: Values) {
  const changed = new Map<string, Group | undefined>()
  let values = stored
  for (const commit of journaledCommits().filter((number) => number > stored.commit)) {
    const entry: Entry = JSON.parse(localStorage.getItem(prefix + commit) ?? '')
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
      for (const [number, list] of byGroup)
        replace(
          number,
          groupOf(list, (row) => 'IsSync' in row && row.IsSync === false),
        )
    }
    const marks = Object.entries(values.marks).filter(([name]) => !entry.clearedMarks.includes(name))
    const greatestIds = { ...values.greatestIds, ...entry.greatestIds }
    values = { commit, greatestIds, marks: Object.fromEntries(marks) }
  }
  return { values, changed }
}
