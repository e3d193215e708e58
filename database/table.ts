import type { RowStorage, StoredSlice } from '../platform/rowStorageContract'
import { checkedValue, defaultsOf, type TableDescription } from './describe'
import { isOneValue, select, type AnyRow, type Filter } from './filter'
import { Indexes } from './indexes'
import { shareTexts } from './shareTexts'

/**
 * The rows of one table in memory. Rows are frozen and replaced whole; each keeps its slot for life, so the slots give
 * the order of first storing. A table is read from storage with its first question, or in slices before.
 */
export class Table<Row extends AnyRow = AnyRow> {
  private readonly rows: (Row | undefined)[] = []
  private readonly slotOfKey = new Map<unknown, number>()
  private readonly indexes: Indexes
  private readonly unsent = new Set<number>()
  /** Unsent rows that were asked for before their table was read, by slot. */
  private early: Map<number, Row> | undefined
  /** Where to read on; nothing when the table is complete. */
  private unread: number | undefined = 0
  private list: readonly Row[] | undefined
  /** What the open transaction has changed, with the rows as they were. */
  private readonly before = new Map<number, Row | undefined>()
  private greatest: number
  private readonly defaults: AnyRow
  /** The column that tells the rows apart, and beside a device id that of the server's. Empty where there is none. */
  readonly key: string
  readonly serverId: string

  constructor(
    readonly description: TableDescription,
    private readonly storage: RowStorage,
    /** Called with the first change of a transaction. */
    private readonly onChange: () => void,
  ) {
    this.greatest = storage.greatestIds[description.name] ?? 0
    this.defaults = defaultsOf(description)
    this.key = description.key ?? ''
    this.serverId = description.serverId ?? ''
    this.indexes = new Indexes(description, this.rows)
  }

  // Reading from storage

  /** Reads the next slice; false when there is nothing left to read. */
  readSlice() {
    if (this.unread === undefined) return false
    const slice = this.storage.read(this.description.name, this.unread)
    this.unread = slice && (slice.slots.at(-1) ?? this.unread) + 1
    if (!slice) {
      this.early = undefined
      return false
    }
    for (const [slot, row] of this.parse(slice)) {
      while (this.rows.length < slot) this.rows.push(undefined)
      this.rows[slot] = row
      this.place(slot, undefined, row)
    }
    return true
  }

  private complete() {
    while (this.unread !== undefined) this.readSlice()
  }

  /** Rows of an older version lack the flags that were added since. */
  private parse({ text, slots }: StoredSlice) {
    const rows: (Row | null)[] = JSON.parse(text) // What this class has written itself.
    shareTexts(rows)
    return rows.flatMap((row, position): [number, Row][] => {
      const slot = slots[position]
      if (row === null || slot === undefined) return []
      const complete = Object.keys(this.defaults).every((column) => column in row) ? row : { ...this.defaults, ...row }
      return [[slot, this.early?.get(slot) ?? Object.freeze(complete)]]
    })
  }

  // Questions

  all(): readonly Row[] {
    this.complete()
    return (this.list ??= this.rows.filter((row): row is Row => row !== undefined))
  }

  get(key: unknown): Row | undefined {
    this.complete()
    return this.at(this.slotOfKey.get(key))
  }

  /** The rows with this value in an indexed column. */
  with(column: string, value: unknown): readonly Row[] {
    this.complete()
    if (value == null) return this.all().filter((row) => row[column] == null)
    return this.rowsAt(this.indexes.slots(column, value))
  }

  /** The rows of someone on the day of a date. */
  onDay(id: unknown, date: string): readonly Row[] {
    this.complete()
    return this.rowsAt(this.indexes.slotsOfDay(id, date))
  }

  /** The rows that pass a filter, looked for where an index leads. */
  select(filter: Filter): readonly Row[] {
    const { description } = this
    const { [this.key]: key, ...others } = filter
    if (isOneValue(key)) {
      const row = this.get(key)
      return select(row ? [row] : [], others, description)
    }
    for (const [column, value] of Object.entries(filter)) {
      if (!isOneValue(value) || !this.indexes.has(column)) continue
      const { [column]: _, ...left } = filter
      return select(this.with(column, value), left, description)
    }
    return select(this.all(), filter, description)
  }

  notSynced(): readonly Row[] {
    const read = this.rowsAt([...this.unsent].sort((a, b) => a - b))
    const { unread } = this
    if (unread === undefined) return read
    this.early ??= new Map(
      this.storage
        .readUnsent(this.description.name)
        .flatMap((slice) => this.parse(slice))
        .filter(([, row]) => row.IsSync === false),
    )
    return [...read, ...[...this.early].flatMap(([slot, row]) => (slot < unread ? [] : [row]))]
  }

