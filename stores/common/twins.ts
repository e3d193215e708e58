import type { AnyRow } from '../../database/filter'
import type { TableName } from '../../database/tables'
import { anyTable } from '../../database/transactions'
import type { Fields } from './parents'

// Some things exist once, such as a student's grade in an exam. Two phones or a colleague may write them at the same
// time, and a phone may not know yet what stands at the service: then two rows say something about one thing.

/** The other rows about the same thing; none where such records may stand several times. */
export function twinsOf(name: TableName, record: Fields): readonly AnyRow[] {
  const table = anyTable(name)
  const { key } = table
  const { once, days } = table.description
  if (!once || (once.where && !record[once.where])) return []
  // Where it isn't known yet what a record names, nothing can be said.
  if (once.columns.some((column) => column.startsWith('FK_') && record[column] == null)) return []
  const [first = ''] = once.columns
  const id = record[first]
  const byDay = days && once.columns.includes(days.date)
  const found = byDay ? table.onDay(id, String(record[days.date])) : table.with(first, id)
  const others = once.columns.filter((column) => column !== first && !(byDay && column === days.date))
  return found.filter(
    (row) =>
      !row.IsDeleted &&
      row[key] !== record[key] &&
      (!once.where || row[once.where]) &&
      others.every((column) => (row[column] || undefined) === (record[column] || undefined)), // No bell is the bell 0.
  )
}
