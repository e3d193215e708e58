import type { Row } from '../../standin/json'
import { schools } from '../../standin/world/accounts'
import { fa } from '../../texts/fa'
import { box } from '../pages/box'
import { classEditor, classList, classPage } from '../pages/classes'
import { home } from '../pages/home'
import { onView } from '../pages/onView'
import { loginForm } from '../pages/start'
import { syncBox } from '../pages/sync'
import { fillClass, fillNewClass, isIn, nameOf, namesIn, openClass, own, seventhID } from '../support/ownClasses'
import { expect, test } from '../support/scenario'
import { signInToHome } from '../support/signIn'

const classes = 'v2/SchoolClasses'
const menu = {
  chooseStudent: fa.ClassesManagement_ClassStudents_dropDown_chooseStudent,
  editClass: fa.ClassesManagement_ClassStudents_dropDown_editClass,
  deleteClass: fa.ClassesManagement_ClassStudents_dropDown_deleteClass,
  editStudent: fa.ClassesManagement_ClassStudents_dropDown_editStudent,
  deleteStudentFromClass: fa.ClassesManagement_ClassStudents_dropDown_deleteStudentFromClass,
  deleteStudent: fa.ClassesManagement_ClassStudents_dropDown_deleteStudent,
}

test('a new class is made once, though answers get lost', async ({ page, service }) => {
  const editor = await fillNewClass(page, 'المپیاد')
  service.misbehave({ path: classes, method: 'POST', loseAnswer: true, times: 1 })
  await editor.add.click()
  await expect(page.getByRole('heading', { name: 'المپیاد' })).toBeVisible()
  expect(service.rows('Class', { Name: 'المپیاد' })).toHaveLength(1)
  await classPage(page).back.click()

  // What was corrected meanwhile is still the same class.
  await classList(page).new.click()
  await fillClass(page, 'تیزهوشن')
  service.misbehave({ path: classes, method: 'POST', loseAnswer: true, times: 1 })
  service.misbehave({ path: classes, method: 'GET', after: 1, status: 500, times: 1 })
  await editor.add.click()
  await expect(page.getByRole('alert')).toBeVisible()
  await editor.name.fill('تیزهوشان')
  await editor.add.click()
  await expect(page.getByRole('heading', { name: 'تیزهوشان' })).toBeVisible()
  expect(service.rows('Class', { Name: 'تیزهوشن' })).toEqual([])
  expect(service.rows('Class', { Name: 'تیزهوشان' })).toHaveLength(1)
})

test('a class follows in the class book at once: its new name, and that it has been deleted', async ({
  page,
  service,
}) => {
  await signInToHome(page)
  await classList(page).open(own.school)
  await onView(page).button(fa.global_back).click()
  await home(page).current(fa.allClasses).click()
  await box(page).button(own.seventh).click()
  await classList(page).open()
  await classList(page).class(own.seventh).click()
  const students = classPage(page)

  service.misbehave({ path: 'GetSchoolClassBySemesterID', status: 500 })
  service.misbehave({ path: classes, method: 'PATCH', loseAnswer: true, times: 1 })
  await students.choose(menu.editClass)
  await classEditor(page).name.fill('هفتم عصر')
  await classEditor(page).save.click()
  await expect(page.getByRole('heading', { name: 'هفتم عصر' })).toBeVisible()
  await students.back.click()
  await onView(page).button(fa.global_back).click()
  await home(page).current('هفتم عصر').click()
  await expect(box(page).button('هفتم عصر')).toBeVisible()
  await expect(box(page).button(own.seventh)).toBeHidden()
  await page.keyboard.press('Escape')

  await classList(page).open()
  await classList(page).class('هفتم عصر').click()
  service.misbehave({ path: classes, method: 'DELETE', loseAnswer: true, times: 1 })
  service.misbehave({ path: classes, method: 'GET', status: 500, times: 1 })
  for (const _ of ['unknown', 'seen']) {
    await students.choose(menu.deleteClass)
    await box(page).button(fa.global_yes).click()
    await box(page).dialog.waitFor({ state: 'hidden' })
  }
  await expect(classList(page).new).toBeVisible()
  await expect(classList(page).class('هفتم عصر')).toBeHidden()
  expect(service.requests(classes).filter(({ method }) => method === 'DELETE')).toHaveLength(1)
  await onView(page).button(fa.global_back).click()
  await home(page).current(fa.allClasses).click()
  await expect(box(page).button(own.ninth)).toBeVisible()
  await expect(box(page).button('هفتم عصر')).toBeHidden()
})

