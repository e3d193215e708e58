/*
 * Downloads a large school's records from a local service into a fresh SQLite file and separates
 * the time spent waiting for answers from the time spent on everything else. `startService` gives
 * the address, `download` sets up the storage, signs in and runs the endpoint calls, and the main
 * function prints total, share and row count. The application's modules are imported inside
 * `download`, since the settings must be in place first. The wrapped `fetch` shares its running
 * totals with `download` through the object it returns.
 */
import { spawn } from 'node:child_process'
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'

import Database from 'better-sqlite3'
import Constants from 'expo-constants'

import { readBuildSettings } from '../config/buildSettings'
import { standinSettings } from '../scripts/standinSettings'
import { schools, teachers } from '../standin/world/accounts'
import { report } from './common/report'

const { semesterID } = schools.ordinary

/** A service with a large school, in a process of its own: its work must not be taken for ours. */
function startService() {
  // Port 0 lets the system choose a free port, so the address is known only from what the process
  // prints.
  const service = spawn('node_modules/.bin/tsx', ['standin/main.ts', '--port', '0', '--world', 'large'])
  const url = new Promise<string>((resolve, reject) => {
    service.stdout.on('data', (text: Buffer) => {
      // Takes the address up to a semicolon without including it; output that doesn't match is
      // passed over.
      const [found] = /http:\S+(?=;)/.exec(text.toString()) ?? []
      if (found) resolve(found)
    })
    // Turns an early end into an error instead of an endless wait. Once the address has been found
    // the promise is settled, so the exit that `stop` causes has no effect on it.
    service.on('exit', () => reject(new Error('The stand-in did not start.')))
  })
  return { url, stop: () => void service.kill() }
}

/** Measures how long requests take until their answer is here, unread. */
function measureWaiting() {
  const waiting = { time: 0, bytes: 0 }
  const send = globalThis.fetch
  globalThis.fetch = async (...request) => {
    const start = performance.now()
    const response = await send(...request)
    // Reading the whole body here puts the transfer into the waiting time and leaves the parsing
    // to the caller's share.
    const body = await response.arrayBuffer()
    waiting.time += performance.now() - start
    waiting.bytes += body.byteLength
    // The body of the first response is used up by now, so the caller gets a new one with the same
    // bytes, status and headers.
    return new Response(body, response)
  }
  return waiting
}

async function download(url: string, folder: string) {
  // The application's modules read the settings when they load.
  Object.assign(Constants.expoConfig?.extra?.settings, readBuildSettings(standinSettings(url.slice(0, -1))))
  console.log = () => undefined
  const { tables } = await import('../database/tables')
  const { setStorage } = await import('../database/transactions')
  const { db } = await import('../database/db')
  const { sqlRowStorage } = await import('../platform/sqlRowStorage')
  const { HeaderModel } = await import('../server/header')
  const assignments = await import('../server/endpoints/assignments')
  const classBook = await import('../server/endpoints/classBook')
  const classes = await import('../server/endpoints/classes')
  const exams = await import('../server/endpoints/exams')

  const names = Object.keys(tables)
  const sqlite = new Database(join(folder, 'download.db'))
  setStorage(
    sqlRowStorage(
      {
        exec: (sql) => void sqlite.exec(sql),
        run: (sql, ...values) => void sqlite.prepare(sql).run(values),
        all: (sql, ...values) => sqlite.prepare<unknown[], Record<string, unknown>>(sql).all(values),
      },
      names,
    ),
  )
  // Signing in comes before `measureWaiting` and the start of the clock, so it counts in neither
  // number.
  const signedIn = await fetch(`${url}_standin/signIn`, {
    method: 'POST',
    body: JSON.stringify({ userID: teachers.maryam.userID }),
  })
  const { userID, token } = (await signedIn.json()) as { userID: number; token: string }
  HeaderModel.setHostUrl(`${url}api-host/`)

  const calls = [
    classes.callGetSchoolClass,
    classes.callGetClassCourse,
    classes.callGetCourse,
    classes.callGetStudents,
    classBook.callGetAttendancesBySemesterID,
    classBook.callGetDisciplinaryBySemesterID,
    exams.callGetExamType,
    exams.callGetExam,
    exams.callGetExamClass,
    exams.callGetGrade,
    assignments.callGetAttachment,
    assignments.callGetAssignment,
    assignments.callGetAssignmentAttachment,
    assignments.callGetAssignmentClass,
    assignments.callGetAssignmentStudent,
    classBook.callGetNoteBySemesterID,
  ]
  const waiting = measureWaiting()
  const start = performance.now()
  for (const call of calls) {
    // The calls run one after another, which keeps the waits of different calls from overlapping.
    // Overlapping waits would each be added in full and could exceed the total time.
    const { ok, type, result } = await call(userID, token, semesterID)
    // A failed call ends the measurement, because a download with a part left out would look
    // faster than it is.
    if (!ok) throw new Error(`${type}: ${String(result)}`)
  }
  const time = performance.now() - start
  // Counted after the clock has stopped, over every table, so these queries don't lengthen the
  // result.
  const rows = names.reduce((sum, name) => sum + db.query(name as keyof typeof tables).length, 0)
  return { time, waiting, rows }
}

/** How long a teacher waits for a large school after signing in, and how much of it is the application's own work. */
async function main() {
  const folder = mkdtempSync(join(tmpdir(), 'download-'))
  const service = startService()
  try {
    const { time, waiting, rows } = await download(await service.url, folder)
    const seconds = (milliseconds: number) => (milliseconds / 1000).toFixed(1)
    // What is not waiting counts as our own work: 6 s of waiting in 8 s leaves 1 - 0.75, or 25 %.
    const share = Math.round((1 - waiting.time / time) * 100)
    const own = `${seconds(time - waiting.time)} s (${share} %)`
    report('first download of a large school', `${seconds(time)} s for ${rows} records; ${own} of it are ours`)
  } finally {
    // Reached on failure too, also when the service never gave an address; otherwise the child
    // process and the folder could outlive the run.
    service.stop()
    rmSync(folder, { recursive: true })
  }
}

main().catch((error: unknown) => {
  console.error(error)
  process.exitCode = 1
})
