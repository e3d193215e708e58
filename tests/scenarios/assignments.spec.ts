import type { Page } from '@playwright/test'

import type { Standin } from '../../standin/server'
import { fa } from '../../texts/fa'
import { assignmentEditor, assignmentList, assignmentPage, type GivenFile } from '../pages/assignments'
import { box } from '../pages/box'
import { home } from '../pages/home'
import { synchronise, syncScreen } from '../pages/sync'
import { expect, test } from '../support/scenario'
import { waitForOfflineCopy } from '../support/offline'
import { openSecondPhone } from '../support/secondPhone'
import { signInToHome } from '../support/signIn'
import { storedOnDevice } from '../support/storedOnDevice'

const [first, second] = ['هفتم الف', 'هفتم ب']
const course = 'ریاضی'
const title = 'تمرین‌های هفته'
/** Of a kind that the application doesn't know. */
const file = (text: string, name = 'worksheet.pages'): GivenFile => ({ name, mimeType: '', buffer: Buffer.from(text) })

const told = (page: Page, words: string) =>
  expect(page.getByRole('alert').getByText(words.split('\n')[0]?.trim() ?? '')).toBeVisible()
const stored = (service: Standin) => service.rows('Assignment', { Title: title })[0]
const linksOf = (service: Standin, table: 'AssignmentClass' | 'AssignmentStudent' | 'AssignmentAttachment') =>
  service.rows(table, { FK_AssignmentID: stored(service)?.AssignmentID ?? 0, IsDeleted: false })

/** Goes from the home screen to an assignment. */
async function openAssignment(page: Page, className?: string, name = title) {
  const list = assignmentList(page)
  await list.open(className)
  await list.course(course).click()
  await list.assignment(name).click()
}

/** Homework of one class, written, and the list that it stands in. */
async function give(page: Page, ...files: GivenFile[]) {
  const [list, editor] = [assignmentList(page), assignmentEditor(page)]
  await list.open(first)
  await list.add.click()
  await editor.title.fill(title)
  await editor.description.fill('تا شنبه')
  await editor.chooseCourse(course)
  for (const given of files) await editor.attach(given)
  await editor.tickClasses(first)
  await editor.save.click()
  await list.course(course).click()
}

test('homework with two files of one name is given without a connection, and opens as itself on every phone', async ({
  page,
  service,
  context,
  browser,
  picture,
}) => {
  test.slow()
  await signInToHome(page)
  await waitForOfflineCopy(page)
  await context.setOffline(true)
  const [list, editor, detail] = [assignmentList(page), assignmentEditor(page), assignmentPage(page)]
  await list.open(first)
  await picture('assignments')
  await list.add.click()
  await picture('assignment-new')
  await editor.save.click()
  await told(page, fa.assignment_add_alert_title)
  await expect(editor.title).toBeFocused()
  await editor.title.fill(title)
  await editor.chip(fa.assignment_appointmentStudent).click()
  await told(page, fa.assignment_alert_chooseCourse)
  await editor.chooseCourse(course)
  await editor.save.click()
  await told(page, fa.assignment_add_alert_classorstudent)
  await picture('assignment-refused')
  await editor.tickClasses(first)
  await editor.chooseCourse(course) // It is chosen already: the class stays.
  const student = service.rows('Student').find(({ ClassIDs }) => Array.isArray(ClassIDs) && ClassIDs.includes(202))
  const name = `${String(student?.FirstName)} ${String(student?.LastName)} - ${second}`
  await editor.tickStudents(name)
  await editor.save.click()
  await told(page, fa.assignment_add_alert_attachmentordescription)
  await editor.attach(file('one'))
  await editor.attach(file('two'))
  await picture('assignment-complete')
  await editor.save.click()
  await told(page, fa.assignment_add_alert_success)

  const opensAsItself = async () => {
    expect(await detail.contentOf(1)).toBe('worksheet.pages: one')
    expect(await detail.contentOf(2)).toBe('worksheet.pages: two')
  }
  await page.reload()
  await openAssignment(page)
  await opensAsItself()
  await picture('assignment')

  await context.setOffline(false)
  await synchronise(page)
  expect(service.rows('Assignment', { Title: title })).toHaveLength(1)
  expect(service.rows('Attachment', { Name: 'worksheet.pages' })).toHaveLength(2)
  expect(linksOf(service, 'AssignmentAttachment')).toHaveLength(2)
  expect([linksOf(service, 'AssignmentClass'), linksOf(service, 'AssignmentStudent')]).toMatchObject([
    [{ FK_ClassID: 201 }],
    [{ FK_StudentID: student?.StudentID }],
  ])

  const other = await openSecondPhone(browser)
  await openAssignment(other, first)
  const there = assignmentPage(other)
  for (const [place, text] of [
    [1, 'one'],
    [2, 'two'],
  ] as const) {
    await there.download(place).click()
    expect(await there.contentOf(place)).toBe(`worksheet.pages: ${text}`)
  }
  await other.close()

  await context.setOffline(true)
  await openAssignment(page)
  await opensAsItself()
})

