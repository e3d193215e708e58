import type { AnyRow } from './filter'
import type { TableDescription } from './describe'

type Slots = Map<unknown, number[]>

const none: readonly number[] = []
const dayOf = (date: unknown) => String(date).slice(0, 10)

/** Finds the slots of a table by what its rows hold, in their order. Each index is built with the first question that needs it. */
export class Indexes {
  private readonly byColumn = new Map<string, Slots>()
  /** For each day the slots by whose rows they are: a list of the whole school asks for everyone on one day. */
  private byDay: Map<string, Slots> | undefined

  constructor(
    private readonly description: TableDescription,
    private readonly rows: readonly (AnyRow | undefined)[],
  ) {}

  has = (column: string) => column === this.description.serverId || Boolean(this.description.indexes?.includes(column))

  slots(column: string, value: unknown): readonly number[] {
    let index = this.byColumn.get(column)
    if (!index) {
      if (!this.has(column)) throw new Error(`${this.description.name} has no index of ${column}.`)
      index = new Map()
      for (const [slot, row] of this.rows.entries()) addTo(index, row?.[column], slot)
      this.byColumn.set(column, index)
    }
    return index.get(value) ?? none
  }

  slotsOfDay(id: unknown, date: string): readonly number[] {
    if (!this.byDay) {
      this.byDay = new Map()
      for (const [slot, row] of this.rows.entries()) this.addToDay(row, slot)
    }
    return this.byDay.get(dayOf(date))?.get(id) ?? none
  }

  /** Keeps every index in step with the row that now stands in a slot. */
  replace(slot: number, old: AnyRow | undefined, row: AnyRow | undefined) {
    for (const [column, index] of this.byColumn) {
      if (old?.[column] === row?.[column]) continue
      removeFrom(index, old?.[column], slot)
      addTo(index, row?.[column], slot)
    }
    const { days } = this.description
    if (!this.byDay || !days || (old?.[days.of] === row?.[days.of] && old?.[days.date] === row?.[days.date])) return
    if (old) removeFrom(this.byDay.get(dayOf(old[days.date])), old[days.of], slot)
    this.addToDay(row, slot)
  }

  private addToDay(row: AnyRow | undefined, slot: number) {
    const { days, name } = this.description
    if (!days) throw new Error(`${name} has no index of days.`)
    if (!row) return
    const day = dayOf(row[days.date])
    const index = this.byDay?.get(day) ?? new Map<unknown, number[]>()
    this.byDay?.set(day, index)
    addTo(index, row[days.of], slot)
  }
}

function addTo(index: Slots, value: unknown, slot: number) {
  if (value == null) return
  const slots = index.get(value)
  if (!slots) index.set(value, [slot])
  else if (slot > (slots.at(-1) ?? -1)) slots.push(slot)
  else
    slots.splice(
      slots.findIndex((other) => other > slot),
      0,
      slot,
    )
}

function removeFrom(index: Slots | undefined, value: unknown, slot: number) {
  const slots = index?.get(value)
  if (!index || !slots) return
  slots.splice(slots.indexOf(slot), 1)
  if (slots.length === 0) index.delete(value)
}
