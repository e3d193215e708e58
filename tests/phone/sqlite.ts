import type { Database, SqlJsStatic, SqlValue, Statement } from 'sql.js'

/** What a phone keeps when the application ends. */
export interface Kept {
  sql?: SqlJsStatic
  databases: Map<string, Database>
  secrets: Map<string, string>
}

/** The native side of `expo-sqlite`, over an SQLite that runs in Node. */
export function sqliteOf(kept: Kept) {
  class NativeStatement {
    private statement?: Statement

    private get prepared() {
      if (!this.statement) throw new Error('The statement was never prepared.')
      return this.statement
    }
    prepare(database: Database, sql: string) {
      this.statement = database.prepare(sql)
      return this
    }
    runSync(database: NativeDatabase, values: Record<string, SqlValue>, _blobs: unknown, isList: boolean) {
      this.prepared.reset()
      this.prepared.bind(isList ? Object.values(values) : values)
      const firstRowValues = this.stepSync()
      return { lastInsertRowId: 0, changes: database.opened.getRowsModified(), firstRowValues: firstRowValues ?? [] }
    }
    stepSync() {
      return this.prepared.step() ? this.prepared.get() : undefined
    }
    getAllSync() {
      const rows: SqlValue[][] = []
      for (let row = this.stepSync(); row; row = this.stepSync()) rows.push(row)
      return rows
    }
    resetSync() {
      this.prepared.reset()
    }
    getColumnNamesSync() {
      return this.prepared.getColumnNames()
    }
    finalizeSync() {
      this.prepared.free()
    }
  }

  class NativeDatabase {
    constructor(private path: string) {}

    get opened() {
      const known = kept.databases.get(this.path)
      if (known) return known
      if (!kept.sql) throw new Error('The phone is still off.')
      const created = new kept.sql.Database()
      kept.databases.set(this.path, created)
      return created
    }
    initSync() {}
    closeSync() {}
    isInTransactionSync() {
      return false
    }
    execSync(sql: string) {
      this.opened.exec(sql)
    }
    prepareSync(statement: NativeStatement, sql: string) {
      statement.prepare(this.opened, sql)
    }
  }

  return {
    NativeDatabase,
    NativeStatement,
    defaultDatabaseDirectory: '/data/SQLite',
    ensureDatabasePathExistsSync: () => undefined,
  }
}
