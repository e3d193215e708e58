/*
 * Runs the application's table storage and a plain SQLite schema through the same work and reports
 * how their times compare. The main function fills both databases with the same records, then
 * `compare` times each pair of jobs in alternating turns and sets the ratio of the medians against
 * a goal. `openOurs` installs the storage that the `db` calls and the stores then work on, so it
 * has to come before any of them. The last measurement opens the filled file again and times the
 * first queries and the remaining reads.
 */
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'

import Database from 'better-sqlite3'

import { db } from '../database/db'
import { tableNames, tables, writtenTables } from '../database/tables'
import { anyTable, setStorage } from '../database/transactions'
import { sqlRowStorage } from '../platform/sqlRowStorage'
import { Attendance } from '../stores/attendance'
import { Class } from '../stores/class'
import { School } from '../stores/school'
import { plainSqlite } from './common/plainSqlite'
import { median, report } from './common/report'
import { attendance, dayNumber, records, semesterID, students, teacherID } from './common/school'

const folder = mkdtempSync(join(tmpdir(), 'records-'))

/** The phone's own statements, run by the same SQLite as the plain tables. */
function openOurs() {
  // Each call makes a new connection to the same file and hands it to `setStorage`, so a second
  // call finds the rows the first one left on disk.
  const sqlite = new Database(join(folder, 'ours.db'))
  // Writes reuse one prepared statement per SQL text. The map lives and dies with its connection,
  // because a statement can't run on another one.
  const statements = new Map<string, Database.Statement>()
  setStorage(
    sqlRowStorage(
      {
        exec: (sql) => void sqlite.exec(sql),
        run(sql, ...values) {
          const statement = statements.get(sql) ?? sqlite.prepare(sql)
          statements.set(sql, statement)
          statement.run(values)
        },
        all: (sql, ...values) => sqlite.prepare<unknown[], Record<string, unknown>>(sql).all(values),
      },
      tableNames,
    ),
  )
}

/**
 * The work has to be synchronous: a returned promise would not be awaited, and only the time to
 * create it would count.
 */
const timed = (work: () => unknown) => {
  const start = performance.now()
  work()
  return performance.now() - start
}

/** Takes turns, so that a busy moment of the machine hits both, and neither always follows the other. */
function compare(
  work: string,
  goal: number,
  rounds: number,
  ours: (round: number) => unknown,
  plain: (round: number) => unknown,
) {
  const [own, other] = [[], []] as [number[], number[]]
  for (let round = 0; round < rounds; round += 1) {
    // The pair is built anew in each round, so reversing it in place affects that round only:
    // round 0 runs ours first, round 1 the plain tables first.
    const turns = [() => own.push(timed(() => ours(round))), () => other.push(timed(() => plain(round)))]
    for (const turn of round % 2 === 0 ? turns : turns.reverse()) turn()
  }
  // A median keeps a few stalled rounds from moving the result. With 3 ms for ours and 2 ms for
  // the plain tables the ratio is 1.50, which misses a goal of 1.2.
  const [ownTime, otherTime] = [median(own), median(other)]
  const ratio = ownTime / otherTime
  report(
    work,
    `${ratio.toFixed(2)} × (goal ${goal} ×; ${ownTime.toFixed(2)} ms against ${otherTime.toFixed(2)} ms)`,
    ratio <= goal,
  )
}

/** What the home screen asks before it is drawn. */
function homeScreen() {
  const school = School.getCurrentSchool(undefined, School.Get())
  Class.getCurrentClassList(school?.SchoolID)
  db.live('Capability', { FK_SchoolID: school?.SchoolID })
  db.query('SchoolAppearance')
  db.query('Note', { FK_SemesterID: semesterID })
  db.query('News')
  return writtenTables.map((name) => db.notSynced(name).length)
}

function opening() {
  const openings: number[] = []
  const slices: number[] = []
  for (let round = 0; round < 7; round += 1) {
    // The first queries belong to the opening time, since that is the wait before anything can be
    // drawn.
    openings.push(timed(() => (openOurs(), homeScreen())))
    for (const name of tableNames) {
      // `readSlice` is called until it returns false, and each call is timed by itself, because
      // one long slice matters here more than the sum.
      for (let isMore = true; isMore;) slices.push(timed(() => (isMore = anyTable(name).readSlice())))
    }
  }
  const time = median(openings)
  report('open until the home screen has its answers', `${time.toFixed(1)} ms (goal 60 ms)`, time <= 60)
  // Sorted from longest to shortest, the index skips one slice in a thousand as an outlier: 3,500
  // slices give index 3, the fourth longest. Below 1,000 slices it is the longest itself, and with
  // none it is 0.
  const longest = [...slices].sort((a, b) => b - a)[Math.floor(slices.length / 1000)] ?? 0
  report('read the rest in short slices', `${longest.toFixed(1)} ms the longest of 1,000 (goal 16 ms)`, longest <= 16)
}

function main() {
  openOurs()
  const plain = plainSqlite(join(folder, 'plain.db'), tableNames)
  for (const name of tableNames) {
    const ofKind: readonly object[] = name in records ? records[name as keyof typeof records] : []
    const key = tables[name].key
    // Records without their table's key get their position plus one, so the first becomes 1. Both
    // databases receive this same array and therefore hold equal rows.
    const numbered = ofKind.map((record, at): object => ({
      ...record,
      ...(key && !(key in record) ? { [key]: at + 1 } : {}),
      IsSync: true,
    }))
    db.InsertItems(name, numbered)
    plain.fill(name, numbered)
  }
  plain.analyse()

  // Each page starts where the one before ended: position 5 of round 3 is the number of stored
  // records plus 3,005. No page repeats a record index of another.
  const page = (round: number) =>
    Array.from({ length: 1000 }, (_, at) => attendance(records.Attendance.length + round * 1000 + at))
  // All pages exist before the clock starts, and each side has its own copy, so neither is handed
  // objects the other has already worked on.
  const pages = Array.from({ length: 40 }, (_, round) => [page(round), page(round)] as const)
  compare(
    'store a page of 1,000 downloaded attendance records',
    1,
    pages.length,
    (round) => Attendance.Insert(pages[round]?.[0] ?? []),
    (round) => plain.storePage(pages[round]?.[1] ?? []),
  )

  const mark = (round: number) =>
    Attendance.addAttendance({
      FK_StudentID: 1 + ((round * 37) % students),
      FK_SemesterID: semesterID,
      FK_CreatorUserID: teacherID,
      Date: '2025-01-10 08:00:00',
      Type: 0,
    })
  compare(
    'mark one student absent',
    1.2, // Both wait for the disk most of the time, and some disks leave no more than that.
    4000,
    (round) => Attendance.InsertStudentAttendance([mark(round)]),
    (round) => plain.markAbsent(mark(round)),
  )

  const tab = (classID: number, date: string) =>
    Attendance.GetClassAttendanceStudent(classID, 3, date)?.map(({ StudentID }) =>
      Attendance.GetStudentAttendance(StudentID, semesterID),
    )
  compare(
    "a class's attendance with the semester's counts",
    0.8,
    400,
    (round) => tab(1 + (round % 30), dayNumber(round)),
    (round) => plain.attendanceTab(round % 30, dayNumber(round)),
  )

  compare(
    'list the unsent records of all kinds',
    0.1,
    60,
    () => writtenTables.map((name) => db.notSynced(name)),
    () => plain.listUnsent(),
  )
  // Comes last because it replaces the storage with new connections and needs the file as the
  // earlier steps filled it.
  opening()
}

try {
  main()
} finally {
  rmSync(folder, { recursive: true })
}
