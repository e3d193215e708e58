/*
 * Plays through the life of a record between this device and a server that is never called: the
 * tests hand over the downloaded pages and the answers themselves. Own records enter through
 * storeOwn and wait with IsSync false, prepareUpload hands them out, and its store takes the
 * answer; storeDownloaded brings what others have written. The expectations rest on device ids,
 * which a new database counts from 1, and on a fixed clock. A restart in the middle of a test
 * shows what has to be kept in storage and not just in memory.
 */
import { openTestDatabase } from '../../tests/support/database'
import { db } from '../../database/db'
import type { ToStore } from '../../database/tables'
import { changedSince, startDownload } from './arrivals'
import { storeDownloaded } from './downloads'
import { changeOf, softDelete, storeOwn, takeBack } from './ownRecords'
import { prepareUpload } from './uploads'

/**
 * Opened anew before each test, so the device ids in the expectations can be plain numbers.
 */
let device: ReturnType<typeof openTestDatabase>
beforeEach(() => {
  device = openTestDatabase()
  // Month 0 is January, and the hour is local time: a record stored now gets the date 2024-01-10
  // 08:00:00.000.
  jest.useFakeTimers({ now: new Date(2024, 0, 10, 8) })
})
afterEach(() => jest.useRealTimers())

/**
 * Not set back between tests, so tests rely on bells being different and name a BellId where its
 * value matters.
 */
let bells = 0
/** Each for a bell of its own: a second mark for the same one would change the first. */
const own = (more: ToStore<'Attendance'> = {}): ToStore<'Attendance'> => ({
  FK_StudentID: 1,
  FK_SemesterID: 5,
  BellId: ++bells,
  Type: 0,
  ...more,
})
const attendance = (id: number) => db.get('Attendance', id)
const unsentIds = () => db.notSynced('Attendance').map((row) => row.ClientAttendanceID)

describe('records of this device', () => {
  test('get ids by their position in the batch, and dates; a known one keeps the date on which it was made', () => {
    const first = own()
    // The ids and dates are written into the passed objects themselves, which is why first can be
    // looked at afterwards.
    storeOwn('Attendance', [first, own()])
    expect(first).toMatchObject({ ClientAttendanceID: 1, CreateDate: '2024-01-10 08:00:00.000', IsSync: false })
    jest.setSystemTime(new Date(2024, 0, 11, 8))
    // The greatest id is 2 and the new record stands second in the batch, so it gets 2 + 2 = 4,
    // and 3 stays unused. The CreateDate passed for the known record is ignored.
    storeOwn('Attendance', [{ ClientAttendanceID: 2, Type: 1, CreateDate: 'later' }, own()])
    expect(attendance(2)).toMatchObject({
      CreateDate: first.CreateDate,
      UpdateDate: '2024-01-11 08:00:00.000',
      Type: 1,
    })
    expect(attendance(4)).toBeDefined()
    expect(attendance(3)).toBeUndefined()
  })

  test('a device id is never given twice, also not after a wipe and a restart', () => {
    storeOwn('Attendance', [own(), own()])
    // With unsentToo the waiting rows go as well. The table is then empty, yet the greatest key
    // stays 2, even after the restart.
    db.DeleteAllTable({ unsentToo: true })
    device.restart()
    expect(db.greatestKey('Attendance')).toBe(2)
    const next = own()
    storeOwn('Attendance', [next])
    expect(next.ClientAttendanceID).toBe(3)
  })

  // The exam has the device id 1 at first and 2 after the wipe, as ids aren't given again. Grade
  // 70 is downloaded anew and grade 71 is not, so its row has to come back from what was on view.
  // Both must end up at exam 2.
  test('a change outlives the row that was on view when the box for it opened', () => {
    const download = (...grades: ToStore<'Grade'>[]) => {
      storeDownloaded('Exam', [{ ExamID: 7 }])
      storeDownloaded('Grade', grades)
    }
    const first = { GradeID: 70, FK_ExamID: 7, Score: 15 }
    download(first, { GradeID: 71, FK_ExamID: 7, Score: 12 })
    const seen = db.query('Grade')
    db.DeleteAllTable()
    download(first)
    for (const grade of seen) storeOwn('Grade', [changeOf('Grade', grade, { TeacherComment: 'mine' })])
    const changed = { FK_ClientExamID: 2, TeacherComment: 'mine', IsSync: false }
    expect(db.query('Grade')).toMatchObject([
      { GradeID: 70, Score: 15, ...changed },
      { GradeID: 71, Score: 12, ...changed },
    ])
  })

  // Rows 1 to 3 are the device's own and just row 1 was handed out for sending; row 4 came from
  // the server. So 1 and 4 stay as deletions to be sent, while 2 and 3 vanish. The restart comes
  // first because the mark of having been sent must outlive it.
  test('what the server may know is taken back as a deletion, the rest for good', () => {
    storeOwn('Attendance', [own(), own(), own()])
    prepareUpload('Attendance', db.notSynced('Attendance').slice(0, 1)) // The answer never comes.
    storeDownloaded('Attendance', [{ AttendanceID: 70, ...own({ FK_StudentID: 9 }) }])
    device.restart()
    takeBack('Attendance', db.query('Attendance'))
    expect(db.query('Attendance')).toMatchObject([
      { ClientAttendanceID: 1, IsDeleted: true, IsSync: false },
      { ClientAttendanceID: 4, IsDeleted: true, IsSync: false },
    ])
  })
})

