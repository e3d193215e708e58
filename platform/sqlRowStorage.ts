import type { Changes, RowStorage, StoredSlice, TableChanges } from './rowStorageContract'

/** The few calls that the rows need of an SQLite database. */
export interface SqlDatabase {
  exec(sql: string): void
  run(sql: string, ...values: (string | number)[]): void
  all(sql: string, ...values: (string | number)[]): readonly Readonly<Record<string, unknown>>[]
}

/** Each value that crosses from native code costs time, so rows cross as one text for many. */
const rowsInSlice = 500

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

  function writeTable({ table, slots, rows, unsent }: TableChanges) {
    const gone = slots.filter((slot) => !rows[slot])
    if (gone.length > 0 && !rows.some(Boolean)) database.exec(`DELETE FROM "${table}"`)
    else if (gone.length > 0) {
      database.run(`DELETE FROM "${table}" WHERE slot IN (SELECT value FROM json_each(?))`, JSON.stringify(gone))
    }
    for (const isUnsent of [0, 1]) {
      const written = slots.flatMap((slot) =>
        rows[slot] && unsent.has(slot) === Boolean(isUnsent) ? [`"${slot}":${JSON.stringify(rows[slot])}`] : [],
      )
      if (written.length === 0) continue
      database.run(
        `INSERT OR REPLACE INTO "${table}" (slot, row, unsent) SELECT key, value, ${isUnsent} FROM json_each(?)`,
        `{${written.join()}}`,
      )
    }
  }

  function writeValue(name: string, value: string | number | null) {
    if (value === null) database.run('DELETE FROM _values WHERE name = ?', name)
    else database.run('INSERT OR REPLACE INTO _values (name, value) VALUES (?, ?)', name, value)
  }

  return {
    greatestIds: valuesOf('id/', Number),
    marks: valuesOf('mark/', String),

    read: (table, fromSlot) =>
      readSlice(sliceOf(`"${table}" WHERE slot >= ? ORDER BY slot LIMIT ${rowsInSlice}`), fromSlot),

    readUnsent: (table) => [readSlice(sliceOf(`"${table}" WHERE unsent = 1 ORDER BY slot`)) ?? { text: '[]', slots: [] }],

    write({ tables, greatestIds, marks }: Changes) {
      database.exec('BEGIN IMMEDIATE')
      try {
        tables.forEach(writeTable)
        for (const [table, id] of Object.entries(greatestIds)) writeValue(`id/${table}`, id)
        for (const [name, date] of Object.entries(marks)) writeValue(`mark/${name}`, date)
        database.exec('COMMIT')
      } catch (error) {
        database.exec('ROLLBACK')
        throw error
      }
    },
  }
}
