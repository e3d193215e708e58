import type { Page } from '@playwright/test'

import { fa } from '../../texts/fa'
import { box } from '../pages/box'
import { classList, classPage } from '../pages/classes'
import { onView } from '../pages/onView'
import { fillClass, fillNewClass, isIn, nameOf, ninthID, openClass, own, seventhID } from '../support/ownClasses'
import { expect, test } from '../support/scenario'

/** What is posted arrives at the service only when the test lets it: one function for each request. */
async function slowDown(page: Page, path: RegExp) {
  const onTheWay: (() => void)[] = []
  await page.route(path, async (route) => {
    if (route.request().method() === 'POST') await new Promise<void>((arrive) => onTheWay.push(arrive))
    await route.continue()
  })
  return onTheWay
}

test('a slow save shows itself to who returns and happens once; a new picture leaves the name alone', async ({
  page,
  service,
}) => {
  const editor = await fillNewClass(page, 'المپیاد')
  const back = onView(page).button(fa.global_back)
  const made = service.hold({ path: 'v2/SchoolClasses', method: 'POST' })
  await editor.add.click()
  await expect(editor.add).toBeHidden()
  await back.click()
  await classList(page).new.click()
  await expect(onView(page).text(fa.getting_data)).toBeVisible()
  await expect(editor.name).toBeHidden()
  made()
  await classList(page).class('المپیاد').click()

  const students = classPage(page)
  await students.choose(fa.ClassesManagement_ClassStudents_dropDown_editClass)
  await editor.name.fill('هندسه')
  const renamed = service.hold({ path: 'v2/SchoolClasses', method: 'PATCH' })
  await editor.save.click()
  await expect(editor.save).toBeHidden()
  await back.click()
  await students.choose(fa.ClassesManagement_ClassStudents_dropDown_editClass)
  await expect(editor.name).toBeHidden()
  renamed()
  await expect(page.getByRole('heading', { name: 'هندسه' })).toBeVisible()

  const [{ ClassID = 0 } = {}, ...others] = service.rows('Class', { Name: 'هندسه' })
  expect([others, service.rows('Class', { Name: 'المپیاد' })]).toEqual([[], []])
  service.change('Class', Number(ClassID), { Name: 'هندسهٔ دو' })
  await students.choose(fa.ClassesManagement_ClassStudents_dropDown_editClass)
  await editor.changePicture.click()
  await box(page).button(`${fa.gallery_photo} 2`).click()
  await editor.save.click()
  await expect(page.getByRole('heading', { name: 'هندسهٔ دو' })).toBeVisible()
  expect(service.rows('Class', { ClassID })).toMatchObject([
    { Name: 'هندسهٔ دو', ImageUrl: expect.stringMatching(/^http/) },
  ])
})

test('a new name holds, though its student is opened again before the list has come', async ({ page, service }) => {
  const [{ StudentID = 0, ...student } = {}] = service.rows('Student').filter(isIn(seventhID))
  const students = await openClass(page, own.seventh)
  const { button, field } = onView(page)
  const edit = (name: string) => students.chooseFor(name, fa.ClassesManagement_ClassStudents_dropDown_editStudent)
  const list = service.hold({ path: 'Students/Classes' })
  await edit(nameOf(student))
  await field(fa.ClassesManagement_StudentProfile_firstNameLabel).fill('نازنین')
  await button(fa.global_submit).click()
  await edit(nameOf({ ...student, FirstName: 'نازنین' }))
  await field(fa.ClassesManagement_StudentProfile_fatherCellPhoneLabel).fill('09123456789')
  await button(fa.global_submit).click()
  await expect(students.newStudent).toBeVisible()
  expect(service.rows('Student', { StudentID })).toMatchObject([
    { FirstName: 'نازنین', CellphoneFather: '09123456789' },
  ])
  list()
})

test('a name whose answer got lost is sent once, whenever the teacher goes on', async ({ page, service }) => {
  const students = await openClass(page, own.seventh)
  const type = async (firstName: string) => {
    service.misbehave({ path: 'v2/Students', method: 'POST', loseAnswer: true, times: 1 })
    service.misbehave({ path: 'Students/Classes', status: 500, times: 1 })
    await students.type(firstName, 'نورسیده')
    await expect(page.getByRole('alert')).toBeVisible()
    await expect(students.lastName).toHaveValue('نورسیده')
  }
  await type('نگار')
  await students.lastName.press('Enter')
  await expect(students.student('نگار نورسیده')).toBeVisible()

  await type('سارا')
  await students.back.click()
  await classList(page).class(own.seventh).click()
  await expect(students.student('سارا نورسیده')).toBeVisible()
  await students.newStudent.click()
  await expect(students.firstName).toHaveValue('')
  expect(service.rows('Student', { LastName: 'نورسیده' })).toHaveLength(2)
  const posts = () => service.requests('v2/Students').filter(({ method }) => method === 'POST')
  expect(posts()).toHaveLength(2)

  // On a slow line it is still on its way when the teacher comes back and sends it again.
  const onTheWay = await slowDown(page, /v2\/Students/)
  await students.firstName.fill('مینا')
  await students.lastName.fill('نورسیده')
  for (const isBack of [false, true]) {
    if (isBack) {
      await students.back.click()
      await classList(page).class(own.seventh).click()
      await students.newStudent.click()
      await expect(students.lastName).toHaveValue('نورسیده')
    }
    await students.lastName.press('Enter')
  }
  await page.waitForTimeout(500)
  onTheWay[0]?.()
  await expect(students.student('مینا نورسیده')).toBeVisible()
  expect(posts()).toHaveLength(3)
})