test('an edit takes a file away and adds another, which opens on the second phone', async ({
  page,
  service,
  browser,
}) => {
  test.slow()
  await signInToHome(page)
  await give(page, file('one'))
  await synchronise(page)
  const [editor, detail] = [assignmentEditor(page), assignmentPage(page)]
  await openAssignment(page)
  await detail.edit()
  await editor.removeFile(1).click()
  await editor.attach(file('taken back'))
  await editor.removeFile(1).click()
  await editor.attach({ ...file('%PDF-1.4'), name: 'sheet.pdf', mimeType: 'application/pdf' })
  await editor.saveChange.click()
  await told(page, fa.assignment_add_alert_success_edit)
  await synchronise(page)
  expect(service.rows('AssignmentAttachment', { FK_AssignmentID: stored(service)?.AssignmentID ?? 0 })).toMatchObject([
    { IsDeleted: true },
    { IsDeleted: false },
  ])
  expect(service.requests('GetFile.aspx')).toHaveLength(2)
  expect(service.rows('Attachment', { Name: 'sheet.pdf' })).toHaveLength(1)

  const other = await openSecondPhone(browser)
  await openAssignment(other, first)
  await assignmentPage(other).download(1).click()
  expect(await assignmentPage(other).pageOf(1)).toBe('%PDF-1.4')
  await other.close()
})

test('a class is added to homework that a colleague’s class gets, too', async ({ page, service }) => {
  const [colleagues] = service.rows('Class', { ClassID: 204 })
  const [taught] = service.rows('Assignment', { FK_SemesterID: colleagues?.FK_SemesterID ?? 0 })
  const { AssignmentID } = service.insert('Assignment', { ...taught, AssignmentID: undefined, Title: title })
  for (const FK_ClassID of [202, 204]) service.insert('AssignmentClass', { FK_AssignmentID: AssignmentID, FK_ClassID })
  await signInToHome(page)
  await openAssignment(page, second)
  await assignmentPage(page).edit()
  const editor = assignmentEditor(page)
  for (const name of ['علوم تجربی', course]) await editor.chooseCourse(name) // The first one by mistake.
  await editor.tickClasses(first)
  await editor.chip(String(colleagues?.Name)).click() // A slip that no sheet makes good.
  await box(page).button(fa.global_no).click()
  for (const name of [first, second, String(colleagues?.Name)]) await expect(editor.chip(name)).toBeVisible()
  await editor.saveChange.click()
  await synchronise(page)
  expect(
    linksOf(service, 'AssignmentClass')
      .map(({ FK_ClassID }) => FK_ClassID)
      .sort(),
  ).toEqual([201, 202, 204])
})

test('a new title stays while older homework is fetched; a file that the host refuses is sent with the next run', async ({
  page,
  service,
  context,
}) => {
  test.slow()
  await signInToHome(page)
  service.misbehave({ path: 'GetFile.aspx', after: 1, status: 500, times: 1 })
  await give(page, file('one'), file('two'))
  const [list, editor, detail] = [assignmentList(page), assignmentEditor(page), assignmentPage(page)]
  await list.back.last().click()
  await list.back.last().click()
  const sync = syncScreen(page)
  await sync.open()
  await sync.isSent()
  await sync.back.last().click()
  await expect(home(page).unsent).toBeVisible()
  await synchronise(page)
  expect(linksOf(service, 'AssignmentAttachment')).toHaveLength(2)
  expect(service.rows('Attachment', { Name: 'worksheet.pages' })).toHaveLength(2)
  expect(service.rows('Assignment', { Title: title })).toHaveLength(1)

  await context.setOffline(true)
  await openAssignment(page)
  await detail.edit()
  const changed = `${title} دو`
  await editor.title.fill(changed)
  await editor.saveChange.click()
  await list.back.last().click()
  await context.setOffline(false)
  await list.fetchOlder()
  await expect(list.assignment(changed)).toBeVisible()
  expect(service.rows('Assignment', { Title: changed })).toEqual([])
  await synchronise(page)
  expect(service.rows('Assignment', { Title: changed })).toHaveLength(1)
})

test('homework is deleted on the teacher’s word only, on every phone and at the school', async ({
  page,
  service,
  browser,
  picture,
}) => {
  test.slow()
  await signInToHome(page)
  const other = await openSecondPhone(browser)
  await give(page)
  await synchronise(page)
  await assignmentList(other).open(first)
  await assignmentList(other).course(course).click()
  await expect(assignmentList(other).assignment(title)).toBeVisible()

  const [list, detail] = [assignmentList(page), assignmentPage(page)]
  await openAssignment(page)
  await detail.remove()
  await picture('assignment-delete')
  await box(page).button(fa.global_no).click()
  await detail.remove()
  await box(page).button(fa.global_yes).click()
  await told(page, fa.assignmentDetail_delete)
  await expect(list.assignment(title)).toBeHidden()
  await synchronise(page)
  expect(stored(service)).toMatchObject({ IsDeleted: true })
  expect(linksOf(service, 'AssignmentClass')).toEqual([])

  await assignmentList(other).fetchOlder()
  await expect(assignmentList(other).assignment(title)).toBeHidden()
  await other.close()
})

test('half-written homework is there again with its file, until that is taken away', async ({ page }) => {
  await signInToHome(page)
  const [list, editor] = [assignmentList(page), assignmentEditor(page)]
  await list.open(first)
  await list.add.click()
  await editor.title.fill(title)
  await editor.attach(file('half of a worksheet'))
  await page.reload()
  await list.open()
  await list.add.click()
  await expect(editor.title).toHaveValue(title)
  await list.back.last().click()
  await list.add.click()
  await expect(editor.removeFile(1)).toBeVisible()
  expect(await storedOnDevice(page)).toContain('half of a worksheet')
  await editor.removeFile(1).click()
  await expect(editor.removeFile(1)).toBeHidden()
  expect(await storedOnDevice(page)).not.toContain('half of a worksheet')
})
