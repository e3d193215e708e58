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

export const isOneValue = (condition: unknown) =>
  condition != null && !Array.isArray(condition) && !(condition instanceof Not)

/** A condition as it is tried on each row: whether the column holds one of these values. Whatever is empty is undefined. */
function testOf(column: string, condition: unknown) {
  const isWanted = !(condition instanceof Not)
  const values: readonly unknown[] = [isWanted ? condition : condition.value].flat().map((value) => value ?? undefined)
  return { column, isWanted, values }
}

/** The rows that pass, in the order given. */
export function select<Row extends AnyRow>(
  rows: readonly Row[],
  filter: Filter,
  { columns }: TableDescription,
): readonly Row[] {
  const tests = Object.entries(filter).flatMap(([column, condition]) =>
    column in columns ? [testOf(column, condition)] : [],
  )
  if (tests.length === 0) return rows
  return rows.filter((row) => {
    for (const { column, isWanted, values } of tests) {
      const stored = row[column] ?? undefined
      const isAmong = values.length === 1 ? stored === values[0] : values.includes(stored)
      if (isAmong !== isWanted) return false
    }
    return true
  })
}
