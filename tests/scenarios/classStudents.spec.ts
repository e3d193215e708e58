import type { Page } from '@playwright/test'

import type { Row } from '../../standin/json'
import { schools } from '../../standin/world/accounts'
import { fa } from '../../texts/fa'
import { attendance } from '../pages/attendance'
import { box } from '../pages/box'
import { classBook } from '../pages/classBook'
import { classList } from '../pages/classes'
import { onView } from '../pages/onView'
import { isIn, nameOf, namesIn, ninthID, openClass, own, seventhID } from '../support/ownClasses'
import { expect, test } from '../support/scenario'
import { openSecondPhone } from '../support/secondPhone'

const { maryamsOwn } = schools

const alert = (page: Page, words: string) => page.getByRole('alert').getByText(words.trim())

test('names are typed one after the other, and all of them stand in the class book', async ({
  page,
  service,
  picture,
}) => {
  const students = await openClass(page, own.seventh)
  await expect.poll(students.names).toEqual(await namesIn(page, seventhID))
  service.misbehave({ path: 'GetStudentsBySemesterID', wait: 3000, times: 1 })
  await picture('class-students')
  await students.newStudent.click()
  await expect(students.firstName).toBeFocused()
  await picture('class-newStudent')
  await onView(page).button(fa.spoken_close).click()
  for (const firstName of ['نگار', 'سارا']) {
    await students.type(firstName, 'نورسیده')
    await expect(students.student(`${firstName} نورسیده`)).toBeVisible()
    expect((await students.names())[0]).toBe(`${firstName} نورسیده`)
  }
  await students.back.click()
  await classList(page).class(own.seventh).waitFor()
  await picture('classes')
  await onView(page).button(fa.global_back).click()

  await attendance(page).open(own.seventh)
  await classBook(page).search('نورسیده')
  await expect(attendance(page).absent).toHaveCount(2)
})

test('a known name leads to the students who have it; the chosen one joins the class, once', async ({
  page,
  service,
  picture,
}) => {
  const [twin = {}] = service.rows('Student').filter(isIn(ninthID))
  const { FirstName = '', LastName = '' } = twin
  const place = { FK_SchoolID: maryamsOwn.schoolID, FK_CurrentSemesterID: maryamsOwn.semesterID }
  const second = service.insert('Student', { ...place, FirstName, LastName, ClassIDs: [ninthID] })
  const students = await openClass(page, own.seventh)
  const before = service.rows('Student').filter(isIn(seventhID)).length
  await students.type(String(FirstName), String(LastName))
  const alike = box(page).dialog.getByRole('radio', { name: `${nameOf(twin)}، ${own.ninth}` })
  await expect(alike).toHaveCount(2)
  await picture('student-known')
  await alike.last().click()
  await box(page).button(fa.global_confirm).dblclick()
  await box(page).dialog.waitFor({ state: 'hidden' })
  await expect(students.student(nameOf(twin))).toBeVisible()
  await expect(students.newStudent).toBeVisible()
  expect(service.requests('v2/SchoolClassStudents')).toHaveLength(1)
  expect(service.rows('Student').filter(isIn(seventhID))).toHaveLength(before + 1)
  expect(service.rows('Student', { StudentID: second.StudentID ?? 0 })[0]?.ClassIDs).toEqual([ninthID, seventhID])
  await students.newStudent.click()
  await expect(students.firstName).toHaveValue('')
})

test('a student leaves one class or all of them, on every phone of the teacher', async ({
  page,
  service,
  browser,
  picture,
}) => {
  const [first = {}, second = {}, third = {}] = service.rows('Student').filter(isIn(seventhID))
  service.change('Student', Number(first.StudentID), { ClassIDs: [seventhID, ninthID] })
  const other = await openSecondPhone(browser)
  await other.context().setOffline(true)
  const students = await openClass(page, own.seventh)

  const { ClassesManagement_ClassStudents_dropDown_deleteStudent: remove } = fa
  await students.chooseFor(nameOf(first), fa.ClassesManagement_ClassStudents_dropDown_deleteStudentFromClass)
  await expect(box(page).text(nameOf(first))).toBeVisible()
  await picture('student-leaves')
  await box(page).button(fa.global_yes).click()
  await expect(students.student(nameOf(first))).toBeHidden()
  await students.chooseFor(nameOf(second), remove)
  await box(page).button(fa.global_yes).click()
  await expect(students.student(nameOf(second))).toBeHidden()
  service.misbehave({ path: `Students/${Number(third.StudentID)}`, message: 'این دانش‌آموز نمره دارد.', times: 1 })
  await students.chooseFor(nameOf(third), remove)
  await box(page).button(fa.global_yes).click()
  await expect(alert(page, 'این دانش‌آموز نمره دارد.')).toBeVisible()
  await expect(students.student(nameOf(third))).toBeVisible()

  await other.context().setOffline(false)
  for (const phone of [page, other]) {
    await expect.poll(() => namesIn(phone, ninthID)).toContain(nameOf(first))
    await expect.poll(() => namesIn(phone, seventhID)).not.toContain(nameOf(second))
    expect(await namesIn(phone, seventhID)).toContain(nameOf(third))
    expect(await namesIn(phone, seventhID)).not.toContain(nameOf(first))
  }
  await other.context().close()
})

