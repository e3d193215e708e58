/*
 * Shows that the schools of one teacher are kept apart: a new semester or a missing one in one
 * school leaves the records of the other alone. It also covers a student who changes class within
 * a school. Rows are changed on the service, a reload or a fetch brings them to the application,
 * and the result is read from the lists or from the stores in the page. The homework that is
 * fetched by hand early in the first test is what its later steps must not lose.
 */
import { schools, teachers } from '../../standin/world/accounts'
import { fa } from '../../texts/fa'
import { assignmentList } from '../pages/assignments'
import { attendance } from '../pages/attendance'
import { fetchAll, syncBox } from '../pages/sync'
import { isIn } from '../support/ownClasses'
import { expect, test } from '../support/scenario'
import { signInToHome } from '../support/signIn'
import { storesOf } from '../support/stores'

// One school never touches another's records.

const { ordinary, maryamsOwn } = schools
const [className, course, homework] = ['هفتم الف', 'ریاضی', 'تمرین تابستان']

test('a school between two semesters keeps its records and holds up no other; a new semester takes nothing from its neighbour', async ({
  page,
  service,
}) => {
  // Long enough ago that the application doesn't bring the homework unasked; the list lacks it
  // until older ones are fetched.
  const long = '2026-08-01 08:00:00'
  const link = service.rows('AssignmentClass', { FK_ClassID: 201 })[0]
  const [known] = service.rows('Assignment', { AssignmentID: link?.FK_AssignmentID ?? 0 })
  // A copy of an existing assignment with its key emptied. The row gets a key of its own, which
  // the link to the class then uses.
  const old = service.insert('Assignment', {
    ...known,
    AssignmentID: undefined,
    Title: homework,
    CreateDate: long,
    UpdateDate: long,
  })
  service.insert('AssignmentClass', {
    ...link,
    AssignmentClassID: undefined,
    FK_AssignmentID: old.AssignmentID,
    CreateDate: long,
    UpdateDate: long,
  })
  await signInToHome(page)
  const list = assignmentList(page)
  // Enters the list and the course and goes back twice, so that it ends where it began.
  const isListed = async () => {
    await list.open()
    await list.course(course).click()
    await expect(list.assignment(homework)).toBeVisible()
    await list.back.last().click()
    await list.back.last().click()
  }
  await list.open(className)
  await list.course(course).click()
  await expect(list.assignment(homework)).toBeHidden()
  await list.fetchOlder()
  await expect(list.assignment(homework)).toBeVisible()
  await list.back.last().click()
  await list.back.last().click()

  // The new semester begins in the other school. The homework of this one must survive the change
  // that the dialog then asks for.
  service.startSemester(maryamsOwn.schoolID)
  await page.reload()
  await page.getByRole('alertdialog').getByRole('button', { name: fa.school_change_term }).click()
  await syncBox(page).done.click()
  await isListed()

  // Now this school stands between two semesters, with none current.
  service.change('School', ordinary.schoolID, { FK_CurrentSemesterID: null, CurrentSemesterName: null })
  const [student] = service.rows('Student', { FK_SchoolID: maryamsOwn.schoolID })
  // The new first name serves as a sign: if it arrives, the school without a semester hasn't held
  // up the fetch for the other.
  service.change('Student', Number(student?.StudentID), { FirstName: 'نوید' })
  await fetchAll(page)
  // Asks the stores inside the page, using the identifier of the semester that was current before.
  // The values are passed as an argument, because the function runs in the browser and can't see
  // the variables of the test.
  const here = await (
    await storesOf(page)
  ).evaluate(
    ({ Assignment, Students }, [semesterID, courseID, studentID]) => [
      Students.GetByStudentID(studentID)?.FirstName,
      ...Assignment.GetAssignments(semesterID, courseID).map(({ Title }) => Title),
    ],
    [ordinary.semesterID, Number(known?.FK_CourseID), Number(student?.StudentID)] as const,
  )
  expect(here).toEqual(expect.arrayContaining(['نوید', homework]))

  // Nobody asks about bells that can't come.
  await attendance(page).open()
  await attendance(page).absent.first().click()
  await expect(attendance(page).absent.first()).toBeChecked()
})

test('a student who has moved stands in the old class only where a mark of theirs does', async ({ page, service }) => {
  const [moved] = service.rows('Student').filter(isIn(201))
  const id = Number(moved?.StudentID)
  const [day, other] = ['2026-12-01', '2026-12-02']
  // Any absence from before would tie the student to the old class as well, so just the one
  // inserted below may exist.
  for (const { AttendanceID } of service.rows('Attendance', { FK_StudentID: id }))
    service.remove('Attendance', Number(AttendanceID))
  service.insert('Attendance', {
    FK_StudentID: id,
    FK_SemesterID: ordinary.semesterID,
    FK_SchoolID: ordinary.schoolID,
    FK_CreatorUserID: teachers.maryam.userID,
    Date: `${day} 08:00:00.000`,
    Type: 0,
    BellId: 0,
  })
  await signInToHome(page)
  // Tells in which of the two classes the student is listed on a date. A class for which the store
  // returns nothing counts as not listing them.
  const classesOn = async (date: string) =>
    (await storesOf(page)).evaluate(
      ({ Attendance }, [studentID, on]) =>
        [201, 202].filter((classID) =>
          Attendance.GetClassAttendanceStudent(classID, 0, on)?.some(({ StudentID }) => StudentID === studentID),
        ),
      [id, date] as const,
    )
  expect(await classesOn(other)).toEqual([201])
  service.change('Student', id, { ClassIDs: [202] })
  await fetchAll(page)
  // On 2 December there is no mark, so the new class 202 is the only one. On 1 December the
  // absence keeps the student in 201 too, beside 202.
  expect([await classesOn(other), await classesOn(day)]).toEqual([[202], [201, 202]])
})
