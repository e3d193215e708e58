/*
 * Tests what a full download does to data that is already here, against a service started for the
 * tests. Each test downloads once, changes something on the phone or in the service, calls
 * outdateBaseData and downloads again. The local database then shows what was kept, replaced or
 * dropped.
 */
import { db } from '../database/db'
import { School } from '../stores/school'
import { studentsOfLesson } from '../stores/students'
import { startService } from '../tests/support/service'
import { outdateBaseData } from './baseData'
import { currentSession } from './session'
import { getBaseData } from './sync/download'

jest.mock('../platform/files', () => ({ folders: {}, files: {} }))

const service = startService()

test('what hasn’t been sent survives fetching everything anew, and still belongs to the same exam', async () => {
  const { userID, token } = service.maryam
  await getBaseData(userID, token)
  const [exam] = db.query('Exam')
  const [grade] = db.query('Grade').filter(({ FK_ExamID }) => FK_ExamID === exam?.ExamID)
  if (!exam || !grade) throw new Error('The world has no graded exam.')
  // Only these three fields are given, yet GradeID is expected below, so the insert has to merge
  // into the row with this ClientGradeID.
  db.InsertItem('Grade', { ClientGradeID: grade.ClientGradeID, Score: 13, IsSync: false })
  const count = db.query('Grade').length
  // Taken before outdateBaseData, which starts a new session and has to end this one.
  const run = currentSession()

  outdateBaseData()
  expect(run.isEnded).toBe(true)
  await getBaseData(userID, token)
  // The same count means that the service's grade didn't settle beside the unsent one as a second
  // row.
  expect(db.query('Grade')).toHaveLength(count)
  const kept = db.get('Grade', grade.ClientGradeID)
  expect(kept).toMatchObject({ GradeID: grade.GradeID, Score: 13, IsSync: false })
  expect(db.get('Exam', kept?.FK_ClientExamID)?.ExamID).toBe(exam.ExamID)
})

test('what is here stays in use until all of it has come anew; then only what the service has is left', async () => {
  const { userID, token } = service.maryam
  await getBaseData(userID, token)
  const counts = () => [
    School.Get()?.length,
    ...(['Class', 'Student', 'Attendance', 'Exam', 'Grade'] as const).map((name) => db.query(name).length),
  ]
  const before = counts()
  // Both rows are added after the counting, so the last comparison fails if either is still
  // counted.
  db.InsertItem('School', { SchoolID: 103, Name: 'left', FK_CurrentSemesterID: 1103 })
  db.InsertItem('Class', { ClassID: 99, Name: 'gone', FK_SchoolID: 101 })

  outdateBaseData()
  service.misbehave({ path: '', status: 500 })
  await getBaseData(userID, token)
  service.behave()
  service.misbehave({ path: 'GetNotesBySemesterID', status: 500 })
  await getBaseData(userID, token)
  // One failing request is enough: class 99 may not go while the download is incomplete.
  expect(db.get('Class', 99)).toBeDefined()

  service.behave()
  await getBaseData(userID, token)
  expect(db.get('Class', 99)).toBeUndefined()
  expect(counts()).toEqual(before)
})

test('a student whom the service lists no more stays in past lessons and exam sheets, and nowhere else', async () => {
  const { userID, token } = service.maryam
  await getBaseData(userID, token, true, '2000-01-01 00:00:00')
  const marked = db.live('Attendance').find(({ FK_StudentID }) => db.get('Student', FK_StudentID)?.ClassIDs?.length)
  const [StudentID = 0, date = ''] = [marked?.FK_StudentID, marked?.Date]
  // Noted before the student changes, so that all three questions at the end are about the same
  // class.
  const classID = db.get('Student', StudentID)?.ClassIDs?.[0]
  // Without any list this gives undefined, which doesn't equal false, so the class must still have
  // one.
  const isListed = (day?: string) =>
    studentsOfLesson(classID, undefined, day)?.some((student) => student.StudentID === StudentID)
  service.change('Student', StudentID, { FK_CurrentSemesterID: 0 })

  outdateBaseData()
  await getBaseData(userID, token, true, '2000-01-01 00:00:00')
  // In order: the day with the student's attendance, another day, and no day at all.
  expect([isListed(date), isListed('2001-01-01'), isListed()]).toEqual([true, false, false])
})
