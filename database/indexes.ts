import type { AnyRow } from './comparisons'
import type { TableDescription } from './describe'

type Slots = Map<unknown, number[]>

/** The index by someone and a day, beside those that are named by their column. */
const dayIndex = 'day'
const dayKey = (id: unknown, date: unknown) => `${String(id)}/${String(date).slice(0, 10)}`

/** Finds the slots of a table by what its rows hold, in their order. */
export class Indexes {
  private readonly built = new Map<string, Slots>()

  constructor(
    private readonly description: TableDescription,
    private readonly rows: readonly (AnyRow | undefined)[],
  ) {}

  has(column: string) {
    const { serverId, indexes = [], days } = this.description
    return column === serverId || indexes.includes(column) || (column === dayIndex && days !== undefined)
  }

  slots = (column: string, value: unknown): readonly number[] => this.index(column).get(value) ?? []
  slotsOfDay = (id: unknown, date: string) => this.slots(dayIndex, dayKey(id, date))

  /** Keeps every index in step with the row that now stands in a slot. */
  replace(slot: number, old: AnyRow | undefined, row: AnyRow | undefined) {
    for (const [column, index] of this.built) {
      const before = this.keyOf(old, column)
      const now = this.keyOf(row, column)
      if (before === now) continue
      removeFrom(index, before, slot)
      addTo(index, now, slot)
    }
  }

  /** Built with the first question that needs it. */
  private index(column: string) {
    const built = this.built.get(column)
    if (built) return built
    if (!this.has(column)) throw new Error(`${this.description.name} has no index of ${column}.`)
    const index: Slots = new Map()
    this.rows.forEach((row, slot) => addTo(index, this.keyOf(row, column), slot))
    this.built.set(column, index)
    return index
  }

  /** What an index finds a row by. */
  private keyOf(row: AnyRow | undefined, column: string) {
    const { days } = this.description
    if (column !== dayIndex || !days) return row?.[column]
    return row && dayKey(row[days.of], row[days.date])
  }
}

function addTo(index: Slots, value: unknown, slot: number) {
  if (value == null) return
  const slots = index.get(value)
  if (!slots) index.set(value, [slot])
  else if (slot > (slots.at(-1) ?? -1)) slots.push(slot)
  else slots.splice(slots.findIndex((other) => other > slot), 0, slot)
}

function removeFrom(index: Slots, value: unknown, slot: number) {
  const slots = index.get(value)
  if (!slots) return
  slots.splice(slots.indexOf(slot), 1)
  if (slots.length === 0) index.delete(value)
}
