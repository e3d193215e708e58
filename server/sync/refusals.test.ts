import { db } from '../../database/db'
import { schools, teachers } from '../../standin/world/accounts'
import { Assignment } from '../../stores/assignment'
import { teacher } from '../../stores/common/teacher'
import { Exam } from '../../stores/exam'
import { Grade } from '../../stores/grade'
import { sync_ofColleague } from '../../texts/keys'
import { t } from '../../texts/translator'
import { startService } from '../../tests/support/service'
import { getBaseData } from './download'
import { SyncDataListener } from './progress'
import { synchronise } from './upload'

const service = startService()
const { semesterID } = schools.ordinary
const me = () => [service.maryam.userID, service.maryam.token] as const
const colleague = { FK_SemesterID: semesterID, FK_CreatorUserID: teachers.sara.userID, IsOnlyCreators: true }

/** Sends what waits; gives back what the teacher reads about it. */
async function reasons() {
  const stop = SyncDataListener.subscribe(() => {})
  await synchronise(...me())
  const failed = SyncDataListener.now().rows.filter(({ State }) => State === 'failed')
  stop()
  return failed.map(({ Message }) => Message)
}
const ofColleague = expect.stringContaining(t(sync_ofColleague))
const unsent = () => (['Exam', 'ExamClass', 'Grade', 'Assignment', 'AssignmentClass'] as const).flatMap((name) => db.notSynced(name))

/** An exam and homework of a colleague for one class, on this device. */
async function publish() {
  const FK_ClassID = Number(service.rows('Class', { FK_SemesterID: semesterID })[0]?.ClassID)
  const ExamID = Number(service.insert('Exam', { ...colleague, Name: 'آزمون او' }).ExamID)
  const AssignmentID = Number(service.insert('Assignment', { ...colleague, Title: 'تکلیف او' }).AssignmentID)
  service.insert('ExamClass', { FK_ExamID: ExamID, FK_ClassID })
  service.insert('AssignmentClass', { FK_AssignmentID: AssignmentID, FK_ClassID })
  await getBaseData(...me(), true, '2000-01-01 00:00:00')
  const exam = () => db.with('Exam', 'ExamID', ExamID)[0]!
  const homework = () => db.with('Assignment', 'AssignmentID', AssignmentID)[0]!
  return { exam, homework, FK_ClassID }
}

beforeEach(() => teacher.set(service.maryam.userID))

test('a colleague’s exam and homework stay as they are, the teacher hears of it once, and own grades still leave', async () => {
  const { exam, homework, FK_ClassID } = await publish()
  const [{ ClientExamID }, { ClientAssignmentID }] = [exam(), homework()]
  const links = db.with('ExamClass', 'FK_ClientExamID', ClientExamID)
  Exam.saveExam({ Name: 'نام دیگر', Location: 'سالن' }, { [FK_ClassID]: true }, { exam: exam(), links })
  Assignment.saveAssignment({ Title: 'عنوان دیگر' }, {}, { assignment: homework(), files: [], classes: [], students: [] })
  const FK_StudentID = Number(service.rows('Student', { FK_CurrentSemesterID: semesterID })[0]?.StudentID)
  const own = { FK_SemesterID: semesterID, FK_CreatorUserID: service.maryam.userID }
  Grade.InsertClientGrades([{ ...own, FK_StudentID, FK_ClientExamID: ClientExamID, IsExam: true, Score: 15 }])

  expect(await reasons()).toEqual([ofColleague, ofColleague])
  expect([exam(), homework()]).toMatchObject([{ ClientExamID, Name: 'آزمون او' }, { ClientAssignmentID, Title: 'تکلیف او' }])
  expect(exam().Location ?? '').toBe('')
  expect(service.rows('Grade', { FK_ExamID: exam().ExamID! })).toMatchObject([{ Score: 15 }])
  expect([await reasons(), unsent()]).toEqual([[], []])
})

test('deleted, they come back with their classes, also where they can’t be read again at once', async () => {
  const { exam, homework, FK_ClassID } = await publish()
  Exam.DeleteExam(exam().ClientExamID)
  Assignment.deleteAssignment(homework().ClientAssignmentID)
  service.misbehave({ path: 'BySemesterID', status: 500 })
  expect(await reasons()).toContainEqual(ofColleague)
  expect([exam(), homework()]).toMatchObject([{ IsDeleted: false }, { IsDeleted: false }])
  expect(db.with('AssignmentClass', 'FK_ClientAssignmentID', homework().ClientAssignmentID)).toMatchObject([{ FK_ClassID, IsDeleted: false }])
  expect(service.rows('AssignmentClass', { FK_AssignmentID: homework().AssignmentID!, IsDeleted: false })).toHaveLength(1)
  service.behave()
  expect([await reasons(), unsent()]).toEqual([[], []])
})

test('a class that can’t be added to a colleague’s exam is given up; own records wait with their reason', async () => {
  const { exam } = await publish()
  const [, other] = service.rows('Class', { FK_SemesterID: semesterID })
  Exam.saveExam({}, { [Number(other?.ClassID)]: true }, { exam: exam(), links: [] })
  Exam.InsertClientExams([{ FK_SemesterID: semesterID, FK_CreatorUserID: service.maryam.userID, Name: 'آزمون من' }])
  service.misbehave({ path: 'PostExamSchoolClasses', message: 'نه' })
  service.misbehave({ path: 'PostExams', body: 'آزمون من', message: 'نام پذیرفته نشد.' })
  await reasons()
  expect(db.with('ExamClass', 'FK_ClientExamID', exam().ClientExamID)).toHaveLength(1)
  expect([await reasons(), unsent()]).toMatchObject([['نام پذیرفته نشد.'], [{ Name: 'آزمون من' }]])
})