describe('a download', () => {
  test('finds rows by server id alone and leaves them with their device ids', () => {
    const page: ToStore<'Attendance'>[] = [
      { AttendanceID: 70, ...own() },
      { AttendanceID: 71, ...own() },
    ]
    // The device ids are written into the page too, so callers can go on working with it.
    storeDownloaded('Attendance', page)
    expect(page[1]).toMatchObject({ ClientAttendanceID: 2, IsSync: true })
    // The device id 1 in this record belongs to another row here. Server id 71 decides, so row 2
    // changes and row 1 keeps its type.
    const again = { AttendanceID: 71, ClientAttendanceID: 1, Type: 1, TeacherComment: null }
    // Record 72 is new and second in its batch: it gets 2 + 2 = 4, not the 2 it came with.
    storeDownloaded('Attendance', [again, { AttendanceID: 72, ClientAttendanceID: 2 }])
    expect(db.query('Attendance').map((row) => [row.ClientAttendanceID, row.AttendanceID, row.Type])).toEqual([
      [1, 70, 0],
      [2, 71, 1],
      [4, 72, undefined],
    ])
  })

  test('never touches unsent work, and recognises its own record whose answer was lost', () => {
    storeDownloaded('Attendance', [{ AttendanceID: 70, ...own() }])
    // The first entry changes row 1; the new one stands second and becomes row 3.
    storeOwn('Attendance', [{ ClientAttendanceID: 1, TeacherComment: 'mine' }, own({ FK_StudentID: 2, BellId: 3 })])
    prepareUpload('Attendance', db.notSynced('Attendance')) // The answer never comes.
    storeOwn('Attendance', [own({ FK_StudentID: 3 })])
    const CreateDate = '2024-01-10 08:00:00'
    // Record 70 meets an unsent change and is passed over. 71 has another bell than row 3 and
    // becomes a row of its own. 72 agrees with row 3 in student, bell and creation time, though
    // its date lacks milliseconds, so row 3 takes its id but keeps Type 0 and still waits. Row 4
    // was never handed out, so 73 is stored beside it. That makes five rows.
    storeDownloaded('Attendance', [
      { AttendanceID: 70, ...own({ TeacherComment: 'theirs' }) },
      { AttendanceID: 71, ...own({ FK_StudentID: 2, BellId: 4, CreateDate }) },
      { AttendanceID: 72, ...own({ FK_StudentID: 2, BellId: 3, CreateDate, Type: 1 }) },
      { AttendanceID: 73, ...own({ FK_StudentID: 3, CreateDate }) },
    ])
    expect(unsentIds()).toEqual([1, 3, 4])
    expect(attendance(1)?.TeacherComment).toBe('mine')
    expect(attendance(3)).toMatchObject({ AttendanceID: 72, Type: 0 })
    expect(attendance(4)?.AttendanceID).toBeUndefined()
    expect(db.query('Attendance')).toHaveLength(5)
  })

  test('leaves columns alone that only this device knows', () => {
    // The null for IsClosed in the page must not empty the column, while Title from the same
    // record is taken.
    db.InsertItem('Guide', { GuideID: 1, IsClosed: true })
    storeDownloaded('Guide', [{ GuideID: 1, IsClosed: null, Title: 'new' }])
    expect(db.get('Guide', 1)).toMatchObject({ IsClosed: true, Title: 'new' })
  })

  test('moves the date from which the next one asks only when it is finished and has left no gap', () => {
    const origin = '0001-01-01 24:00:00'
    expect(changedSince('Attendance', 5)).toBe(origin)
    // Without since, the download asks for everything. The restart before reading makes sure that
    // the date comes from storage.
    const run = (dates: string[], since?: string, isFinished = true) => {
      const download = startDownload('Attendance', 5, since)
      download.brought(dates.map((UpdateDate) => ({ UpdateDate })))
      if (isFinished) download.finish()
      device.restart()
      return changedSince('Attendance', 5)
    }
    // An unfinished download may lack pages, so its dates don't count.
    expect(run(['2024-01-02'], undefined, false)).toBe(origin)
    // The greatest date counts, not the last one in the page.
    expect(run(['2024-01-02', '2024-01-01'], '2023-12-01')).toBe('2024-01-02')
    // Asked from 6 January while the kept date is 2 January: what changed between them would be
    // missed, so the date stays.
    expect(run(['2024-01-08'], '2024-01-06')).toBe('2024-01-02')
    // A date as far off as 9999 must not be kept, or later changes would never be asked for.
    expect(run(['2024-01-05', '9999-12-31'])).toBe('2024-01-05')
    expect(run([])).toBe('2024-01-05')
    // Work of the device itself doesn't move the date, and semester 6 has a date of its own.
    storeOwn('Attendance', [own()])
    takeBack('Attendance', db.notSynced('Attendance'))
    expect([changedSince('Attendance', 5), changedSince('Attendance', 6)]).toEqual(['2024-01-05', origin])
    // Once the rows are gone everything has to be asked for again, so the date goes with them.
    db.DeleteAllTable()
    expect(changedSince('Attendance', 5)).toBe(origin)
  })
})

