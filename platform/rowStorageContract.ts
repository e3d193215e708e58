/** Some rows of a table as they rest: a JSON list with a row (or null) for each slot. */
export interface StoredSlice {
  readonly text: string
  readonly slots: readonly number[]
}

/** What a commit changes in one table. A row keeps its slot for life, so that slots give the order of first storing. */
export interface TableChanges {
  readonly table: string
  /** The changed slots. */
  readonly slots: readonly number[]
  /** The whole table by slot, as it is now and as later commits will change it. */
  readonly rows: readonly (object | undefined)[]
  /** Slots of rows that the server lacks. */
  readonly unsent: ReadonlySet<number>
}

export interface Changes {
  readonly tables: readonly TableChanges[]
  /** The greatest device id ever given, for tables that have lost rows. */
  readonly greatestIds: Readonly<Record<string, number>>
  /** Up to when finished downloads have brought everything; null takes a mark away. */
  readonly marks: Readonly<Record<string, string | null>>
  /** Work on its way to the server: it must be able to leave a device that keeps nothing more. */
  readonly isSending?: boolean
}

/** Something in these changes is known to this device alone. */
export const holdWork = ({ tables }: Changes) =>
  tables.some(({ slots, unsent }) => slots.some((slot) => unsent.has(slot)))

/** What the server has can be fetched again. Of work that may be kept nowhere, whoever writes has to hear. */
export const isNewWork = (changes: Changes) => !changes.isSending && holdWork(changes)

export function changedMarks(marks: RowStorage['marks'], changes: Changes['marks']): RowStorage['marks'] {
  if (Object.keys(changes).length === 0) return marks
  const all = Object.entries({ ...marks, ...changes })
  return Object.fromEntries(all.filter((mark): mark is [string, string] => mark[1] !== null))
}

/** Where the rows rest between two runs. Both platforms keep texts; what the rows mean is known above. */
export interface RowStorage {
  readonly greatestIds: Readonly<Record<string, number>>
  readonly marks: Readonly<Record<string, string>>
  /** The next rows of a table from a slot on; nothing at its end. */
  read(table: string, fromSlot: number): StoredSlice | undefined
  /** At least the rows that the server lacks, as far as `read` hasn't handed them out. */
  readUnsent(table: string): readonly StoredSlice[]
  /**
   * Lasting and complete when it returns; when it throws, nothing has changed. A full device refuses only new work: what
   * else it can't take is written later.
   */
  write(changes: Changes): void
}

/** The browser takes no rows at present; or someone has cleared its data, and only a new page begins anew. */
export type StorageTrouble = 'full' | 'cleared'

/** In a browser only one tab may hold the data; the others can wait for it. */
export type OpenedStorage = { readonly storage: RowStorage } | { readonly whenFree: Promise<void> }
