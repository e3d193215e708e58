/** What a column can hold. A flag is never empty: it counts as false until it is set. */
interface ColumnTypes {
  int: number
  double: number
  text: string
  bool: boolean
  flag: boolean
  /** Ids of other rows in their order; only for what no foreign key tells. */
  ids: readonly number[]
}
export type ColumnType = keyof ColumnTypes
type Columns = Readonly<Record<string, ColumnType>>

/** A parent that this device may have made itself: its rows are named by the server's id and by the device's own. */
export interface ParentLink<Column extends string = string> {
  readonly table: string
  readonly serverId: Column
  readonly deviceId: Column
}

/** The row of another table that has the value of `id` as its key, or in `column`. */
interface Teller<Column extends string = string> {
  readonly table: string
  readonly id: Column
  readonly column?: string
}

interface Description<Name extends string, C extends Columns, Key extends keyof C & string> {
  readonly name: Name
  /** The primary key; a table without one gets a new row with each insert. */
  readonly key?: Key
  /** Only where the key is a device id: the column of the id that the server gives. */
  readonly serverId?: keyof C & string
  readonly columns: C
  /** Columns that many questions ask by. The server id is indexed without being named here. */
  readonly indexes?: readonly (keyof C & string)[]
  /** Rows that are asked for by someone's id and a day, and the column that holds that day. */
  readonly days?: { readonly of: keyof C & string; readonly date: keyof C & string }
  readonly parents?: readonly ParentLink<keyof C & string>[]
  /** Columns that only this device knows; a record of the server never changes them. */
  readonly ownColumns?: readonly (keyof C & string)[]
  /** The date by which the server finds what has changed, where it isn't `UpdateDate`. */
  readonly changeDate?: keyof C & string
  /** Beside the foreign keys: what two forms of the same record have in common before they share a server id. */
  readonly sameIn?: readonly (keyof C & string)[]
  /** For which semester or school the service is asked for a row: a column, or the row of another table that tells. */
  readonly scope?: (keyof C & string) | Teller<keyof C & string>
  /**
   * Rows that agree in these columns are one record, wherever they were written. `where` names a flag that they have,
   * `kept` columns in which 0 and false say nothing: what the other row says there stays.
   */
  readonly once?: {
    readonly columns: readonly (keyof C & string)[]
    readonly where?: keyof C & string
    readonly kept?: readonly (keyof C & string)[]
  }
  /** Columns that make one statement: who changes one of them has said them all. */
  readonly together?: readonly (keyof C & string)[]
  /** Settings and helps, which belong to no teacher. Everything else goes with the session. */
  readonly outlivesSession?: true
}

/** A table as the database sees it, whichever it is. */
export interface TableDescription extends Omit<Description<string, Columns, string>, 'key'> {
  readonly key?: string
}

/**
 * Describes one kind of record: its columns, what it is found by, and who gives its ids. Everything that holds for all
 * kinds (storage, ids, synchronisation) is driven by this description.
 */
export const describeTable = <const Name extends string, const C extends Columns, const Key extends keyof C & string>(
  description: Description<Name, C, Key>,
) => description

/** What the synchronisation keeps about each row of a kind that this device writes. */
export const writtenColumns = {
  IsSync: 'flag',
  WasSent: 'bool',
  Changed: 'text',
  IsDeleted: 'flag',
  UpdateDate: 'text',
  CreateDate: 'text',
} as const

type Described = { readonly columns: Columns; readonly key?: string }
type KeyOf<D extends Described> = NonNullable<D['key']>
type AlwaysSet<D extends Described> =
  | KeyOf<D>
  | { [Column in keyof D['columns']]: D['columns'][Column] extends 'flag' ? Column : never }[keyof D['columns']]

/** A stored row: frozen, replaced by a new one at each change. An empty column is absent. */
export type RowOf<D extends Described> = {
  readonly [
    Column in keyof D['columns'] as Column extends AlwaysSet<D> ? Column : never
  ]: ColumnTypes[D['columns'][Column]]
} & {
  readonly [
    Column in keyof D['columns'] as Column extends AlwaysSet<D> ? never : Column
  ]?: ColumnTypes[D['columns'][Column]]
}

/** A record on its way in: `undefined` keeps what is stored, `null` empties the column. */
export type ToStoreOf<D extends Described> = {
  -readonly [Column in keyof D['columns']]?: ColumnTypes[D['columns'][Column]] | null
}

type UpperCaseNames<C> = { readonly [Column in keyof C & string as Uppercase<Column>]: Column }

/** The column names of a table under their upper-case forms: `FK_STUDENTID` holds "FK_StudentID". */
export function fieldNames<C extends Columns>(columns: C) {
  const names = Object.keys(columns).map((column) => [column.toUpperCase(), column])
  return Object.fromEntries(names) as UpperCaseNames<C> // The type of `fromEntries` loses the names.
}

/** The same for tables whose names are looked up in the spelling of their columns. */
export function sameNames<C extends Columns>(columns: C) {
  const names = Object.keys(columns).map((column) => [column, column])
  return Object.fromEntries(names) as { readonly [Column in keyof C & string]: Column }
}

/** A flag is false until it is set. */
export const defaultsOf = ({ columns }: TableDescription): Readonly<Record<string, false>> =>
  Object.fromEntries(Object.entries(columns).flatMap(([column, type]) => (type === 'flag' ? [[column, false]] : [])))

type Stored = string | number | boolean | readonly number[] | undefined

const isNumber = (value: unknown): value is number => typeof value === 'number' && Number.isFinite(value)

/** A value as a column keeps it. A value of another type is a mistake of the caller. */
export function checkedValue(value: unknown, type: ColumnType, stored: unknown, table: string, column: string): Stored {
  if (value === null) return type === 'flag' ? false : undefined
  switch (type) {
    case 'int':
    case 'double':
      if (isNumber(value)) return value
      break
    case 'text':
      if (typeof value === 'string') return value
      break
    case 'bool':
    case 'flag':
      if (typeof value === 'boolean') return value
      break
    case 'ids':
      if (Array.isArray(value) && value.every(isNumber)) return sameList(stored, value)
  }
  throw new Error(`${table}.${column} can't hold ${JSON.stringify(value)}.`)
}

/** The stored list where the new one says the same. */
const sameList = (stored: unknown, list: readonly number[]): readonly number[] =>
  Array.isArray(stored) && stored.length === list.length && list.every((id, at) => id === stored[at])
    ? stored
    : Object.freeze([...list])
