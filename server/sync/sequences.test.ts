import { Type_Sync } from '../../config/constants'
import { db } from '../../database/db'
import { schools } from '../../standin/world/accounts'
import { Attendance } from '../../stores/attendance'
import { Exam } from '../../stores/exam'
import { ExamClass } from '../../stores/examClass'
import { Grade } from '../../stores/grade'
import { startService } from '../../tests/support/service'
import { getBaseData } from './download'
import { GetProgressListener, SyncDataListener, type ProgressListener } from './progress'
import { synchronise } from './upload'

const service = startService()
const { schoolID, semesterID } = schools.ordinary
const me = () => [service.maryam.userID, service.maryam.token] as const

/** Screens keep a run's rows on view after its end. */
const watched = (listener: ProgressListener) => listener.subscribe(() => {})
const row = (listener: ProgressListener, name: string) => listener.now().rows.find(({ Name }) => Name === name)
const asked = (path: string) => service.requests(path).length

test('a full download goes on after failures and names each; the next one mends them', async () => {
  const stop = watched(GetProgressListener)
  service.misbehave({ path: 'GetSchoolClassBySemesterID', message: 'کلاس‌ها نیامدند.', times: 2 })
  service.misbehave({ path: 'GetAssignmentSchoolClassesBySemesterID', message: 'پیوندها نیامدند.', times: 1 })
  await getBaseData(...me(), true, '2000-01-01 00:00:00')
  expect(GetProgressListener.now()).toMatchObject({ progress: 1, session: undefined })
  expect(GetProgressListener.now().rows).toHaveLength(16)
  expect(row(GetProgressListener, 'syncDialog_getSchoolClass')).toMatchObject({
    State: 'failed',
    Message: 'کلاس‌ها نیامدند.',
  })
  expect(row(GetProgressListener, 'syncDialog_getAssignment')).toMatchObject({
    State: 'failed',
    Message: 'پیوندها نیامدند.',
  })
  expect(asked('GetClassCoursesBySemesterID')).toBe(0)
  expect(asked('GetAssignmentStudentsBySemesterID')).toBe(2)
  expect(asked('GetCategories')).toBe(1)

  await getBaseData(...me())
  expect(GetProgressListener.now().rows.every(({ State }) => State === 'success')).toBe(true)
  stop()
})

test('a refused exam holds back its own grades and nothing else; for the report card only grades leave', async () => {
  const stop = watched(SyncDataListener)
  const own = { FK_SemesterID: semesterID, FK_CreatorUserID: service.maryam.userID }
  const [student] = service.rows('Student', { FK_CurrentSemesterID: semesterID })
  const [schoolClass] = service.rows('Class', { FK_SemesterID: semesterID })
  const FK_StudentID = Number(student?.StudentID)
  const before = service.rows('Grade').length
  Attendance.InsertStudentAttendance([{ ...own, FK_StudentID, Date: '2026-05-20 00:00:00.000', Type: 0 }])
  Exam.InsertClientExams([
    { ...own, Name: 'خوب' },
    { ...own, Name: 'بد' },
  ])
  for (const FK_ClientExamID of [1, 2]) {
    ExamClass.InsertClientExamClass([
      ExamClass.addExamClass({ FK_ClientExamID, FK_ClassID: Number(schoolClass?.ClassID) }),
    ])
    Grade.InsertClientGrades([{ ...own, FK_StudentID, FK_ClientExamID, IsExam: true, Score: 15 }])
  }
  service.misbehave({ path: 'PostExams', body: 'بد', message: 'نام امتحان پذیرفته نشد.' })
  await synchronise(...me(), Type_Sync.workbook)
  expect(SyncDataListener.now().rows).toMatchObject([
    { Name: 'syncDialog_PostExam', State: 'failed', Message: 'نام امتحان پذیرفته نشد.' },
    { Name: 'syncDialog_PostGrade', State: 'failed', Message: 'نام امتحان پذیرفته نشد.' },
  ])
  expect(service.rows('Grade')).toHaveLength(before + 1)
  expect(db.notSynced('Attendance')).toHaveLength(1)

  service.behave()
  await synchronise(...me(), Type_Sync.attendance)
  expect([db.notSynced('Attendance'), db.notSynced('ExamClass'), db.notSynced('Grade')]).toEqual([[], [], []])
  expect(service.rows('Grade')).toHaveLength(before + 2)
  expect(asked('GetNotesBySemesterID')).toBe(0)
  stop()
})

test('a quiet refresh tells which school the teacher has left; a list without any school says nothing', async () => {
  await getBaseData(...me())
  const stop = watched(SyncDataListener)
  const teaching = service.rows('Teaching', { UserID: service.maryam.userID })
  const leave = (rows: typeof teaching) =>
    rows.forEach(({ TeachingID }) => service.remove('Teaching', Number(TeachingID)))
  const count = db.live('School').length
  leave(teaching.filter(({ FK_SchoolID }) => FK_SchoolID === schoolID))
  await getBaseData(...me(), false)
  expect(db.live('School')).toHaveLength(count - 1)
  await synchronise(...me())
  expect(SyncDataListener.now().rows.filter(({ State }) => State === 'failed')).toEqual([])
  leave(teaching)
  await getBaseData(...me(), false)
  expect(db.live('School')).toHaveLength(count - 1)
  for (const { TeachingID } of teaching) service.change('Teaching', Number(TeachingID), { IsDeleted: false })
  stop()
})

test('a quiet refresh ends at a new semester and tells of it', async () => {
  await getBaseData(...me(), false)
  expect(GetProgressListener.now().rows).toEqual([])
  service.startSemester(schoolID)
  service.forgetRequests()
  expect(await getBaseData(...me(), false)).toEqual({ SchoolID: schoolID, FK_CurrentSemesterID: semesterID })
  expect(service.requests()).toHaveLength(1)
})
