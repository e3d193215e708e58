import type { TableDescription } from './describe'

export type Value = string | number | boolean | null | undefined | readonly number[]
export type AnyRow = Readonly<Record<string, Value>>

class Not<T> {
  constructor(readonly value: T) {}
}

/** Every other value; an empty column is neither true nor false, and so it isn't true. */
export const not = <const T extends string | number | boolean | null>(value: T) => new Not(value)

/** What a column must hold: a value, one of a list, or anything but a value. Nothing asks for an empty column. */
type Condition<T> = T | readonly T[] | Not<unknown> | null | undefined

/** A question about the rows of one table: all of its conditions hold. */
export type Filter<Row = AnyRow> = { readonly [Column in keyof Row]?: Condition<Row[Column]> }

export const isOneValue = (condition: unknown) => condition != null && !Array.isArray(condition) && !(condition instanceof Not)

const isSame = (stored: unknown, value: unknown) => (stored ?? undefined) === (value ?? undefined)

function isMet(stored: unknown, condition: unknown): boolean {
  if (condition instanceof Not) return !isSame(stored, condition.value)
  return Array.isArray(condition) ? condition.some((value) => isSame(stored, value)) : isSame(stored, condition)
}

/** The rows that pass, in the order given. */
export function select<Row extends AnyRow>(rows: readonly Row[], filter: Filter, { columns }: TableDescription): readonly Row[] {
  const conditions = Object.entries(filter).filter(([column]) => column in columns)
  return conditions.length > 0 ? rows.filter((row) => conditions.every(([column, condition]) => isMet(row[column], condition))) : rows
}
