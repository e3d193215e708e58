/*
 * Exercises paged downloads and list uploads of attendances from the call down to the device's
 * tables, with a service that can be told to misbehave. The download tests share 2500 records and
 * check which pages were asked for, from which date, and what was stored after a failure. The next
 * group sends both shapes through the same failures and compares the results. The last tests
 * follow unsynced rows through incomplete and lost answers until device and service agree.
 */
import { DateOfOrigin } from '../config/constants'
import { db } from '../database/db'
import { timeText } from '../standin/clock'
import { schools } from '../standin/world/accounts'
import { Attendance } from '../stores/attendance'
import { global_Error_Fa } from '../texts/keys'
import { startService } from '../tests/support/service'
import { attendance_response, callGetAttendancesBySemesterID, callPostAttendances } from './endpoints/classBook'
import { HeaderModel } from './header'
import { listUpload, pagedDownload } from './records'
import { startNewSession } from './session'
import type { Call } from './wrappers'

const service = startService()
const { semesterID } = schools.ordinary
const { attendanceSuccess: success, attendanceError: error } = attendance_response
const refusal = 'سرور این درخواست را نمی‌پذیرد.'

const ask = () => callGetAttendancesBySemesterID(service.maryam.userID, service.maryam.token, semesterID)
/**
 * The offset shows which page was asked for, the date from where the download started.
 */
const asked = () =>
  service.requests('GetAttendancesBySemesterID').map(({ query }) => [Number(query.PageOffset), query.UpdateDate])
const atService = () => service.rows('Attendance', { FK_SemesterID: semesterID })

describe('a download of 2500 records', () => {
  // One minute ahead, so that this date is later than those of the other records and marks where
  // the next download has to begin.
  const newest = timeText(new Date(Date.now() + 60_000))

  beforeAll(() => {
    const [example = {}] = atService()
    const { AttendanceID: _, ...values } = example
    // Counts on from the rows that are there already up to 2499; the insert after the loop makes
    // it 2500. With pages of 1000 that gives two full pages and a last one of 500, whose shortness
    // ends the download.
    for (let count = atService().length; count < 2499; count++) {
      service.insert('Attendance', { ...values, FK_StudentID: count })
    }
    service.insert('Attendance', { ...values, FK_StudentID: 2499, UpdateDate: newest })
  })

  test('starts again where it started when its third page fails, and then nothing is lost or doubled', async () => {
    service.misbehave({ path: 'GetAttendancesBySemesterID', query: { PageOffset: '2000' }, drop: true, times: 1 })
    expect(await ask()).toEqual({ ok: false, type: error, result: global_Error_Fa })
    expect(db.query('Attendance')).toHaveLength(2000)
    expect(await ask()).toMatchObject({ ok: true, type: success })
    // The failed download never reached progress.finish(), so the second one asks from the same
    // date and from offset 0 again, although 2000 rows are stored. Those come a second time, hence
    // the comparison of ids and the count below.
    const pages = [0, 1000, 2000].map((offset) => [offset, DateOfOrigin])
    expect(asked()).toEqual([...pages, ...pages])
    expect(new Set(db.query('Attendance').map(({ AttendanceID }) => AttendanceID))).toEqual(
      new Set(atService().map(({ AttendanceID }) => AttendanceID)),
    )
    expect(db.query('Attendance')).toHaveLength(2500)

    // After a finished download the next one starts from the newest date it brought, and a single
    // short page is enough.
    service.forgetRequests()
    await ask()
    expect(asked()).toEqual([[0, newest]])
  })

  test('is completed by the next one when a record has changed between two pages', async () => {
    const path = 'GetAttendancesBySemesterID'
    const [first] = service.rows('Attendance', { FK_SemesterID: semesterID })
    // The delay holds the first page back long enough for the change to fall between the first
    // request and the second.
    service.misbehave({ path, query: { PageOffset: '0' }, wait: 300, times: 1 })
    const download = ask()
    // Waits until the service has the first request; a change made earlier would simply be part of
    // the download.
    while (asked().length < 1) await new Promise((resolve) => setTimeout(resolve, 5))
    service.change('Attendance', Number(first?.AttendanceID), { Type: 1 })
    await download
    // The download ends well and is still one record short; only the next one brings it.
    expect(db.query('Attendance')).toHaveLength(2499)
    await ask()
    expect(db.query('Attendance')).toHaveLength(2500)
  })

  test('comes whole from the host that was asked first', async () => {
    const download = ask()
    // pagedDownload reads the host once, before its first page, so a change made while it runs
    // doesn't reach the later pages.
    HeaderModel.setHostUrl('https://elsewhere.invalid/')
    expect(await download).toMatchObject({ ok: true, type: success })
    expect(db.query('Attendance')).toHaveLength(2500)
  })

  test('ends as failed when the same page comes twice in a row, and is made up for by the next one', async () => {
    // Both requests get the first page. The second page then has the same mark as the one before,
    // which ends the download instead of letting it loop, and it is not counted as finished.
    service.misbehave({ path: 'GetAttendancesBySemesterID', firstPage: true, times: 2 })
    expect(await ask()).toEqual({ ok: false, type: error, result: global_Error_Fa })
    expect(asked()).toHaveLength(2)
    expect(await ask()).toMatchObject({ ok: true, type: success })
    expect(db.query('Attendance')).toHaveLength(2500)
  })

  test('stores nothing after the session has ended', async () => {
    service.misbehave({ path: 'GetAttendancesBySemesterID', query: { PageOffset: '1000' }, wait: 100 })
    const download = ask()
    // By the second request the first page has been stored, so the session ends while the second
    // is still on its way. Its answer is then discarded: 1000 rows stay and no third page is asked
    // for.
    while (asked().length < 2) await new Promise((resolve) => setTimeout(resolve, 10))
    startNewSession()
    expect(await download).toMatchObject({ ok: false, type: error })
    expect(db.query('Attendance')).toHaveLength(1000)
    expect(asked()).toHaveLength(2)
  })
})

