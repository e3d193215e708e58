import type { ColumnType, TableDescription } from '../database/describe'
import { tables, type ToStore, type TableName } from '../database/tables'
import { debugLog } from '../utils/masking'
import { flag, ids, isRecord, number, text, type Reader } from '../utils/reading'

const columnReaders: Readonly<Record<ColumnType, Reader<unknown>>> = {
  int: number,
  double: number,
  text,
  bool: flag,
  flag,
  ids,
}

/** Records that come within others, each in a field with the name of its table. */
const innerTables = ['Class', 'ExamType', 'Image'] as const
const innerReaders = innerTables.map((name) => [name, (value: unknown) => readRows(name, [value])[0]] as const)

/**
 * Reads records of the service as rows of a table, so that a strange value costs no more than its own field. Fields
 * that are no columns stay as they came; a record that nothing names is left out; in a table
 * without a key the first column names it.
 */
export function readRows<Name extends TableName>(name: Name, value: unknown): ToStore<Name>[] {
  const { key, columns, serverId = key ?? Object.keys(columns)[0] }: TableDescription = tables[name]
  const readers = [
    ...Object.entries(columns).map(([column, type]) => [column, columnReaders[type]] as const),
    ...innerReaders,
  ]
  const records = Array.isArray(value) ? value.filter(isRecord) : []
  const rows = records.map((record) => {
    // Thousands come at once, and nearly all are as they should be: those pass uncopied.
    const strange = readers.filter(
      ([column, read]) => record[column] != null && read(record[column]) !== record[column],
    )
    if (strange.length === 0) return record
    return { ...record, ...Object.fromEntries(strange.map(([column, read]) => [column, read(record[column])])) }
  })
  const named = rows.filter((row) => serverId && row[serverId])
  if (named.length < rows.length) debugLog('records without an id', name, rows.length - named.length)
  return named as ToStore<Name>[] // Each column holds what it should.
}