test('parents are invited by their numbers, and a student’s new name reaches the class book', async ({
  page,
  service,
  picture,
}) => {
  const student =
    service
      .rows('Student')
      .filter(isIn(seventhID))
      .find(({ HasParents }) => !HasParents) ?? {}
  service.change('Student', Number(student.StudentID), { CellphoneMother: null })
  const students = await openClass(page, own.seventh)
  const name = nameOf(student)
  await students.invite(name).click()
  const mother = box(page).field(`${fa.mobileNumberString}: ${fa.invite_parent_mother}`)
  const send = box(page).button(fa.ClassesManagement_invite_send)
  await send.click()
  await expect(box(page).text(fa.warning_chooseClassAndCourse)).toBeVisible()
  await mother.fill('۰۹۱۲۳۴۵۶۷۸')
  await send.click()
  await expect(box(page).text(fa.mobileNumberMotherError)).toBeVisible()
  await picture('parents-invite')
  await mother.fill('+۹۸ ۹۱۲ ۳۶۷۸۹')
  for (const _ of '6789') await mother.press('ArrowLeft')
  await mother.pressSequentially('۴۵') // They were left out in the middle.
  await send.dblclick()
  await expect(alert(page, fa.sync_sent_successfully)).toBeVisible()
  await expect(students.hasParents(name)).toBeVisible()
  expect(service.rows('Invitation')).toMatchObject([{ StudentID: student.StudentID, CellphoneMother: '09123456789' }])

  await students.chooseFor(name, fa.ClassesManagement_ClassStudents_dropDown_editStudent)
  await picture('student-profile')
  const father = onView(page).field(fa.ClassesManagement_StudentProfile_fatherCellPhoneLabel)
  await father.fill('0912345')
  for (const button of [fa.ClassesManagement_invite_send, fa.global_submit]) {
    await onView(page).button(button).click()
    await expect(alert(page, fa.ClassesManagement_StudentProfile_snackBar_wrongFatherCellPhone)).toBeVisible()
  }
  await picture('student-halfNumber')
  await father.fill('+93 70 123 4567')
  await onView(page).button(fa.ClassesManagement_invite_send).click()
  await expect(mother).not.toBeEditable()
  await expect(box(page).text(name)).toBeVisible()
  await picture('parents-locked')
  service.misbehave({ path: 'InviteStudent', loseAnswer: true, times: 1 })
  await send.click()
  await expect(alert(page, fa.sync_sent_successfully)).toBeVisible()
  await picture('parents-invited')
  await onView(page).button(fa.ClassesManagement_invite_send).click()
  await expect(alert(page, fa.ClassesManagement_StudentProfile_snackBar_enterParentsCellPhone)).toBeVisible()
  expect(service.rows('Invitation')).toHaveLength(2)
  await onView(page).field(fa.ClassesManagement_StudentProfile_firstNameLabel).fill('نازنین')
  await onView(page).button(fa.global_submit).click()
  const renamed = `نازنین ${String(student.LastName)}`
  await expect(students.student(renamed)).toBeVisible()
  await expect.poll(() => namesIn(page, seventhID)).toContain(renamed)
})

test('of 1,500 students by name those join a class who are ticked at the end, in the order of their ticks', async ({
  page,
  service,
  picture,
}) => {
  const place = { FK_SchoolID: maryamsOwn.schoolID, FK_CurrentSemesterID: maryamsOwn.semesterID }
  const students = await openClass(page, own.seventh)
  const missing = 1500 - service.rows('Student', place).length
  const orderOf = ({ LastNameNumberOrder, FirstNameNumberOrder }: Row) =>
    String(LastNameNumberOrder) + String(FirstNameNumberOrder)
  const [first] = service
    .rows('Student', place)
    .filter((student) => !isIn(seventhID)(student))
    .sort((one, other) => (orderOf(one) < orderOf(other) ? -1 : 1))
  const names = { FirstName: 'دانش‌آموز', FirstNameNumberOrder: '' }
  for (let number = 0; number < missing; number++) {
    const LastNameNumberOrder = `99${String(number).padStart(4, '0')}`
    service.insert('Student', { ...place, ...names, LastName: String(number), LastNameNumberOrder, ClassIDs: [] })
  }
  await students.choose(fa.ClassesManagement_ClassStudents_dropDown_chooseStudent)
  const rows = page.getByRole('checkbox')
  await rows.first().waitFor()
  await picture('students-choose')
  await rows.nth(0).click()
  await rows.nth(1).click()
  await rows.nth(2).hover()
  await page.mouse.wheel(0, 200_000)
  const last = page.getByRole('checkbox', { name: `دانش‌آموز ${missing - 1}`, exact: true })
  await last.click()
  const add = onView(page).button(fa.ClassesManagement_assignStudentsToClass_addStudents)
  service.misbehave({ path: 'v2/SchoolClassStudents', message: 'کلاس پر است.', times: 1 })
  await add.click()
  await expect(alert(page, 'کلاس پر است.')).toBeVisible()
  await expect(last).toBeInViewport()
  await page.mouse.wheel(0, -200_000)
  await rows.nth(1).click()
  await add.click()
  await expect(students.newStudent).toBeVisible()
  const [added] = service.rows('Student', { ...place, LastName: String(missing - 1) })
  const [, request] = service.requests('v2/SchoolClassStudents')
  expect(request?.query).toMatchObject({ studentIDs: `${String(first?.StudentID)},${String(added?.StudentID)}` })
})
