/*
 * Opens the phone's SQLite database and hands `sqlRowStorage` three synchronous calls to work
 * with, so the promise it returns is already resolved.
 */
import { openDatabaseSync, type SQLiteStatement } from 'expo-sqlite'

import type { OpenedStorage, StorageTrouble } from './rowStorageContract'
import { sqlRowStorage } from './sqlRowStorage'

/** On a phone the rows rest in SQLite, written before a call returns. */
export function openRowStorage(
  tables: readonly string[],
  _onTrouble: (trouble?: StorageTrouble) => void,
): Promise<OpenedStorage> {
  const database = openDatabaseSync('records.db')
  const statements = new Map<string, SQLiteStatement>()
  const storage = sqlRowStorage(
    {
      exec: (sql) => database.execSync(sql),
      run(sql, ...values) {
        // Each SQL text is prepared once and then reused, with the text as the key, so changing
        // values belong in the parameters.
        const statement = statements.get(sql) ?? database.prepareSync(sql)
        statements.set(sql, statement)
        statement.executeSync(values)
      },
      all: (sql, ...values) => database.getAllSync<Record<string, unknown>>(sql, values),
    },
    tables,
  )
  return Promise.resolve({ storage })
}
