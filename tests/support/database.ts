import { setStorage } from '../../database/transactions'
import type { Changes, RowStorage } from '../../platform/rowStorageContract'

/** Keeps the texts that a device would keep, so that a test can close the application and open it again. */
function memoryStorage() {
  const rows = new Map<string, Map<number, string>>()
  const values: { greatestIds: Record<string, number>; marks: Record<string, string> } = { greatestIds: {}, marks: {} }
  /** From which slot on each table hasn't been read yet. Like a browser, the storage hands every row out once. */
  const unread = new Map<string, number>()
  let failure: Error | undefined

  const slice = (table: string, isMeant: (slot: number, text: string) => boolean, limit = Infinity) => {
    const found = [...(rows.get(table) ?? [])].filter(([slot, text]) => isMeant(slot, text)).sort(([a], [b]) => a - b)
    const first = found.slice(0, limit)
    return { text: `[${first.map(([, text]) => text).join()}]`, slots: first.map(([slot]) => slot) }
  }

  const storage: RowStorage = {
    ...values,
    read: (table, fromSlot) => {
      const next = slice(table, (slot) => slot >= fromSlot, 3)
      unread.set(table, (next.slots.at(-1) ?? Infinity) + 1)
      return next.slots.length > 0 ? next : undefined
    },
    readUnsent: (table) => [
      slice(table, (slot, text) => slot >= (unread.get(table) ?? 0) && text.includes('"IsSync":false')),
    ],
    write({ tables, greatestIds, marks }: Changes) {
      if (failure) throw failure
      for (const change of tables) {
        const ofTable = rows.get(change.table) ?? new Map<number, string>()
        rows.set(change.table, ofTable)
        for (const slot of change.slots) {
          if (change.rows[slot]) ofTable.set(slot, JSON.stringify(change.rows[slot]))
          else ofTable.delete(slot)
        }
      }
      Object.assign(values.greatestIds, greatestIds)
      for (const [name, date] of Object.entries(marks)) {
        if (date === null) delete values.marks[name]
        else values.marks[name] = date
      }
    },
  }
  const open = () => {
    unread.clear()
    setStorage(storage)
  }
  return { open, fail: (error: Error | undefined) => (failure = error) }
}

/** Opens an empty database for one test. */
export function openTestDatabase() {
  const { open, fail } = memoryStorage()
  open()
  const setFull = (isFull: boolean) => fail(isFull ? new Error('The disk is full.') : undefined)
  return {
    /** From now on the device takes no records, or takes them again. */
    setFull,
    /** Closes the application and opens it again. */
    restart: open,
    /** While the work runs, the device takes no records. */
    whileStorageFails(work: () => void) {
      setFull(true)
      try {
        work()
      } finally {
        setFull(false)
      }
    },
  }
}
