import type { AnyRow } from '../../database/filter'
import type { TableName } from '../../database/tables'
import { anyTable } from '../../database/transactions'
import type { Fields } from './parents'

// Some things exist once, such as a student's grade in an exam. Two phones or a colleague may write them at the same
// time, and a phone may not know yet what stands at the service: then two rows say something about one thing.

/** Days are compared without their time, and no bell is the bell 0. */
const comparable = (column: string, value: unknown) => (column === 'Date' ? String(value ?? '').slice(0, 10) : value || undefined)

/** The other rows about the same thing; none where such records may stand several times. */
export function twinsOf(name: TableName, record: Fields): readonly AnyRow[] {
  const table = anyTable(name)
  const { key = '', once, days } = table.description
  if (!once || (once.where && !record[once.where])) return []
  // Where it isn't known yet what a record names, nothing can be said.
  if (once.columns.some((column) => column.startsWith('FK_') && record[column] == null)) return []
  const [first = ''] = once.columns
  const id = record[first]
  const found = days && once.columns.includes(days.date) ? table.onDay(id, String(record[days.date])) : table.with(first, id)
  return found.filter(
    (row) =>
      !row.IsDeleted &&
      row[key] !== record[key] &&
      (!once.where || row[once.where]) &&
      once.columns.every((column) => comparable(column, row[column]) === comparable(column, record[column])),
  )
}
