/*
 * Follows downloads through to what they leave in the database, the state and the alerts, using
 * the test service. It covers the replacement of the settings, the first arrival of a teacher's
 * schools and students, the change to a new semester while unsent work is on the device, and
 * downloads for schools without a semester.
 */
import { db } from '../../database/db'
import { schools } from '../../standin/world/accounts'
import { enterExamGrade } from '../../state/examGrades'
import { store } from '../../state/store'
import { AppVariable } from '../../stores/appVariable'
import { Grade } from '../../stores/grade'
import { Students } from '../../stores/students'
import { startService } from '../../tests/support/service'
import { global_SchoolEmptyError, global_semesterEmptyError } from '../../texts/keys'
import { t } from '../../texts/translator'
import { Alerts } from '../../utils/alerts'
import { ConfigVariableInfo, HeaderModel } from '../header'
import { callGetAppVariable, callGetUserInfo } from './account'
import { callGetSchoolClass, callGetStudents } from './classes'
import { callGetExam, callGetGrade } from './exams'
import { callSubjectsOfSchools } from './news'
import { callGetCapability, callGetSchools } from './schools'

const service = startService()
const { schoolID, semesterID } = schools.ordinary
/**
 * The fixed pair type lets `...me()` fill the first two parameters of an endpoint.
 */
const me = () => [service.maryam.userID, service.maryam.token] as const

test('the settings of the service are replaced by a usable list only, and put into force', async () => {
  // A marker that the service does not send: while it is there, the old settings have not been
  // replaced.
  db.InsertItem('AppVariable', { AppVariableID: 9999, Key: 'Environment.Old', Value: 'x' })
  const path = 'AppVariable/GetAll'
  service.misbehave({ path, message: 'نه', code: 3, times: 1 })
  expect(await callGetAppVariable(...me(), 'Teacher')).toMatchObject({ IsError: true, Message: 'نه', Code: 3 })
  // A dropped connection has to be reported as an error but not as a timeout.
  service.misbehave({ path, drop: true, times: 1 })
  expect(await callGetAppVariable(...me(), 'Teacher')).toMatchObject({ IsError: true, IsTimeout: false })
  expect(AppVariable.GetByKey('Environment.Old')).toBeDefined()

  expect(await callGetAppVariable(...me(), 'Teacher')).toMatchObject({ IsError: false })
  expect(AppVariable.GetByKey('Environment.Old')).toBeUndefined()
  // A wrong host is set first, so the comparison below can succeed only if `ConfigVariableInfo`
  // puts the downloaded one into force.
  HeaderModel.setHostUrl('https://elsewhere.ir/')
  expect(ConfigVariableInfo()).toBe(true)
  expect(HeaderModel.getHostUrl()).toBe(AppVariable.GetHostUrl()?.toLowerCase())
})

test('a teacher’s schools, rights, classes and students arrive', async () => {
  await callGetUserInfo(...me())
  expect(await callGetSchools(...me())).toMatchObject({ type: 'schoolSuccess', isSchoolChanged: false })
  expect(db.get('User', service.maryam.userID)?.SchoolIDs).toEqual([schoolID, schools.maryamsOwn.schoolID])

  expect(await callGetCapability(...me(), semesterID)).toMatchObject({ type: 'capabilitySuccess' })
  const rights = db.query('Capability').length
  expect(rights).toBeGreaterThan(5)
  // Downloading the same rights again must replace them, so the count stays as it was.
  await callGetCapability(...me(), semesterID)
  expect(db.query('Capability')).toHaveLength(rights)

  await callGetSchoolClass(...me(), semesterID)
  const answer = await callGetStudents(...me(), semesterID)
  expect(answer.result).toHaveLength(Students.GetAllStudents().length)
  expect(db.query('Class').some(({ StudentIDs }) => StudentIDs?.length)).toBe(true)
})

test('a new semester makes room, keeps what was not sent and asks once to synchronise', async () => {
  await callGetSchools(...me())
  await callGetExam(...me(), semesterID)
  await callGetGrade(...me(), semesterID)
  const [grade] = db.query('Grade')
  // Changes a downloaded grade into unsent work: it keeps its `ClientGradeID`, but gets a new
  // score and `IsSync: false`.
  db.InsertItem('Grade', { ClientGradeID: grade?.ClientGradeID, Score: 17, IsSync: false })

  const { ClientExamID = 0, ExamID } = db.query('Exam')[0] ?? {}
  enterExamGrade({ exam: { ClientExamID }, classID: 201 }, { StudentID: 1, IsDeleted: false }, { Grade: '7' }) // Typed before the exam had its id.

  const newSemester = service.startSemester(schoolID)
  expect(await callGetSchools(...me())).toMatchObject({ isSchoolChanged: true })
  // The downloaded grades of the old semester are gone, and the unsent one is the single row left.
  expect(db.query('Grade')).toEqual([expect.objectContaining({ Score: 17, IsSync: false })])
  expect(Grade.GetNotSynced()).toHaveLength(1)
  // The grade was typed with the exam's `ClientExamID` alone; the `ExamID` has been filled in
  // here.
  expect(store.getState().examGrade.examGradeStudentList).toMatchObject([{ ExamID }])
  expect(db.get('School', schoolID)?.FK_CurrentSemesterID).toBe(newSemester)
  expect(Alerts.current()).toMatchObject({ title: 'school_change_term' })
  Alerts.close()
  // The new semester is now stored, so a second download finds no change and raises no alert.
  expect(await callGetSchools(...me())).toMatchObject({ isSchoolChanged: false })
  expect(Alerts.current()).toBeUndefined()
})

// The last column is the number of requests. In the third row the schools get the ids 1, 2 and 3,
// and only school 2 has a semester to ask for.
test.each([
  ['no school', [], 'subjectError', global_SchoolEmptyError, 0],
  ['schools between two semesters', [null, null], 'subjectError', global_semesterEmptyError, 0],
  ['one school between two semesters', [null, semesterID, null], 'subjectSuccess', undefined, 1],
])('a download for %s', async (_, semesters, type, reason, requests) => {
  semesters.forEach((FK_CurrentSemesterID, at) => db.InsertItem('School', { SchoolID: at + 1, FK_CurrentSemesterID }))
  // Stored news of school 1 must survive, whether the download is refused or passes that school
  // over.
  db.InsertItem('News', { NewsID: 1, FK_SchoolID: 1 })
  const answer = await callSubjectsOfSchools(...me())
  // Without a reason the type alone is compared, as `result` then holds no error text.
  expect(answer).toMatchObject(reason ? { type, result: t(reason) } : { type })
  expect(service.requests()).toHaveLength(requests)
  expect(db.get('News', 1)).toBeDefined()
})