describe('every outcome is a result', () => {
  const store = jest.fn()
  const download = (call: Call) => pagedDownload(attendance_response, { table: 'Attendance', call, store })
  // The unsynced rows are read anew at each call, so a row that one failure had wrongly marked as
  // synced would be missing from the next.
  const upload = (call: Call) => listUpload(attendance_response, 'Attendance', call, Attendance.GetNotSynced())
  // An upload needs a row to send: with none, listUpload reports success without asking the
  // service.
  const enter = () =>
    db.InsertItem('Attendance', { ClientAttendanceID: 1, FK_StudentID: 1, CreateDate: '2024-01-02 08:00:00' })

  // The last two columns are what an upload's result has in addition: isRefused is true only when
  // the service has judged the rows themselves. A download has no such field.
  test.each([
    ['a download', download, 'Api/Teacher/v1/Attendance/GetAttendancesBySemesterID', {}, {}],
    ['an upload', upload, 'Api/Teacher/v1/Attendance/PostAttendances', { isRefused: true }, { isRefused: false }],
  ])('%s', async (_name, shape, path, refused, unanswered) => {
    enter()
    const call = (more?: Partial<Call>) => shape({ ...service.maryam, path, query: { semesterID }, ...more })
    const silence = { ok: false, type: error, result: global_Error_Fa, ...unanswered }
    service.misbehave({ path, message: refusal, times: 1 })
    expect(await call()).toEqual({ ok: false, type: error, result: refusal, ...refused })
    // The same words with a code are no verdict on the rows, so isRefused is false though the
    // message is still passed on.
    service.misbehave({ path, message: refusal, code: 3, times: 1 })
    expect(await call()).toEqual({ ok: false, type: error, result: refusal, ...unanswered })
    service.misbehave({ path, status: 500, times: 1 })
    expect(await call()).toEqual(silence)
    service.misbehave({ path, wait: 200, times: 1 })
    // The limit of 20 ms runs out long before the answer, which is held back for 200 ms.
    expect(await call({ timeLimit: 20 })).toEqual(silence)
    // A picture comes back where an envelope is expected; the text of the result is left open
    // here.
    expect(await call({ host: `${service.url}files/`, path: 'landscape-1.png' })).toMatchObject({
      ok: false,
      type: error,
    })
    expect(await call({ host: 'http://localhost:9/' })).toEqual(silence)
    expect(store).not.toHaveBeenCalled()
    // After all these failures the row still waits to be sent.
    expect(Attendance.GetNotSynced()).toHaveLength(1)
  })
})

test('an upload isn’t done while its answer lacks rows or their ids', async () => {
  const FK_StudentID = Number(service.rows('Student', { FK_SchoolID: schools.ordinary.schoolID })[0]?.StudentID)
  const before = atService().length
  const days = ['2024-01-03', '2024-01-04', '2024-01-05']
  Attendance.InsertStudentAttendance(days.map((Date) => ({ FK_StudentID, FK_SemesterID: semesterID, Date, Type: 0 })))
  const send = () => callPostAttendances(service.maryam.userID, service.maryam.token, Attendance.GetNotSynced())
  // The first answer confirms one of the three rows, which leaves two. In the second the ids are
  // absent; readRows leaves out records without one, so nothing more is confirmed and two remain.
  for (const leaveOut of ['rows', 'ids'] as const) {
    service.misbehave({ path: 'PostAttendances', leaveOut, times: 1 })
    expect(await send()).toEqual({ ok: false, type: error, result: global_Error_Fa, isRefused: false })
    expect(Attendance.GetNotSynced()).toHaveLength(2)
  }
  expect(await send()).toMatchObject({ ok: true, type: success })
  expect(Attendance.GetNotSynced()).toEqual([])
  // The service has been sent some rows up to three times and still holds each once.
  expect(atService()).toHaveLength(before + 3)
})

test('an upload whose answer was lost leaves one record here and one at the service', async () => {
  const [student] = service.rows('Student', { FK_SchoolID: schools.ordinary.schoolID })
  const before = atService().length
  db.InsertItem('Attendance', {
    ClientAttendanceID: 1,
    FK_StudentID: Number(student?.StudentID),
    FK_SemesterID: semesterID,
    Date: '2024-01-02',
    Type: 0,
    CreateDate: '2024-01-02 08:00:00',
    UpdateDate: '2024-01-02 08:00:00',
  })
  const send = () => callPostAttendances(service.maryam.userID, service.maryam.token, Attendance.GetNotSynced())
  // The service stores the row, but the device doesn't learn its id and has to send it again.
  service.misbehave({ path: 'PostAttendances', loseAnswer: true, times: 1 })
  expect(await send()).toMatchObject({ ok: false, type: error })
  // The second answer carries the device's own ClientAttendanceID, by which the row here gets its
  // AttendanceID instead of a twin beside it.
  expect(await send()).toMatchObject({ ok: true, type: success, result: [{ ClientAttendanceID: 1 }] })
  expect(Attendance.GetNotSynced()).toEqual([])
  expect(db.query('Attendance')).toEqual([expect.objectContaining({ AttendanceID: expect.any(Number), IsSync: true })])
  expect(atService()).toHaveLength(before + 1)
})