  /** The greatest key ever stored: a device id is never given twice. */
  greatestKey() {
    this.complete()
    return this.greatest
  }

  private at = (slot: number | undefined) => (slot === undefined ? undefined : this.rows[slot])
  private rowsAt = (slots: readonly number[]) => slots.map(this.at).filter((row): row is Row => row !== undefined)

  // Changes; only inside a transaction

  /** Stores a record: `undefined` keeps what a known row holds, `null` empties it, unknown fields are passed over. */
  put(record: Readonly<Record<string, unknown>>): Row {
    this.complete()
    const key = record[this.key]
    if (this.key && typeof key !== 'number')
      throw new Error(`A record for ${this.description.name} has no ${this.key}.`)
    const known = this.slotOfKey.get(key)
    const stored = this.at(known)
    const next = stored ? this.changed(stored, record) : this.created(record)
    if (next === stored) return stored
    const row = Object.freeze(next) as Row // Every column of it was checked.
    this.set(known ?? this.rows.length, row)
    return row
  }

  /** Changes some columns of a stored row, and never its key. */
  change(row: AnyRow, fields: Readonly<Record<string, unknown>>): Row {
    return this.put({ ...fields, [this.key]: row[this.key] })
  }

  private changed(stored: Row, record: Readonly<Record<string, unknown>>) {
    const { columns, name } = this.description
    let next: Record<string, AnyRow[string]> | undefined
    for (const column in record) {
      const value = record[column]
      const type = columns[column]
      if (value === undefined || value === stored[column] || !type) continue
      const checked = checkedValue(value, type, stored[column], name, column)
      if (checked === stored[column]) continue
      next ??= { ...stored }
      next[column] = checked
    }
    return next ?? stored
  }

  /** A copy with a few corrections is several times faster than a row put together column by column. */
  private created(record: Readonly<Record<string, unknown>>): Record<string, unknown> {
    const { columns, name } = this.description
    const next = { ...record }
    for (const column in next) {
      const value = next[column]
      const type = columns[column]
      if (!type) return this.created(this.withoutUnknown(record))
      if (value === undefined) continue
      const checked = checkedValue(value, type, undefined, name, column)
      if (checked !== value) next[column] = checked
    }
    for (const flag in this.defaults) next[flag] ??= false
    return next
  }

  private withoutUnknown = (record: Readonly<Record<string, unknown>>) =>
    Object.fromEntries(Object.entries(record).filter(([column]) => column in this.description.columns))

  remove(rows: Iterable<AnyRow>) {
    this.complete()
    for (const row of rows) {
      const slot = this.key ? this.slotOfKey.get(row[this.key]) : this.rows.findIndex((other) => other === row)
      if (slot !== undefined && slot >= 0) this.set(slot, undefined)
    }
  }

  private set(slot: number, row: Row | undefined) {
    const old = this.rows[slot]
    if (this.before.size === 0) this.onChange()
    if (!this.before.has(slot)) this.before.set(slot, old)
    this.rows[slot] = row
    this.list = undefined
    this.place(slot, old, row)
  }

  /** Keeps everything that finds a slot in step with the row that now stands there. */
  private place(slot: number, old: Row | undefined, row: Row | undefined) {
    const [before, now] = [old?.[this.key], row?.[this.key]]
    if (before !== now) {
      if (old) this.slotOfKey.delete(before)
      if (row) this.slotOfKey.set(now, slot)
    }
    if (typeof now === 'number' && now > this.greatest) this.greatest = now
    if (row?.IsSync === false) this.unsent.add(slot)
    else this.unsent.delete(slot)
    this.indexes.replace(slot, old, row)
  }

  // The end of a transaction

  /** What the open transaction has changed here, for the storage. */
  changes() {
    const slots = [...this.before.keys()]
    return {
      table: this.description.name,
      slots,
      rows: this.rows,
      unsent: this.unsent,
      greatestId: slots.some((slot) => !this.rows[slot]) && this.serverId ? this.greatest : undefined,
    }
  }

  keepChanges() {
    this.before.clear()
    // Slots at the end that have lost their rows are free again.
    while (this.rows.length > 0 && this.rows.at(-1) === undefined) this.rows.pop()
  }

  undoChanges() {
    for (const [slot, row] of [...this.before]) this.set(slot, row)
    this.keepChanges()
  }
}
