import { groupOf, groupSize, openGroups, readGroups, writeGroups, type Group } from './rowGroups'
import { forgetJournal, journaledCommits, keepInJournal, replayJournal, takesJournal } from './rowJournal'
import {
  changedMarks,
  isNewWork,
  type OpenedStorage,
  type RowStorage,
  type StorageTrouble,
  type StoredSlice,
} from './rowStorageContract'

const retryAfter = 3000
/** So long the tab that is being reloaded may take to let go of its data. */
const patience = 1000

/**
 * In a browser the rows rest in groups in IndexedDB, and on their way there in a journal. `onTrouble` hears why the
 * browser stops taking them, and when it takes them again.
 */
export async function openRowStorage(
  _tables: readonly string[],
  onTrouble: (trouble?: StorageTrouble) => void,
): Promise<OpenedStorage> {
  if (!(await ownData())) return { whenFree: dataFree() }
  // Some browsers ask the person first, and others refuse: neither must keep anyone waiting.
  navigator.storage?.persist?.().catch(() => undefined)
  return { storage: await browserStorage(onTrouble) }
}

// One tab owns the data

const lockName = 'records'

/** True in the one tab that holds the data; it keeps the lock for as long as it lives. */
async function ownData() {
  if (!navigator.locks) return true
  const waiting = new AbortController()
  setTimeout(() => waiting.abort(), patience)
  try {
    await new Promise<void>((resolve, reject) => {
      const holdForever = () => {
        resolve()
        return new Promise<void>(() => undefined)
      }
      navigator.locks.request(lockName, { signal: waiting.signal }, holdForever).catch(reject)
    })
    return true
  } catch (error) {
    if (error instanceof DOMException && error.name === 'AbortError') return false
    throw error
  }
}

const dataFree = async () => {
  await navigator.locks.request(lockName, () => undefined)
}

// The running application

async function browserStorage(onTrouble: (trouble?: StorageTrouble) => void): Promise<RowStorage> {
  let database = await openGroups()
  const stored = await readGroups(database)
  const { groups } = stored
  const replayed = replayJournal(groups, stored.values)
  const opened = replayed.values
  let values = opened
  /** The groups that IndexedDB doesn't have yet in their present form, made at the moment when they are written. */
  let waiting = new Map([...replayed.changed].map(([key, group]) => [key, (): Group | undefined => group]))
  let isWriting = false
  /** How often in a row. */
  let failures = 0
  /** Someone has cleared the browser's data: what is written from now on, no later start would find. */
  let isGone = false
  /** What IndexedDB is worth while the journal takes nothing: it answers too late to ask it about the work at hand. */
  let alone: 'needless' | 'doubtful' | 'proven' = takesJournal() ? 'needless' : 'doubtful'

  let told: StorageTrouble | undefined
  const tell = (trouble?: StorageTrouble) => {
    if (trouble !== told) onTrouble(trouble)
    told = trouble
  }

  const sliceOf = (group: Group, number: number): StoredSlice => ({
    text: group.text,
    slots: Array.from({ length: groupSize }, (_, at) => number * groupSize + at),
  })

  /** The browser may have dropped the connection, or all that was behind it. */
  async function openAgain() {
    database.close()
    try {
      database = await openGroups({ mustExist: true })
      isGone = false
      hearOfEnd()
    } catch (error) {
      isGone = error instanceof DOMException && error.name === 'AbortError'
      throw error
    }
  }

  function hearOfEnd() {
    database.onclose = () => {
      failures += 1
      writeLater()
    }
  }
  hearOfEnd()

  /** Takes the rows as they are now, so one write holds all commits up to this moment and none by half. */
  async function writeWaiting() {
    const taken = waiting
    const upTo = values
    waiting = new Map()
    const present = new Map([...taken].map(([key, make]) => [key, make()]))
    const wasAlone = alone !== 'needless'
    try {
      if (failures > 0) await openAgain()
      await writeGroups(database, present, upTo)
      tell()
      failures = 0
      if (wasAlone) alone = 'proven'
      forgetJournal(upTo.commit)
    } catch {
      // The journal still has the work, and the next try takes everything again. The first time it may be no more than a
      // connection that the browser has dropped; then the disk is full, mostly.
      failures += 1
      if (alone === 'proven') alone = 'doubtful'
      if (failures > 1 || isGone) tell(isGone ? 'cleared' : 'full')
      waiting = new Map([...taken, ...waiting])
    }
    isWriting = false
    if (failures > 0 || waiting.size > 0 || values !== upTo) writeLater(failures > 0 ? retryAfter : 0)
  }

  function writeLater(delay = 0) {
    if (isWriting) return
    isWriting = true
    setTimeout(() => void writeWaiting(), delay)
  }

  if (journaledCommits().length > 0 || alone === 'doubtful') writeLater()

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
      const mustBeKept = isNewWork(changes)
      if (isGone && mustBeKept) throw new Error('The data of this browser were cleared.')
      try {
        if (keepInJournal(changes, commit)) alone = 'needless'
      } catch (error) {
        if (alone === 'needless') alone = 'doubtful'
        if (alone === 'doubtful' && mustBeKept) {
          writeLater()
          throw error
        }
      }
      values = {
        commit,
        greatestIds: { ...values.greatestIds, ...changes.greatestIds },
        marks: changedMarks(values.marks, changes.marks),
      }
      for (const { table, slots, rows, unsent } of changes.tables) {
        for (const number of new Set(slots.map((slot) => Math.floor(slot / groupSize)))) {
          const first = number * groupSize
          waiting.set(`${table}/${number}`, () =>
            groupOf(rows.slice(first, first + groupSize), (_, at) => unsent.has(first + at)),
          )
        }
      }
      writeLater()
    },
  }
}
