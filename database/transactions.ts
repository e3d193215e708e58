import { changedMarks, type Changes, type RowStorage } from '../platform/rowStorageContract'
import { Table } from './table'
import { tableNames, tables, type Row, type TableName } from './tables'

interface Open {
  readonly storage: RowStorage
  readonly tables: ReadonlyMap<TableName, Table>
  marks: Readonly<Record<string, string>>
}

let open: Open | undefined
/** The tables that the transaction under way has changed. */
const touched = new Set<TableName>()
/** The marks that it sets or takes away. */
let newMarks: Record<string, string | null> | undefined

const versions = new Map<TableName, number>()
const listeners = new Set<{ readonly tables: readonly TableName[]; readonly onChange: () => void }>()

/** Takes over a storage; what was open before is forgotten. */
export function setStorage(storage: RowStorage) {
  const opened = tableNames.map((name) => [name, new Table(tables[name], storage, () => touched.add(name))] as const)
  open = { storage, tables: new Map(opened), marks: storage.marks }
}

function opened() {
  if (!open) throw new Error('The database is not open yet.')
  return open
}

/** A table for code that works by its description, whichever table it is. */
export function anyTable(name: TableName): Table {
  const table = opened().tables.get(name)
  if (!table) throw new Error(`There is no table ${name}.`)
  return table
}

export const tableOf = <Name extends TableName>(name: Name) => anyTable(name) as Table<Row<Name>> // The map doesn't know which name has which rows.

/**
 * Runs a piece of work whose changes are stored together or not at all. Operations inside join it and see what it has
 * done so far; screens hear of it once, after it is stored.
 */
export function write<T>(work: () => T, { isSending = false } = {}): T {
  if (newMarks) return work()
  const { storage } = opened()
  const marks: Record<string, string | null> = {}
  newMarks = marks
  let result: T
  let changed: readonly TableName[] = []
  try {
    result = work()
    store(storage, marks, isSending)
    changed = [...touched]
  } catch (error) {
    for (const name of touched) anyTable(name).undoChanges()
    throw error
  } finally {
    newMarks = undefined
    touched.clear()
  }
  tell(changed)
  return result
}

/** The device takes no more records, mostly because its disk is full. */
export class StorageFailure extends Error {}

function store(storage: RowStorage, marks: Changes['marks'], isSending: boolean) {
  if (touched.size === 0 && Object.keys(marks).length === 0) return
  const changes = [...touched].map((name) => anyTable(name).changes())
  const greatestIds = changes.flatMap(({ table, greatestId }) => (greatestId ? [[table, greatestId]] : []))
  try {
    storage.write({ tables: changes, greatestIds: Object.fromEntries(greatestIds), marks, isSending })
  } catch (cause) {
    throw new StorageFailure(cause instanceof Error ? cause.message : String(cause), { cause })
  }
  for (const name of touched) anyTable(name).keepChanges()
  opened().marks = changedMarks(opened().marks, marks)
}

function tell(changed: readonly TableName[]) {
  for (const name of changed) versions.set(name, (versions.get(name) ?? 0) + 1)
  for (const { tables, onChange } of [...listeners]) if (tables.some((name) => changed.includes(name))) onChange()
}

/** Calls back after each commit that changes one of the tables. */
export function subscribe(tables: readonly TableName[], onChange: () => void) {
  const listener = { tables, onChange }
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

/** A number that grows with each commit to one of the tables. */
export const versionOf = (tables: readonly TableName[]) =>
  tables.reduce((sum, name) => sum + (versions.get(name) ?? 0), 0)

// Marks: from when on, and up to when, finished downloads have brought everything, for each kind and scope.

export type Scope = number | undefined
export type Mark = 'from' | 'until'

const markName = (name: TableName, scope: Scope, mark: Mark) =>
  `${name}/${scope ?? ''}${mark === 'from' ? '/from' : ''}`

export function markOf(name: TableName, scope: Scope, mark: Mark) {
  const stored = markName(name, scope, mark)
  return (newMarks && stored in newMarks ? newMarks[stored] : opened().marks[stored]) ?? undefined
}

export const setMark = (name: TableName, scope: Scope, mark: Mark, date: string) =>
  write(() => {
    if (newMarks) newMarks[markName(name, scope, mark)] = date
  })

interface Cleared {
  /** Without scopes, all. */
  readonly scopes?: readonly Scope[]
  /** Only the next download begins anew: what is here stays in use. */
  readonly keepsFrom?: boolean
}

/** Gives back up to when everything was here, by scope. */
export const clearMarks = (name: TableName, { scopes, keepsFrom = false }: Cleared = {}) =>
  write(() => {
    const cleared: [Scope, string][] = []
    for (const [mark, date] of Object.entries({ ...opened().marks, ...newMarks })) {
      const [table, scope = '', from] = mark.split('/')
      if (table !== name || date === null || (from && keepsFrom) || !newMarks) continue
      const id = scope ? Number(scope) : undefined
      if (scopes && !scopes.includes(id)) continue
      newMarks[mark] = null
      if (!from) cleared.push([id, date])
    }
    return cleared
  })

// Reading ahead

const sliceBudget = 8

/** Reads what no question has asked for yet, in slices short enough for a screen to stay smooth. */
export function readAhead() {
  const from = opened()
  const readOn = () => {
    const end = Date.now() + sliceBudget
    for (const table of from.tables.values()) {
      while (table.readSlice()) {
        if (Date.now() >= end) return void setTimeout(readOn, 0)
      }
    }
  }
  setTimeout(readOn, 0)
}
