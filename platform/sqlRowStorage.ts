import { isNewWork, type Changes, type RowStorage, type StoredSlice, type TableChanges } from './rowStorageContract'

/** The few calls that the rows need of an SQLite database. */
interface SqlDatabase {
  exec(sql: string): void
  /** Runs one of a small number of statements; worth keeping them prepared. */
  run(sql: string, ...values: (string | number)[]): void
  all(sql: string, ...values: (string | number)[]): readonly Readonly<Record<string, unknown>>[]
}

/** Each value that crosses from native code costs time, so rows cross as one text for many. */
const rowsInSlice = 120

const sliceOf = (rows: string) =>
  `SELECT json_group_array(slot) AS slots, '[' || group_concat(row) || ']' AS text FROM (SELECT slot, row FROM ${rows})`

/** One SQL table for each kind of record, with a row's slot, its JSON text, and whether the server lacks it. */
export function sqlRowStorage(database: SqlDatabase, tables: readonly string[]): RowStorage {
  database.exec('PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL;')
  const existing = new Set(database.all(`SELECT name FROM sqlite_master WHERE type = 'table'`).map(({ name }) => name))
  const missing = tables.filter((table) => !existing.has(table))
  if (!existing.has('_values')) database.exec('CREATE TABLE _values (name TEXT PRIMARY KEY, value) WITHOUT ROWID')
  if (missing.length > 0) {
    const create = missing.map(
      (table) => `CREATE TABLE "${table}" (slot INTEGER PRIMARY KEY, row TEXT NOT NULL, unsent INTEGER NOT NULL);
        CREATE INDEX "${table}_unsent" ON "${table}" (slot) WHERE unsent = 1;`,
    )
    database.exec(`BEGIN; ${create.join('\n')} COMMIT;`)
  }

  const values = database.all('SELECT name, value FROM _values')
  const valuesOf = <T>(kind: string, as: (value: unknown) => T): Record<string, T> =>
    Object.fromEntries(
      values.flatMap(({ name, value }) =>
        String(name).startsWith(kind) ? [[String(name).slice(kind.length), as(value)]] : [],
      ),
    )

  const readSlice = (sql: string, ...parameters: number[]): StoredSlice | undefined => {
    const [found] = database.all(sql, ...parameters)
    if (typeof found?.text !== 'string') return undefined
    const slots: number[] = JSON.parse(String(found.slots))
    return { text: found.text, slots }
  }

  /** Runs one statement as it is, since it is stored whole anyway, and several as one transaction. */
  function commit(statements: readonly Statement[]) {
    const [first] = statements
    if (first && statements.length === 1) return database.run(...first)
    database.exec('BEGIN IMMEDIATE')
    try {
      for (const statement of statements) database.run(...statement)
      database.exec('COMMIT')
    } catch (error) {
      database.exec('ROLLBACK')
      throw error
    }
  }

  /** What a full phone hasn't taken: it goes with the next commit. */
  let waiting: Changes | undefined

  return {
    greatestIds: valuesOf('id/', Number),
    marks: valuesOf('mark/', String),

    read: (table, fromSlot) =>
      readSlice(sliceOf(`"${table}" WHERE slot >= ? ORDER BY slot LIMIT ${rowsInSlice}`), fromSlot),

    readUnsent: (table) => [
      readSlice(sliceOf(`"${table}" WHERE unsent = 1 ORDER BY slot`)) ?? { text: '[]', slots: [] },
    ],

    write(changes) {
      const all = waiting ? joined(waiting, changes) : changes
      try {
        commit(statementsOf(all))
        waiting = undefined
      } catch (error) {
        if (isNewWork(changes)) {
          if (!waiting) throw error
          commit(statementsOf(changes)) // There may be room for an entry where a page of a download finds none.
        }
        waiting = all
      }
    },
  }
}

/** Both name the same rows as they are now, so only the places add up. */
function joined(before: Changes, now: Changes): Changes {
  const tables = new Map(before.tables.map((change) => [change.table, change]))
  for (const change of now.tables) {
    const slots = new Set([...(tables.get(change.table)?.slots ?? []), ...change.slots])
    tables.set(change.table, { ...change, slots: [...slots] })
  }
  return {
    tables: [...tables.values()],
    greatestIds: { ...before.greatestIds, ...now.greatestIds },
    marks: { ...before.marks, ...now.marks },
  }
}

const statementsOf = ({ tables, greatestIds, marks }: Changes): readonly Statement[] => [
  ...tables.flatMap(tableStatements),
  ...Object.entries(greatestIds).map(([table, id]) => valueStatement(`id/${table}`, id)),
  ...Object.entries(marks).map(([name, date]) => valueStatement(`mark/${name}`, date)),
]

type Statement = readonly [sql: string, ...values: (string | number)[]]

function tableStatements({ table, slots, rows, unsent }: TableChanges): readonly Statement[] {
  const statements: Statement[] = []
  const gone = slots.filter((slot) => !rows[slot])
  if (gone.length > 0 && rows.some(Boolean)) {
    statements.push([`DELETE FROM "${table}" WHERE slot IN (SELECT value FROM json_each(?))`, JSON.stringify(gone)])
  } else if (gone.length > 0) {
    statements.push([`DELETE FROM "${table}"`])
  }
  const insert = `INSERT OR REPLACE INTO "${table}" (slot, row, unsent)`
  for (const isUnsent of [false, true]) {
    const written = slots.filter((slot) => rows[slot] && unsent.has(slot) === isUnsent)
    const [first] = written
    if (first === undefined) continue
    if (written.length === 1) {
      statements.push([`${insert} VALUES (?, ?, ${Number(isUnsent)})`, first, JSON.stringify(rows[first])])
    } else {
      const texts = written.map((slot) => `"${slot}":${JSON.stringify(rows[slot])}`)
      statements.push([`${insert} SELECT key, value, ${Number(isUnsent)} FROM json_each(?)`, `{${texts.join()}}`])
    }
  }
  return statements
}

const valueStatement = (name: string, value: string | number | null): Statement =>
  value === null
    ? ['DELETE FROM _values WHERE name = ?', name]
    : ['INSERT OR REPLACE INTO _values (name, value) VALUES (?, ?)', name, value]