describe('the answer to an upload', () => {
  const answerTo = (record: ToStore<'Attendance'>, AttendanceID: number) => ({ ...record, AttendanceID })

  test('marks only what is still as it was sent; a changed or deleted record takes the id and is sent again', () => {
    storeOwn('Attendance', [own(), own(), own(), own()])
    const upload = prepareUpload('Attendance', db.notSynced('Attendance'))
    expect(upload.records[0]).toMatchObject({ ClientAttendanceID: 1, IsSync: false })
    // The mark is for this device and must not reach the server.
    expect(JSON.stringify(upload.records)).not.toContain('WasSent')
    // Row 2 is changed and row 3 deleted while the request is under way, so neither is the row
    // object that was sent any more.
    storeOwn('Attendance', [{ ClientAttendanceID: 2, Type: 1 }])
    softDelete('Attendance', [{ ClientAttendanceID: 3 }])
    // Skips the first three. The fourth goes into the answer without a server id, which means that
    // it was not taken.
    const [, , , refused, ...others] = upload.records
    upload.store([...upload.records.slice(0, 3).map((row, at) => answerTo(row, 70 + at)), { ...refused }, ...others])
    expect(unsentIds()).toEqual([2, 3, 4])
    expect(db.query('Attendance')).toMatchObject([
      { AttendanceID: 70, IsSync: true },
      { AttendanceID: 71, Type: 1 },
      { AttendanceID: 72, IsDeleted: true },
      { ClientAttendanceID: 4 },
    ])
  })

  test('a record that a download has brought meanwhile becomes one with the sent one, its children too', () => {
    const exam: ToStore<'Exam'> = { Name: 'exam' }
    storeOwn('Exam', [exam])
    const upload = prepareUpload('Exam', db.notSynced('Exam'))
    // Stands for the download that overtakes the answer: the same exam under another device id, to
    // which the grade is then tied.
    db.InsertItem('Exam', { ClientExamID: 9, ExamID: 70, Name: 'exam', IsSync: true })
    storeDownloaded('Grade', [{ GradeID: 1, FK_ExamID: 70 }])
    expect(db.get('Grade', 1)?.FK_ClientExamID).toBe(9)
    // The sent row 1 survives and row 9 goes. The grade must move from 9 to 1, or it would point
    // to an exam that no longer exists.
    upload.store([{ ClientExamID: 1, ExamID: 70 }])
    expect(db.query('Exam')).toMatchObject([{ ClientExamID: 1, ExamID: 70, IsSync: true }])
    expect(db.get('Grade', 1)).toMatchObject({ FK_ClientExamID: 1, FK_ExamID: 70 })
  })

  test('a wipe during the request leaves nothing to accept', () => {
    storeOwn('Attendance', [own()])
    const upload = prepareUpload('Attendance', db.notSynced('Attendance'))
    db.DeleteAllTable({ unsentToo: true })
    // The upload still remembers the sent row, but the table has none for the id 1, and the answer
    // must not bring it back.
    upload.store([{ ClientAttendanceID: 1, AttendanceID: 70 }])
    expect(db.query('Attendance')).toEqual([])
  })
})

