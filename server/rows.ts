import { tables, type Draft, type TableName } from '../database/tables'
import { debugLog } from '../utils/masking'
import { isRecord } from './reading'

const asNumber = (value: unknown) => {
  const number = typeof value === 'string' && value.trim() !== '' ? Number(value) : value
  return typeof number === 'number' && Number.isFinite(number) ? number : undefined
}

const asText = (value: unknown) => (typeof value === 'number' || typeof value === 'boolean' ? String(value) : value)

const asFlag = (value: unknown) => (value === 0 || value === 1 ? value === 1 : value)

/** What a column can hold; a value that it can't is taken as not sent. */
function columnValue(value: unknown, type: string) {
  if (value === null || value === undefined) return value
  if (type === 'int' || type === 'double') return asNumber(value)
  const [read, expected] = type === 'text' ? [asText(value), 'string'] : [asFlag(value), 'boolean']
  return typeof read === expected ? read : undefined
}

/** Records that travel inside others and are stored with them; each stands in a field named like its table. */
const nestedTables = ['Class', 'Image'] as const

/**
 * Reads records of the service as rows of a table, so that a strange value costs no more than its own field. Other
 * fields that are no columns stay as they came; a record that nothing names is left out.
 */
export function readRows<Name extends TableName>(name: Name, value: unknown): Draft<Name>[] {
  const description: { key?: string; serverId?: string; columns: Readonly<Record<string, string>> } = tables[name]
  const id = description.serverId ?? description.key
  const columns = Object.entries(description.columns).filter(([, type]) => type !== 'ids')
  const records = Array.isArray(value) ? value.filter(isRecord) : []
  const rows = records.map((record) => ({
    ...record,
    ...Object.fromEntries(columns.map(([column, type]) => [column, columnValue(record[column], type)])),
    ...Object.fromEntries(
      nestedTables.flatMap((table) => (table in record ? [[table, readRows(table, [record[table]])[0]]] : [])),
    ),
  }))
  const named = rows.filter((row) => id === undefined || Reflect.get(row, id))
  if (named.length < rows.length) debugLog('records without an id', name, rows.length - named.length)
  return named as Draft<Name>[] // Each column was read as what it holds.
}
