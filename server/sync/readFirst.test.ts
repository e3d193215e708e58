import { Type_Sync } from '../../config/constants'
import { db } from '../../database/db'
import { schools } from '../../standin/world/accounts'
import { Attendance } from '../../stores/attendance'
import { teacher } from '../../stores/common/teacher'
import { storeOwn } from '../../stores/common/ownRecords'
import { startService } from '../../tests/support/service'
import { getBaseData } from './download'
import { synchronise } from './upload'

const service = startService()
const { schoolID, semesterID } = schools.ordinary
const me = () => [service.maryam.userID, service.maryam.token] as const
const own = () => ({ FK_SemesterID: semesterID, FK_CreatorUserID: service.maryam.userID })
const aStudent = () => Number(service.rows('Student', { FK_CurrentSemesterID: semesterID })[0]?.StudentID)

beforeEach(async () => {
  teacher.set(service.maryam.userID)
  await getBaseData(...me(), true, '2000-01-01 00:00:00')
})

test.each([
  ['PostNotes', 'Note', { Title: 'یک بار' }],
  ['PostDisciplinaries', 'Disciplinary', { Description: 'یک بار' }],
  ['PostGrades', 'Grade', { IsExam: false, TeacherComment: 'یک بار' }],
  ['PostExams', 'Exam', { Name: 'یک بار' }],
  ['PostAssignments', 'Assignment', { Title: 'یک بار' }],
] as const)('what was sent with %s is looked for after a lost answer, and arrives once', async (path, table, words) => {
  const student = ['Disciplinary', 'Grade'].includes(table) ? { FK_StudentID: aStudent() } : {}
  storeOwn(table, [{ ...own(), ...student, ...words }])
  service.misbehave({ path, isForgetful: true })
  service.misbehave({ path, loseAnswer: true, times: 1 })
  // Nothing is downloaded behind these.
  await synchronise(...me(), Type_Sync.attendance)
  await synchronise(...me(), Type_Sync.attendance)
  expect([service.rows(table, words).length, db.notSynced(table)]).toEqual([1, []])
})

test('new absences leave though their list can’t be read; changed ones and those that may have arrived wait', async () => {
  const mark = (day: string) => ({
    ...own(),
    SchoolId: schoolID,
    FK_StudentID: aStudent(),
    Date: `2026-05-${day} 00:00:00.000`,
    Type: 0,
  })
  const atSchool = () => service.rows('Attendance').filter(({ Date }) => String(Date).startsWith('2026-05')).length
  service.misbehave({ path: 'PostAttendances', loseAnswer: true, times: 1 })
  Attendance.InsertStudentAttendance([mark('20')])
  service.misbehave({ path: 'GetAttendancesBySemesterID', status: 500 })
  await synchronise(...me())
  Attendance.InsertStudentAttendance([mark('21')])
  await synchronise(...me())
  expect([atSchool(), db.notSynced('Attendance').length]).toEqual([2, 1])
  service.behave()
  await synchronise(...me())
  expect([atSchool(), db.notSynced('Attendance').length]).toEqual([2, 0])
})