test('on a slow line names are typed on; what arrives late stands in the list, also for who has left and returned', async ({
  page,
  service,
  picture,
}) => {
  const students = await openClass(page, own.seventh)
  const onTheWay = await slowDown(page, /v2\/Students\?/)
  const reason = 'کلاس پر است.'
  service.misbehave({ path: 'v2/Students', body: 'هما', message: reason })
  await students.type('نگار', 'نورسیده')
  const [known = {}, other = {}] = service.rows('Student').filter(isIn(ninthID))
  const typed = [['سارا', 'نورسیده'], ['هما', 'نورسیده'], ...[known, other].map((row) => [row.FirstName, row.LastName])]
  for (const [firstName, lastName] of typed) {
    await students.firstName.fill(String(firstName))
    await students.lastName.fill(String(lastName))
    await students.lastName.press('Enter')
  }
  await expect.poll(() => onTheWay.length).toBe(5)
  await students.firstName.fill('مینا')
  await students.lastName.fill('نورسیده')
  onTheWay[0]?.()
  await expect(students.student('نگار نورسیده')).toBeVisible()
  await expect(students.firstName).toHaveValue('مینا')
  await expect(students.lastName).toHaveValue('نورسیده')

  // Of all others who weren't taken, each one is named.
  onTheWay[3]?.()
  await expect(box(page).dialog.getByRole('radio', { name: nameOf(known) })).toBeVisible()
  for (const place of [2, 4]) onTheWay[place]?.()
  const alerts = page.getByRole('alertdialog')
  const named = new Set<string>()
  for (const _ of ['first', 'second']) {
    await expect(alerts).toBeVisible()
    await picture('class-typedOn')
    named.add((await alerts.innerText()).split(':')[0] ?? '')
    await alerts.getByRole('button').click()
  }
  expect(named).toEqual(new Set(['هما نورسیده', nameOf(other)]))
  await expect(alerts).toBeHidden()
  await box(page).button(fa.global_cancel).click()
  await expect(students.firstName).toHaveValue('مینا')

  await students.back.click()
  await classList(page).class(own.seventh).click()
  await students.newStudent.click()
  onTheWay[1]?.()
  await expect(students.student('سارا نورسیده')).toBeVisible()
  await expect(students.firstName).toHaveValue('مینا')

  const classesOnTheWay = await slowDown(page, /v2\/SchoolClasses/)
  const back = onView(page).button(fa.global_back)
  await back.click()
  await classList(page).new.click()
  await (await fillClass(page, 'المپیاد')).add.click()
  await expect.poll(() => classesOnTheWay.length).toBe(1)
  await back.click()
  await back.click()
  await classList(page).open()
  await classList(page).new.waitFor()
  classesOnTheWay[0]?.()
  await expect(classList(page).class('المپیاد')).toBeVisible()
})

test('who has left by then hears whose invitation and which class the service has refused', async ({
  page,
  service,
}) => {
  const [student = {}] = service.rows('Student').filter((row) => isIn(seventhID)(row) && !row.HasParents)
  const students = await openClass(page, own.seventh)
  const reason = 'این کار پذیرفته نشد.'
  const alert = page.getByRole('alertdialog')

  const refuseNumber = service.hold({ path: 'InviteStudent', message: reason })
  await students.invite(nameOf(student)).click()
  await box(page).field(`${fa.mobileNumberString}: ${fa.invite_parent_mother}`).fill('09123456789')
  await box(page).button(fa.ClassesManagement_invite_send).click()
  await page.keyboard.press('Escape')
  await expect(box(page).dialog).toBeHidden()
  refuseNumber()
  await expect(alert).toContainText(`${nameOf(student)}: ${reason}`)
  await alert.getByRole('button').click()

  const refuseClass = service.hold({ path: 'v2/SchoolClasses', method: 'DELETE', message: reason })
  await students.choose(fa.ClassesManagement_ClassStudents_dropDown_deleteClass)
  await box(page).button(fa.global_yes).click()
  await students.back.click()
  await classList(page).new.waitFor()
  refuseClass()
  await expect(alert).toContainText(`${own.seventh}: ${reason}`)
})
