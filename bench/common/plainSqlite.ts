/*
 * Builds a SQLite file from the application's own table definitions and offers the pieces of work
 * to be timed on it. Tables and indexes come first, because the statements are prepared against
 * them at once. The names must therefore include `Attendance` and `Student`, and the file must not
 * hold these tables yet. Call `fill` before `analyse`, which can only describe rows that are
 * there.
 */
import Database from 'better-sqlite3'

import type { ToStore, TableName } from '../../database/tables'
import { tables } from '../../database/tables'
import { GetCurrentDate } from '../../utils/dates'
import { classSize, semesterID } from './school'

const sqlTypes = {
  int: 'INTEGER',
  double: 'REAL',
  text: 'TEXT',
  bool: 'INTEGER',
  flag: 'INTEGER',
  ids: 'TEXT',
} as const

type Value = string | number | null
/**
 * SQLite has no booleans, so they become 1 or 0. Lists, objects and missing values become NULL,
 * which means that a list of IDs is not stored.
 */
const sqlValue = (value: unknown): Value =>
  typeof value === 'boolean' ? Number(value) : typeof value === 'string' || typeof value === 'number' ? value : null

/** The same work as an ordinary SQLite application would do it: typed columns, prepared statements, fitting indexes. */
export function plainSqlite(file: string, names: readonly TableName[]) {
  const database = new Database(file)
  database.pragma('journal_mode = WAL')
  // With WAL, this makes each commit wait until the log is on the disk, so a transaction's time
  // includes that wait.
  database.pragma('synchronous = FULL')
  for (const name of names) {
    const {
      columns,
      key,
      serverId,
      indexes = [],
    }: { columns: object; key?: string; serverId?: string; indexes?: readonly string[] } = tables[name]
    // An `int` key becomes INTEGER PRIMARY KEY, for which SQLite picks a number itself when a
    // record brings none.
    const definitions = Object.entries(columns).map(
      ([column, type]: [string, keyof typeof sqlTypes]) =>
        `${column} ${sqlTypes[type]}${column === key ? ' PRIMARY KEY' : ''}`,
    )
    database.exec(`CREATE TABLE "${name}" (${definitions.join()})`)
    for (const column of [...indexes, ...(serverId ? [serverId] : [])]) {
      database.exec(`CREATE INDEX "${name}_${column}" ON "${name}" (${column})`)
    }
    // Holds only the unsent rows, so it stays small however large the table grows, and serves the
    // same condition in `listUnsent`.
    if ('IsSync' in columns) database.exec(`CREATE INDEX "${name}_unsent" ON "${name}" (IsSync) WHERE IsSync = 0`)
  }
  // What the attendance screens ask: a student's days, and the oldest and newest change of a semester.
  database.exec(`DROP INDEX Attendance_FK_StudentID;
    CREATE INDEX Attendance_day ON Attendance (FK_StudentID, Date);
    CREATE INDEX Attendance_change ON Attendance (FK_SemesterID, UpdateDate);`)

  const inserts = new Map(
    names.map((name) => {
      const columns = Object.keys(tables[name].columns)
      const sql = `INSERT OR REPLACE INTO "${name}" (${columns.join()}) VALUES (${columns.map(() => '?').join()})`
      return [name, { columns, statement: database.prepare(sql) }]
    }),
  )
  // Writes the whole row: a column that the record lacks becomes NULL, even where a row with the
  // same key had a value.
  const insert = (name: TableName, record: Readonly<Record<string, unknown>>) => {
    const found = inserts.get(name)
    found?.statement.run(found.columns.map((column) => sqlValue(record[column])))
  }

  const byServerId = database.prepare('SELECT ClientAttendanceID AS id FROM Attendance WHERE AttendanceID = ?').pluck()
  const greatest = database.prepare('SELECT max(ClientAttendanceID) FROM Attendance').pluck()
  const ofDay = database.prepare(
    'SELECT * FROM Attendance WHERE FK_StudentID = ? AND Date >= ? AND Date < ? AND IsDeleted = 0',
  )
  const ofClass = database.prepare(
    'SELECT * FROM Student WHERE StudentID BETWEEN ? AND ? ORDER BY LastNameNumberOrder, FirstNameNumberOrder',
  )
  const counts =
    database.prepare(`SELECT sum(Type = 1) AS late, sum(Type = 0 AND BellId IS NULL) AS days, sum(Type = 0 AND BellId IS NOT NULL) AS bells
    FROM Attendance WHERE FK_StudentID = ? AND FK_SemesterID = ${semesterID} AND IsDeleted = 0`)
  const unsent = names.flatMap((name) =>
    'IsSync' in tables[name].columns ? [database.prepare(`SELECT * FROM "${name}" WHERE IsSync = 0`)] : [],
  )

  return {
    fill: database.transaction((name: TableName, records: readonly object[]) => {
      for (const record of records) insert(name, { ...record, IsDeleted: 0, IsSync: 1 })
    }),

    /** Tells SQLite how the filled tables look, so that it chooses the right index. */
    analyse: () => database.exec('ANALYZE'),

    storePage: database.transaction((records: readonly ToStore<'Attendance'>[]) => {
      // Read once for the page. After 60000, an unknown record at position 0 gets 60001 and one at
      // position 2 gets 60003; a known record in between keeps its own ID and leaves a gap. An
      // empty table gives 0, so IDs start at 1.
      const first = Number(greatest.get())
      records.forEach((record, at) => {
        const known = byServerId.get(record.AttendanceID)
        insert('Attendance', { ...record, ClientAttendanceID: known ?? first + at + 1, IsSync: 1, IsDeleted: 0 })
      })
    }),

    markAbsent: database.transaction((record: ToStore<'Attendance'>) => {
      const date = String(record.Date)
      ofDay.all(record.FK_StudentID, date.slice(0, 10), `${date.slice(0, 10)}~`)
      const now = GetCurrentDate()
      const stamps = {
        ClientAttendanceID: Number(greatest.get()) + 1,
        CreateDate: now,
        UpdateDate: now,
        IsSync: 0,
        IsDeleted: 0,
      }
      insert('Attendance', { ...record, ...stamps })
    }),

    // Class 2 with 40 students covers the IDs 81 to 120. The day's upper bound ends in `~`, which
    // sorts after the space before the time, so `2024-03-05 08:00:00` is inside and `2024-03-06`
    // is not.
    attendanceTab(classNumber: number, date: string) {
      const first = 1 + classNumber * classSize
      return ofClass.all(first, first + classSize - 1).map((student) => {
        const id = Number(Reflect.get(Object(student), 'StudentID'))
        return { student, mark: ofDay.get(id, date.slice(0, 10), `${date.slice(0, 10)}~`), counts: counts.get(id) }
      })
    },

    listUnsent: () => unsent.flatMap((statement) => statement.all()),
  }
}
