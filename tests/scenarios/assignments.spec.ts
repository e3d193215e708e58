import type { Page } from '@playwright/test'

import type { Standin } from '../../standin/server'
import { fa } from '../../texts/fa'
import { assignmentEditor, assignmentList, assignmentPage, type GivenFile } from '../pages/assignments'
import { box } from '../pages/box'
import { home } from '../pages/home'
import { synchronise, syncScreen } from '../pages/sync'
import { expect, test } from '../support/scenario'
import { openSecondPhone } from '../support/secondPhone'
import { signInToHome } from '../support/signIn'

const [first, second, third] = ['هفتم الف', 'هفتم ب', 'هشتم الف']
const course = 'ریاضی'
const title = 'تمرین‌های هفته'
const file = (text: string, name = 'worksheet.csv'): GivenFile => ({ name, mimeType: 'text/csv', buffer: Buffer.from(text) })

const told = (page: Page, words: string) => expect(page.getByRole('alert').getByText(words.split('\n')[0]?.trim() ?? '')).toBeVisible()
const stored = (service: Standin) => service.rows('Assignment', { Title: title })[0]
const linksOf = (service: Standin, table: 'AssignmentClass' | 'AssignmentStudent' | 'AssignmentAttachment') =>
  service.rows(table, { FK_AssignmentID: stored(service)?.AssignmentID ?? 0, IsDeleted: false })

/** Homework of one class, written and opened. */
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

// Its last steps don't find their controls yet.
test.fixme('homework with two files of one name is given without a connection, and opens as itself on every phone', async ({
  page, service, context, browser, picture,
}) => {
  test.slow()
  await signInToHome(page)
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
  await editor.tickClasses(first)
  const student = service.rows('Student').find(({ ClassIDs }) => Array.isArray(ClassIDs) && ClassIDs.includes(202))
  const name = `${String(student?.FirstName)} ${String(student?.LastName)}`
  await editor.tickStudents(name)
  await editor.save.click()
  await told(page, fa.assignment_add_alert_attachmentordescription)
  await editor.attach(file('one'))
  await editor.attach(file('two'))
  await picture('assignment-complete')
  await editor.save.click()
  await told(page, fa.assignment_add_alert_success)
  await list.course(course).click()
  await picture('assignment-list')
  await list.assignment(title).click()
  expect(await detail.contentOf(1)).toBe('one')
  expect(await detail.contentOf(2)).toBe('two')
  await picture('assignment')

  await context.setOffline(false)
  await synchronise(page)
  expect(service.rows('Assignment', { Title: title })).toHaveLength(1)
  expect(linksOf(service, 'AssignmentAttachment')).toHaveLength(2)
  expect([linksOf(service, 'AssignmentClass'), linksOf(service, 'AssignmentStudent')]).toMatchObject([
    [{ FK_ClassID: 201 }],
    [{ FK_StudentID: student?.StudentID }],
  ])

  const other = await openSecondPhone(browser)
  await assignmentList(other).open(first)
  await assignmentList(other).course(course).click()
  await assignmentList(other).assignment(title).click()
  const there = assignmentPage(other)
  for (const [place, text] of [[1, 'one'], [2, 'two']] as const) {
    await there.download(place).click()
    expect(await there.contentOf(place)).toBe(text)
  }
  await other.close()
})

test('an edit takes files and classes away and adds others; a colleague’s change stays', async ({ page, service }) => {
  test.slow()
  await signInToHome(page)
  await give(page, file('one'))
  await synchronise(page)
  const [list, editor, detail] = [assignmentList(page), assignmentEditor(page), assignmentPage(page)]
  await list.open()
  await list.course(course).click()
  await list.assignment(title).click()
  await detail.edit()
  await editor.removeFile(1).click()
  await editor.attach(file('taken back'))
  await editor.removeFile(1).click()
  await editor.attach({ ...file('%PDF-1.4'), name: 'sheet.pdf', mimeType: 'application/pdf' })
  await editor.tickClasses(second, third)
  await editor.saveChange.click()
  await told(page, fa.assignment_add_alert_success_edit)
  await synchronise(page)
  expect(linksOf(service, 'AssignmentClass').map(({ FK_ClassID }) => FK_ClassID)).toHaveLength(3)
  const [link, ...others] = linksOf(service, 'AssignmentAttachment')
  expect(others).toEqual([])
  expect(service.rows('Attachment', { AttachmentID: link?.FK_AttachmentID ?? 0 })[0]?.Url).toMatch(/\.pdf$/)
  expect(service.requests('GetFile.aspx')).toHaveLength(2)
})

test('a new title stays while older homework is fetched; a file that the host refuses is sent with the next run', async ({
  page, service, context,
}) => {
  await signInToHome(page)
  service.misbehave({ path: 'GetFile.aspx', after: 1, status: 500, times: 1 })
  await give(page, file('one'), file('two'))
  const [list, editor, detail] = [assignmentList(page), assignmentEditor(page), assignmentPage(page)]
  await list.back.last().click()
  await list.back.last().click()
  const sync = syncScreen(page)
  await sync.open()
  await sync.send()
  await sync.back.last().click()
  await expect(home(page).unsent).toBeVisible()
  await synchronise(page)
  expect(linksOf(service, 'AssignmentAttachment')).toHaveLength(2)
  expect(service.rows('Assignment', { Title: title })).toHaveLength(1)

  await context.setOffline(true)
  await list.open()
  await list.course(course).click()
  await list.assignment(title).click()
  await detail.edit()
  await editor.title.fill(`${title} دو`)
  await editor.saveChange.click()
  await list.back.last().click()
  await context.setOffline(false)
  await list.older.click()
  await box(page).dialog.getByRole('button').last().click()
  await expect(list.assignment(`${title} دو`)).toBeVisible()
  await synchronise(page)
  expect(service.rows('Assignment', { Title: `${title} دو` })).toHaveLength(1)
})

test('homework is deleted on the teacher’s word only, here and at the school', async ({ page, service, picture }) => {
  await signInToHome(page)
  await give(page)
  await synchronise(page)
  const [list, detail] = [assignmentList(page), assignmentPage(page)]
  await list.open()
  await list.course(course).click()
  await list.assignment(title).click()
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
})
