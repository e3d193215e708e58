import { not, select, type AnyRow, type Filter } from './filter'
import type { ToStore, Row, TableName } from './tables'
import { subscribe, tableOf, versionOf, write } from './transactions'
import * as wipes from './wipes'

type Column<Name extends TableName> = keyof Row<Name> & string

/** Empty comes before everything; texts compare by their characters, so that dates of one form sort by time. */
function compare(a: AnyRow[string], b: AnyRow[string]) {
  if (a == null || b == null) return Number(a != null) - Number(b != null)
  return a < b ? -1 : Number(a > b)
}

/** Rows that are equal in the column keep their order. */
const sorted = <R extends AnyRow>(rows: readonly R[], column: keyof R, direction: 1 | -1): readonly R[] =>
  [...rows].sort(direction === 1 ? (a, b) => compare(a[column], b[column]) : (a, b) => compare(b[column], a[column]))

function best<R extends AnyRow>(rows: readonly R[], column: keyof R, direction: 1 | -1) {
  let found: R | undefined
  for (const row of rows) if (!found || direction * compare(row[column], found[column]) > 0) found = row
  return found
}

const rowsOf = <Name extends TableName>(name: Name, filter?: Filter<Row<Name>>): readonly Row<Name>[] =>
  filter ? tableOf(name).select(filter) : tableOf(name).all()

interface NoSuchColumn {
  readonly name: never
}
type KeysOf<F> = F extends unknown ? keyof F : never

/** A filter as it is given. A column that the table doesn't have is refused, also where a function has made the filter. */
type Given<Name extends TableName, F> = F &
  Filter<Row<Name>> & { readonly [Unknown in Exclude<KeysOf<F>, keyof Row<Name>>]: NoSuchColumn }

/**
 * The one way to the stored records. Rows that it hands out are frozen: a change is a new record that is put in, and
 * who wants to see changes reads again. Every operation that changes something is stored when it returns.
 */
export const db = {
  write,
  subscribe,
  versionOf,

  query: <Name extends TableName, F>(name: Name, filter?: Given<Name, F>) => rowsOf(name, filter),

  /** The rows that aren't marked as deleted. */
  live: <Name extends TableName, F>(name: Name, filter?: Given<Name, F>): readonly Row<Name>[] =>
    tableOf(name).select({ ...filter, IsDeleted: not(true), IsDelete: not(true) }), // Each table has one of them.

  /** The row with this primary key. */
  get: <Name extends TableName>(name: Name, key: number | null | undefined) => tableOf(name).get(key),

  /** The rows with this value in an indexed column. */
  with: <Name extends TableName>(name: Name, column: Column<Name>, value: number | null | undefined) =>
    tableOf(name).with(column, value),

  /** What someone has on the day of a date, in tables whose description names `days`. */
  onDay: <Name extends TableName>(name: Name, id: number | null | undefined, date: string) =>
    tableOf(name).onDay(id, date),

  /** The first row that passes, deleted or not. */
  isExist: <Name extends TableName, F>(name: Name, filter: Given<Name, F>): Row<Name> | undefined =>
    rowsOf(name, filter)[0],

  /** Every filter narrows the result; a sort is descending, unlike that of `sort`. */
  QueryByMultiFilter<Name extends TableName, F>(
    name: Name,
    filters: readonly Given<Name, F>[] = [],
    sortField?: Column<Name>,
    limit?: number,
  ): readonly Row<Name>[] {
    const [first, ...others] = filters
    const { description } = tableOf(name)
    const rows = others.reduce((left, filter) => select(left, filter as Filter, description), rowsOf(name, first))
    const inOrder = sortField ? sorted(rows, sortField, -1) : rows
    return limit === undefined ? inOrder : inOrder.slice(0, limit)
  },

  sort: <Name extends TableName>(name: Name, field?: Column<Name>) =>
    field ? sorted(rowsOf(name), field, 1) : rowsOf(name),

  /** The row with the greatest value; null without a field, nothing without a row. */
  GetLast: <Name extends TableName, F>(name: Name, field?: Column<Name>, filter?: Given<Name, F>) =>
    field ? best(rowsOf(name, filter), field, 1) : null,

  GetFirst: <Name extends TableName, F>(name: Name, field?: Column<Name>, filter?: Given<Name, F>) =>
    field ? best(rowsOf(name, filter), field, -1) : null,

  getLastWithFilter: <Name extends TableName, F>(name: Name, field: Column<Name>, filter?: Given<Name, F> | null) =>
    filter ? best(rowsOf(name, filter), field, 1) : undefined,

  /** The greatest key ever given in a table, whether its row is still there or not; 0 in a new one. */
  greatestKey: (name: TableName) => tableOf(name).greatestKey(),

  /** Rows that the server lacks, deleted ones too. */
  notSynced: <Name extends TableName>(name: Name) => tableOf(name).notSynced(),

  /** Stores records by their key: `undefined` keeps what is stored, `null` empties it. */
  InsertItems: <Name extends TableName>(name: Name, records: readonly ToStore<Name>[]) =>
    write(() => records.map((record) => tableOf(name).put(record))),

  InsertItem: <Name extends TableName>(name: Name, record: ToStore<Name>) => write(() => tableOf(name).put(record)),

  /**
   * Stores records and appends those that are new to the parent's list of ids, at its end. The fields to drop are taken
   * off the records first.
   */
  AddTOListTable<Parent extends TableName, Name extends TableName>(
    parent: { readonly table: Parent; readonly key: number; readonly list: Column<Parent> },
    records: readonly ToStore<Name>[] | undefined,
    name: Name,
    fieldsToDrop: readonly string[] = [],
  ) {
    if (!records) return
    write(() => {
      const { key } = tableOf(name).description
      const rows: readonly AnyRow[] = records.map((record) =>
        tableOf(name).put(db.RemoveListOfObject(record, fieldsToDrop)),
      )
      const parents = tableOf(parent.table)
      const row: AnyRow = parents.get(parent.key) ?? {}
      const listed = row[parent.list]
      const ids = new Set([...(Array.isArray(listed) ? listed : []), ...rows.map((row) => row[key ?? ''])])
      parents.put({ [parents.description.key ?? '']: parent.key, [parent.list]: [...ids] })
    })
  },

  /** Takes fields off the object itself. */
  RemoveListOfObject<T extends object>(object: T, fields: readonly string[] = []) {
    for (const field of fields) Reflect.deleteProperty(object, field)
    return object
  },

  /** Removes rows for good; without a filter, all. */
  DeleteRow: <Name extends TableName, F>(name: Name, filter?: Given<Name, F>) =>
    write(() => tableOf(name).remove(rowsOf(name, filter))),

  DeleteItems: <Name extends TableName>(name: Name, rows: readonly Row<Name>[]) =>
    write(() => tableOf(name).remove(rows)),

  ...wipes,
}
