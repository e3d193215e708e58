import { db } from '../../database/db'
import { EXAM } from '../../database/tables/exam'
import { schools, teachers } from '../../standin/world/accounts'
import { Assignment } from '../../stores/assignment'
import { countRefusedChanges, discardRefusedChanges } from '../../stores/common/refusals'
import { teacher } from '../../stores/common/teacher'
import { Exam } from '../../stores/exam'
import { Grade } from '../../stores/grade'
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
const onlyByMaker = 'این رکورد را تنها همکار شما می‌تواند تغییر دهد.'
const unsent = () =>
  (['Exam', 'ExamClass', 'Grade', 'Assignment', 'AssignmentClass'] as const).flatMap((name) => db.notSynced(name))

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

/** The teacher doesn't insist. */
async function discard() {
  discardRefusedChanges()
  expect([await reasons(), unsent(), countRefusedChanges()]).toEqual([[], [], 0])
}

/** A grade of the teacher in an exam. */
function enterGrade(FK_ClientExamID: number) {
  const FK_StudentID = Number(service.rows('Student', { FK_CurrentSemesterID: semesterID })[0]?.StudentID)
  const own = { FK_SemesterID: semesterID, FK_CreatorUserID: service.maryam.userID }
  Grade.InsertClientGrades([{ ...own, FK_StudentID, FK_ClientExamID, IsExam: true, Score: 15 }])
}

test('a refused change of a colleague’s record waits and goes again, until the teacher discards it', async () => {
  const { exam, homework, FK_ClassID } = await publish()
  const [{ ClientExamID }, { ClientAssignmentID }] = [exam(), homework()]
  const links = db.with('ExamClass', 'FK_ClientExamID', ClientExamID)
  Exam.saveExam({ Name: 'نام دیگر' }, { [FK_ClassID]: true }, { exam: exam(), links })
  Assignment.saveAssignment(
    { Title: 'عنوان دیگر' },
    {},
    { assignment: homework(), files: [], classes: [], students: [] },
  )
  enterGrade(ClientExamID)

  expect(await reasons()).toEqual([onlyByMaker, onlyByMaker])
  expect(service.rows('Grade', { FK_ExamID: exam().ExamID! })).toMatchObject([{ Score: 15 }])
  expect([exam().Name, homework().Title, unsent().length, countRefusedChanges()]).toEqual([
    'نام دیگر',
    'عنوان دیگر',
    2,
    2,
  ])

  service.change('Exam', exam().ExamID!, { IsOnlyCreators: false })
  expect(await reasons()).toEqual([onlyByMaker])
  expect([service.rows('Exam', { Name: 'نام دیگر' }).length, countRefusedChanges()]).toEqual([1, 1])
  await discard()
  expect(homework()).toMatchObject({ ClientAssignmentID, Title: 'تکلیف او' })
})

test('that only its maker may mark an exam as graded is no failure: the grades have arrived', async () => {
  const { exam } = await publish()
  enterGrade(exam().ClientExamID)
  Exam.ChangeStatus(exam().ClientExamID, EXAM.EXAM_STATUS.Done)
  expect([await reasons(), unsent(), countRefusedChanges()]).toEqual([[], [], 0])
  expect(service.rows('Grade', { FK_ExamID: exam().ExamID! })).toHaveLength(1)
})

test('a deletion that was refused and discarded brings the records back with their classes', async () => {
  const { exam, homework, FK_ClassID } = await publish()
  Exam.DeleteExam(exam().ClientExamID)
  Assignment.deleteAssignment(homework().ClientAssignmentID)
  expect([await reasons(), countRefusedChanges()]).toEqual([[onlyByMaker, onlyByMaker], 2])
  await discard()
  expect([exam(), homework()]).toMatchObject([{ IsDeleted: false }, { IsDeleted: false }])
  expect(db.with('AssignmentClass', 'FK_ClientAssignmentID', homework().ClientAssignmentID)).toMatchObject([
    { FK_ClassID, IsDeleted: false },
  ])
  expect(service.rows('AssignmentClass', { FK_AssignmentID: homework().AssignmentID!, IsDeleted: false })).toHaveLength(
    1,
  )
})

test('a class that can’t be added to a colleague’s exam can be discarded; own records wait with their reason', async () => {
  const { exam } = await publish()
  const [, other] = service.rows('Class', { FK_SemesterID: semesterID })
  Exam.saveExam({}, { [Number(other?.ClassID)]: true }, { exam: exam(), links: [] })
  Exam.InsertClientExams([{ FK_SemesterID: semesterID, FK_CreatorUserID: service.maryam.userID, Name: 'آزمون من' }])
  service.misbehave({ path: 'PostExamSchoolClasses', message: 'نه' })
  service.misbehave({ path: 'PostExams', body: 'آزمون من', message: 'نام پذیرفته نشد.' })
  await reasons()
  expect(countRefusedChanges()).toBe(1)
  discardRefusedChanges()
  expect(db.with('ExamClass', 'FK_ClientExamID', exam().ClientExamID)).toHaveLength(1)
  expect([await reasons(), unsent()]).toMatchObject([['نام پذیرفته نشد.'], [{ Name: 'آزمون من' }]])
})
