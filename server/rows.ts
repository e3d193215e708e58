import { tables, type Draft, type TableName } from '../database/tables'
import { debugLog } from '../utils/masking'
import { isRecord } from './reading'

const jsTypes: Readonly<Record<string, string>> = { int: 'number', double: 'number', text: 'string', bool: 'boolean', flag: 'boolean' }

/** What a column makes of a value that isn't of its type; nothing where that can't be said. */
function converted(value: unknown, type: string) {
  if (type === 'text') return typeof value === 'object' ? undefined : String(value)
  if (type === 'bool' || type === 'flag') return value === 0 || value === 1 ? value === 1 : undefined
  const number = typeof value === 'string' && value.trim() !== '' ? Number(value) : NaN
  return Number.isFinite(number) ? number : undefined
}

/**
 * Reads records of the service as rows of a table, so that a strange value costs no more than its own field. Fields
 * that are no columns stay as they came; a record that nothing names is left out.
 */
export function readRows<Name extends TableName>(name: Name, value: unknown): Draft<Name>[] {
  const description: { key?: string; serverId?: string; columns: Readonly<Record<string, string>> } = tables[name]
  const id = description.serverId ?? description.key
  const columns = Object.entries(description.columns).filter(([, type]) => type in jsTypes)
  const records = Array.isArray(value) ? value.filter(isRecord) : []
  const rows = records.map((record) => {
    // Thousands come at once, and nearly all are as they should be: those pass uncopied.
    const strange = columns.filter(([column, type]) => record[column] != null && typeof record[column] !== jsTypes[type])
    if (strange.length === 0) return record
    return { ...record, ...Object.fromEntries(strange.map(([column, type]) => [column, converted(record[column], type)])) }
  })
  const named = rows.filter((row) => id === undefined || row[id])
  if (named.length < rows.length) debugLog('records without an id', name, rows.length - named.length)
  return named as Draft<Name>[] // Each column holds what it should.
}
