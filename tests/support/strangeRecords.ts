import type { Json, Row } from '../../standin/json'
import type { Standin } from '../../standin/server'

const isDate = (value: Json) => /^\d{4}-\d\d-\d\d/.test(String(value))
/** They stay as they are, so that the record is sent and reaches its screen. */
const isID = (column: string) => /ID$|Id$|^FK_|^Is|^Type$|^UpdateDate$/.test(column)

/** What a record can look like that nobody has thought of. */
const strange: Readonly<Record<string, (value: Json) => Json>> = {
  'dates without an end': (value) => (isDate(value) ? '9999-12-31 23:59:59.000' : value),
  'dates before all time': (value) => (isDate(value) ? '0001-01-01T00:00:00' : value),
  'half a pictogram': (value) => (typeof value === 'string' && !isDate(value) ? 'گل🌹'.slice(0, 3) : value),
  'other types': (value) =>
    typeof value === 'string' ? { text: value } : typeof value === 'number' ? 'many' : [value ?? {}],
  'numbers for words': (value) => (typeof value === 'string' ? 12 : value),
  'empty fields': () => null,
}

type TableName = Parameters<Standin['rows']>[0]

/** Beside the first record of a kind stands a copy for each way to be strange. Gives their ids. */
export function addStrange(service: Standin, table: TableName, id: string, wanted: Row = {}) {
  const [sample] = service.rows(table, wanted)
  if (!sample) throw new Error(`The world holds no such ${table}.`)
  return Object.values(strange).map((change, at) => {
    const columns = Object.entries(sample).filter(([column]) => column !== id)
    const changed = columns.map(([column, value = null]): [string, Json] => {
      const other = isID(column) ? value : change(value)
      // The good record is the only one of its name.
      return [column, other === value && typeof other === 'string' && !isDate(other) ? `${at} ${other}` : other]
    })
    return Number(service.insert(table, Object.fromEntries(changed))[id])
  })
}