describe('parents and children', () => {
  test('a child waits until the server knows its parent, and leaves with its id', () => {
    storeOwn('Assignment', [{ Title: 'read' }])
    storeOwn('AssignmentClass', [{ FK_ClientAssignmentID: 1, FK_ClassID: 3 }])
    const link = db.get('AssignmentClass', 1)
    expect(prepareUpload('AssignmentClass', db.notSynced('AssignmentClass')).records).toEqual([])
    prepareUpload('Assignment', db.notSynced('Assignment')).store([{ ClientAssignmentID: 1, AssignmentID: 50 }])
    // The link gets the id 50 and is otherwise the same, its dates included: being tied to the
    // parent is no change by the teacher.
    expect(db.get('AssignmentClass', 1)).toEqual({ ...link, FK_AssignmentID: 50 })
    expect(prepareUpload('AssignmentClass', db.notSynced('AssignmentClass')).records).toHaveLength(1)
  })

  test('a downloaded child finds its parent, whichever comes first', () => {
    // No exam is stored yet, so this link has no parent until exam 70 arrives as row 2, after 69.
    storeDownloaded('ExamClass', [{ ExamClassID: 1, FK_ExamID: 70 }])
    storeDownloaded('Exam', [{ ExamID: 69 }, { ExamID: 70 }])
    storeDownloaded('ExamClass', [{ ExamClassID: 2, FK_ExamID: 70 }])
    expect(db.query('ExamClass').map((row) => row.FK_ClientExamID)).toEqual([2, 2])
  })

  test("the server's id of a parent counts more than a device id that now belongs to another one", () => {
    storeOwn('Grade', [{ FK_ClientExamID: 1, FK_ExamID: 70 }])
    // Exam 71 takes the device id 1 that the grade names. As the grade also names server id 70, it
    // is moved to row 2.
    storeDownloaded('Exam', [{ ExamID: 71 }, { ExamID: 70 }])
    expect(db.get('Grade', 1)).toMatchObject({ FK_ClientExamID: 2, FK_ExamID: 70 })
  })

  test('an unsent child finds its parent again after the parent was wiped and downloaded anew', () => {
    storeDownloaded('Exam', [{ ExamID: 70 }])
    storeOwn('Grade', [{ FK_ClientExamID: 1, FK_ExamID: 70, IsExam: true }])
    // The exam is synchronised and goes, the unsent grade stays. Its FK_ExamID 70 leads it to the
    // exam's new row 2.
    db.DeleteAllTableExpectUser()
    storeDownloaded('Exam', [{ ExamID: 70 }])
    expect(db.query('Grade')).toMatchObject([{ FK_ClientExamID: 2, IsSync: false }])
  })
})
