import type { AnyRow } from './comparisons'
import type { ColumnType, TableDescription } from './describe'
import { Parser, read, type Parsed } from './filterParser'

export type { AnyRow }

/**
 * A question about the rows of one table. The text is fixed where it stands in the code and its values are bound, so
 * nothing that a person types has a meaning in it.
 */
export class Filter {
  constructor(
    private readonly parsed: Parsed,
    private readonly values: readonly unknown[],
  ) {}

  /** Columns that hold one value in each row that passes. */
  equalities(table: TableDescription) {
    return (this.parsed.condition?.equals ?? []).map(({ column, value }) => {
      const name = String(read(column, this.values))
      return { column: name, value: asColumnValue(read(value, this.values), table.columns[name]) }
    })
  }

  /** The rows that pass, in the order given; `seenTo` names a column in which all of them are known to fit. */
  select<Row extends AnyRow>(rows: readonly Row[], table: TableDescription, seenTo?: string): readonly Row[] {
    const { values, parsed } = this
    for (const column of parsed.columns) {
      const name = String(read(column, values))
      if (!(name in table.columns)) throw new Error(`The table ${table.name} has no column "${name}".`)
    }
    const { condition, distinct } = parsed
    const passed = condition ? rows.filter(condition.bind(values, seenTo)) : rows
    if (!distinct) return passed
    const column = String(read(distinct, values))
    const seen = new Set<unknown>()
    return passed.filter((row) => !seen.has(row[column]) && seen.add(row[column]))
  }
}

const parsedTexts = new WeakMap<TemplateStringsArray, Parsed>()

/** Codes are kept as digit texts in some places and as numbers in the tables. */
const asColumnValue = (value: unknown, type: ColumnType | undefined) =>
  typeof value === 'string' && value !== '' && (type === 'int' || type === 'double') ? Number(value) : value

/**
 * Builds a filter: `` where`FK_StudentID = ${id} and IsDeleted != true` ``. Comparisons are `=`, `!=`, `in` (a list),
 * `contains[c]` and `like` (`*` for any text); they are joined by `and`, `or`, `not` and parentheses, and a closing
 * `distinct(Column)` keeps the first row of each value. A column may also be bound, from a table of field names.
 */
export function where(texts: TemplateStringsArray, ...values: unknown[]) {
  const parsed = parsedTexts.get(texts) ?? new Parser(texts.raw).parse()
  parsedTexts.set(texts, parsed)
  return new Filter(parsed, values)
}
