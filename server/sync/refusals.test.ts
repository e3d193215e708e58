import { db } from '../../database/db'
import { EXAM } from '../../database/tables/exam'
import { schools, teachers } from '../../standin/world/accounts'
import { Assignment } from '../../stores/assignment'
import { Attendance } from '../../stores/attendance'
import { teacher } from '../../stores/common/teacher'
import { Exam } from '../../stores/exam'
import { Grade } from '../../stores/grade'
import { discardRefused, refusedRecords } from '../../stores/refused'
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

const subjects = () => refusedRecords().map(({ subject }) => subject)

/** The teacher doesn't insist. */
async function discard() {
  refusedRecords().forEach(discardRefused)
  expect([await reasons(), unsent(), refusedRecords()]).toEqual([[], [], []])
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
  expect([exam().Name, homework().Title, unsent().length, subjects()]).toEqual([
    'نام دیگر',
    'عنوان دیگر',
    2,
    ['نام دیگر', 'عنوان دیگر'],
  ])

  service.change('Exam', exam().ExamID!, { IsOnlyCreators: false })
  expect(await reasons()).toEqual([onlyByMaker])
  expect([service.rows('Exam', { Name: 'نام دیگر' }).length, subjects()]).toEqual([1, ['عنوان دیگر']])
  await discard()
  expect(homework()).toMatchObject({ ClientAssignmentID, Title: 'تکلیف او' })
})

test('that only its maker may mark an exam as graded is no failure: the grades have arrived', async () => {
  const { exam } = await publish()
  enterGrade(exam().ClientExamID)
  Exam.ChangeStatus(exam().ClientExamID, EXAM.EXAM_STATUS.Done)
  expect([await reasons(), unsent(), refusedRecords()]).toEqual([[], [], []])
  expect(service.rows('Grade', { FK_ExamID: exam().ExamID! })).toHaveLength(1)
})

test('a deletion that was refused and discarded brings the records back with their classes', async () => {
  const { exam, homework, FK_ClassID } = await publish()
  Exam.DeleteExam(exam().ClientExamID)
  Assignment.deleteAssignment(homework().ClientAssignmentID)
  expect([await reasons(), subjects()]).toEqual([
    [onlyByMaker, onlyByMaker],
    ['آزمون او', 'تکلیف او'],
  ])
  await discard()
  expect([exam(), homework()]).toMatchObject([{ IsDeleted: false }, { IsDeleted: false }])
  expect(db.with('AssignmentClass', 'FK_ClientAssignmentID', homework().ClientAssignmentID)).toMatchObject([
    { FK_ClassID, IsDeleted: false },
  ])
  expect(service.rows('AssignmentClass', { FK_AssignmentID: homework().AssignmentID!, IsDeleted: false })).toHaveLength(
    1,
  )
})

test('a class that can’t be added to a colleague’s exam can be discarded alone', async () => {
  const { exam } = await publish()
  const [, other] = service.rows('Class', { FK_SemesterID: semesterID })
  Exam.saveExam({}, { [Number(other?.ClassID)]: true }, { exam: exam(), links: [] })
  service.misbehave({ path: 'PostExamSchoolClasses', message: 'نه' })
  await reasons()
  expect(subjects()).toEqual(['آزمون او'])
  refusedRecords().forEach(discardRefused)
  expect([exam().Name, db.with('ExamClass', 'FK_ClientExamID', exam().ClientExamID).length, unsent()]).toEqual([
    'آزمون او',
    1,
    [],
  ])
})

test('own records that the service never takes wait with their reason, and can be discarded one by one', async () => {
  await getBaseData(...me(), true, '2000-01-01 00:00:00')
  const own = { FK_SemesterID: semesterID, FK_CreatorUserID: service.maryam.userID }
  const [student] = service.rows('Student', { FK_CurrentSemesterID: semesterID })
  const mark = { ...own, FK_StudentID: Number(student?.StudentID), Date: '2024-01-10 00:00:00.000', Type: 0 }
  Attendance.InsertStudentAttendance([Attendance.addAttendance(mark)])
  Exam.InsertClientExams([{ ...own, Name: 'آزمون من' }])
  enterGrade(Exam.GetLastClientExamID())
  service.misbehave({ path: 'PostExams', message: 'نام پذیرفته نشد.' })
  service.misbehave({ path: 'PostAttendances', message: 'دانش‌آموز رفته است.' })
  service.misbehave({ path: 'PostAttendances', drop: true, times: 1 }) // It might have arrived.
  await reasons()
  expect(new Set(await reasons())).toEqual(new Set(['دانش‌آموز رفته است.', 'نام پذیرفته نشد.']))

  const [absence, exam] = refusedRecords()
  expect([absence, exam]).toMatchObject([
    { subject: `${String(student?.FirstName)} ${String(student?.LastName)}`, isKnown: false },
    { subject: 'آزمون من', isKnown: false },
  ])
  discardRefused(exam!)
  expect([unsent(), db.notSynced('Attendance').length]).toEqual([[], 1]) // Its grade has gone with it.
  discardRefused(absence!)
  expect([await reasons(), db.query('Attendance', { Date: mark.Date })]).toEqual([[], []])
})