test('what was done to a student counts as done, though its answer got lost', async ({ page, service }) => {
  const isInSeventh = isIn(seventhID)
  const [first = {}, second = {}, third = {}, fourth = {}] = service.rows('Student').filter(isInSeventh)
  const now = ({ StudentID = 0 }: Row) => service.rows('Student', { StudentID })[0]
  const lose = (path: string, method: string) => service.misbehave({ path, method, loseAnswer: true, times: 1 })
  service.change('Student', Number(fourth.StudentID), { HasParents: false, CellphoneMother: null })
  const students = await openClass(page, own.seventh)

  lose('v2/Students', 'POST')
  await students.type('نگار', 'نورسیده')
  await expect(students.student('نگار نورسیده')).toBeVisible()
  await expect(students.firstName).toBeHidden()
  expect(service.rows('Student', { LastName: 'نورسیده' })).toHaveLength(1)

  lose('v2/SchoolClassStudents', 'DELETE')
  await students.chooseFor(nameOf(first), menu.deleteStudentFromClass)
  await box(page).button(fa.global_yes).click()
  await expect(students.student(nameOf(first))).toBeHidden()

  lose(`Students/${Number(second.StudentID)}`, 'DELETE')
  await students.chooseFor(nameOf(second), menu.deleteStudent)
  await box(page).button(fa.global_yes).click()
  await expect(students.student(nameOf(second))).toBeHidden()

  service.misbehave({ path: 'GetStudentsBySemesterID', status: 500 })
  lose('v2/Students', 'PATCH')
  await students.chooseFor(nameOf(third), menu.editStudent)
  await onView(page).field(fa.ClassesManagement_StudentProfile_firstNameLabel).fill('نازنین')
  await onView(page).button(fa.global_submit).click()
  const renamed = `نازنین ${String(third.LastName)}`
  await expect(students.student(renamed)).toBeVisible()
  expect(await namesIn(page, seventhID)).toContain(renamed)
  service.behave()

  lose('v2/SchoolClassStudents', 'POST')
  await students.choose(menu.chooseStudent)
  await page.getByRole('checkbox', { name: new RegExp(`^${nameOf(first)}`) }).click()
  await onView(page).button(fa.ClassesManagement_assignStudentsToClass_addStudents).click()
  await expect(students.student(nameOf(first))).toBeVisible()
  expect(now(first)?.ClassIDs).toEqual([seventhID])

  lose('InviteStudent', 'POST')
  await students.invite(nameOf(fourth)).click()
  await box(page).field(`${fa.mobileNumberString}: ${fa.invite_parent_mother}`).fill('09123456789')
  await box(page).button(fa.ClassesManagement_invite_send).click()
  await expect(students.hasParents(nameOf(fourth))).toBeVisible()
  expect(service.rows('Invitation')).toHaveLength(1)
  await expect(page.getByRole('alert')).toBeHidden()
})

test('classes opened without a network say so, and come with it; a refusal gives the service’s reason, an ended session leads to the sign-in', async ({
  page,
  service,
  context,
  picture,
}) => {
  await signInToHome(page)
  await classList(page).open(own.school)
  await classList(page).class(own.seventh).waitFor()
  await onView(page).button(fa.global_back).click()
  await context.setOffline(true)
  await classList(page).open()
  await expect(onView(page).text(fa.global_NoInternet)).toBeVisible()
  await picture('classes-offline')
  await context.setOffline(false)
  await classList(page).class(own.seventh).click()

  const students = classPage(page)
  const reason = 'این کلاس نمره دارد.'
  service.misbehave({ path: classes, method: 'DELETE', message: reason, times: 1 })
  await students.choose(menu.deleteClass)
  await box(page).button(fa.global_yes).click()
  await expect(onView(page).text(reason)).toBeVisible()
  await picture('class-notDeleted')
  await onView(page).button(fa.global_retry).click()
  await expect(students.newStudent).toBeVisible()

  service.misbehave({ path: 'v2/Students', message: 'دوباره وارد شوید.', code: 3 })
  await students.type('نگار', 'نورسیده')
  await onView(page).button(fa.login_label).click()
  await loginForm(page).number.waitFor()
})

test('a half-typed class outlives the application; one that was made after all doesn’t', async ({ page, service }) => {
  const editor = await fillNewClass(page, 'المپیاد')
  const stay = box(page).button(fa.school_stayPublic)
  await page.addLocatorHandler(stay, () => stay.click()) // Each start asks whether the own school is meant.
  const reopen = async () => {
    await page.reload()
    await classList(page).open()
    await classList(page).new.click()
  }
  await reopen()
  await expect(editor.name).toHaveValue('المپیاد')
  service.misbehave({ path: classes, method: 'POST', loseAnswer: true, times: 1 })
  service.misbehave({ path: classes, method: 'GET', after: 1, status: 500, times: 1 })
  await editor.add.click()
  await expect(page.getByRole('alert')).toBeVisible()
  await reopen()
  await expect(editor.name).toHaveValue('')
  expect(service.rows('Class', { Name: 'المپیاد' })).toHaveLength(1)

  // What was changed about a class goes with its editor.
  await onView(page).button(fa.global_back).click()
  await classList(page).class('المپیاد').click()
  for (const name of ['المپیاد', 'المپیاد']) {
    await classPage(page).choose(menu.editClass)
    await expect(editor.name).toHaveValue(name)
    await editor.name.fill('ریاضی')
    await onView(page).button(fa.global_back).click()
    await box(page).button(fa.global_yes).click()
  }
})

test('a new semester is heard of in the morning, and a new class goes into it', async ({ page, service }) => {
  const { schoolID } = schools.maryamsOwn
  await page.clock.install()
  await page.reload()
  await signInToHome(page)
  await classList(page).open(own.school)
  await classList(page).new.waitFor()
  const next = service.startSemester(schoolID)
  await page.clock.setSystemTime((await page.evaluate(() => Date.now())) + 86_400_000)
  await page.clock.fastForward(30_000)
  await page.getByRole('alertdialog').getByRole('button', { name: fa.school_change_term }).click()
  await syncBox(page).done.click()
  await classList(page).open()
  await classList(page).new.click()
  await (await fillClass(page, 'المپیاد')).add.click()
  await expect(page.getByRole('heading', { name: 'المپیاد' })).toBeVisible()
  expect(service.rows('Class', { Name: 'المپیاد' })).toMatchObject([{ FK_SemesterID: next }])
})
