import type { Page } from '@playwright/test'

import type { Standin } from '../../standin/server'
import { schools } from '../../standin/world/accounts'
import { fa } from '../../texts/fa'
import { attendance } from '../pages/attendance'
import { assignmentEditor, assignmentList, assignmentPage } from '../pages/assignments'
import { classBook } from '../pages/classBook'
import { examEditor, examList } from '../pages/exams'
import { examSheet } from '../pages/examSheet'
import { grades } from '../pages/grades'
import { onView } from '../pages/onView'
import { discipline, notes } from '../pages/records'
import { dailyReport, reports } from '../pages/reports'
import { synchronise } from '../pages/sync'
import { expect, test } from '../support/scenario'
import { markOthersAbsent, second, signInToClass, turnTo } from '../support/sheets'
import { storesOf } from '../support/stores'

// What isn't on a phone isn't gone, whatever happens there.

const { schoolID, semesterID } = schools.ordinary
const [homework, changed] = ['تمرین‌های پایان فصل', 'عنوان تازه']
const exams = { graded: 'آزمون فصل اول', past: 'آزمون فصل دوم', future: 'آزمون میان‌ترم' }

const isIncomplete = (page: Page) => page.getByRole('alert').getByText(fa.records_incomplete)

/** A step of the first download fails for both of the teacher's schools. */
const failFirst = (service: Standin, ...paths: readonly string[]) =>
  paths.forEach((path) => service.misbehave({ path, message: 'اکنون در دسترس نیست.', times: 2 }))

/** The ids of what the first class has under a name, and of its links. */
function ofFirstClass(service: Standin, table: 'Exam' | 'Assignment', nameColumn: string, name: string) {
  const [key, links] = [`${table}ID`, `${table}Class`] as const
  const ids = service.rows(links, { FK_ClassID: 201 }).map((link) => Number(link[`FK_${key}`]))
  const id = ids.find((linked) => service.rows(table, { [key]: linked, [nameColumn]: name }).length > 0) ?? 0
  return {
    id,
    record: () => service.rows(table, { [key]: id })[0],
    links: () => service.rows(links, { [`FK_${key}`]: id }),
  }
}

test('homework whose files haven’t arrived keeps them under a new title, and its page fetches them', async ({
  page,
  context,
  service,
  picture,
}) => {
  const { id, record } = ofFirstClass(service, 'Assignment', 'Title', homework)
  const files = () => service.rows('AssignmentAttachment', { FK_AssignmentID: id, IsDeleted: false })
  // A first download brings no files as old as this one.
  const long = '2026-08-01 08:00:00'
  const [known] = service.rows('Attachment', { AttachmentID: files()[0]?.FK_AttachmentID ?? 0 })
  const old = service.insert('Attachment', { ...known, AttachmentID: undefined, CreateDate: long, UpdateDate: long })
  service.insert('AssignmentAttachment', { FK_AssignmentID: id, FK_AttachmentID: old.AttachmentID })
  failFirst(service, 'GetAttachmentsForAssignmentBySemesterID')
  await signInToClass(page, service)
  await context.setOffline(true)
  const [list, detail, editor] = [assignmentList(page), assignmentPage(page), assignmentEditor(page)]
  await list.open()
  await list.course('ریاضی').click()
  await list.assignment(homework).click()
  await expect(isIncomplete(page)).toBeVisible()
  await picture('assignment-incomplete')
  await detail.edit()
  await editor.title.fill(changed)
  await editor.saveChange.click()
  await expect(detail.download(1)).toBeHidden()
  await context.setOffline(false)
  for (const place of [1, 2, 3]) await expect(detail.download(place)).toBeVisible()
  await synchronise(page)
  expect(record()).toMatchObject({ Title: changed })
  expect(files()).toHaveLength(3)
})

test('without its rights and grades a phone goes on; what is typed changes the school’s grades, and the others show once online', async ({
  page,
  context,
  service,
  picture,
}) => {
  failFirst(service, 'GetGradesBySemesterID', 'GetCapabilitiesBySemesterID')
  await signInToClass(page, service)
  const { id } = ofFirstClass(service, 'Exam', 'Name', exams.graded)
  const grades = () => service.rows('Grade', { FK_ExamID: id, IsDeleted: false })
  const before = grades()
  await context.setOffline(true)
  await examList(page).open()
  await expect(isIncomplete(page)).toBeVisible()
  await picture('exams-incomplete')
  await examList(page).grades(exams.graded).click()
  const sheet = examSheet(page)
  await page.keyboard.type('15.25')
  await markOthersAbsent(page)
  await sheet.submit.click()
  await sheet.finish.click()
  await expect(isIncomplete(page)).toBeHidden()
  await examList(page).grades(exams.graded).click()
  await expect(sheet.whole).toHaveValue('15')
  await expect(isIncomplete(page)).toBeHidden() // Once is enough.
  await sheet.back.last().click()
  await sheet.back.last().click()

  await context.setOffline(false)
  await turnTo(page, second)
  await examList(page).open()
  await expect(page.getByText(fa.examPreview_closed)).toBeVisible()
  await synchronise(page)
  const ids = ({ GradeID }: { GradeID?: unknown }) => GradeID
  expect(grades().map(ids)).toEqual(before.map(ids))
  expect(grades().filter(({ Score }) => Score === 15.25)).toHaveLength(1)
})

test('an edit leaves alone what a colleague has made of the record, and brings back one that was deleted meanwhile', async ({
  page,
  service,
}) => {
  await signInToClass(page, service)
  const [list, editor] = [examList(page), examEditor(page)]
  const [past, future] = [exams.past, exams.future].map((name) => ofFirstClass(service, 'Exam', 'Name', name))
  const given = ofFirstClass(service, 'Assignment', 'Title', homework)
  const start = past?.record()?.StartDate
  await list.open()
  await list.edit(exams.past).click()
  await editor.title.fill(changed)
  service.change('Exam', past?.id ?? 0, { Status: 4, Location: 'سالن' })
  await editor.saveChange.click()
  await list.edit(exams.future).click()
  await editor.title.fill('دوباره')
  service.remove('Exam', future?.id ?? 0)
  for (const { ExamClassID } of future?.links() ?? []) service.remove('ExamClass', Number(ExamClassID))
  await editor.saveChange.click()
  await synchronise(page)
  expect(past?.record()).toMatchObject({ Name: changed, Status: 4, Location: 'سالن', StartDate: start ?? '' })
  expect([future?.record(), future?.links()]).toMatchObject([
    { Name: 'دوباره', IsDeleted: false },
    [{ IsDeleted: false }],
  ])

  // A download tells of the deletion while the editor is open.
  await assignmentList(page).open()
  await assignmentList(page).course('ریاضی').click()
  await assignmentList(page).assignment(homework).click()
  await assignmentPage(page).edit()
  await assignmentEditor(page).title.fill(changed)
  const ids = {
    AssignmentID: given.id,
    classes: given.links().map((link) => Number(link.AssignmentClassID)),
    files: service
      .rows('AssignmentAttachment', { FK_AssignmentID: given.id })
      .map((link) => Number(link.AssignmentAttachmentID)),
  }
  service.remove('Assignment', given.id)
  for (const id of ids.classes) service.remove('AssignmentClass', id)
  for (const id of ids.files) service.remove('AssignmentAttachment', id)
  await (
    await storesOf(page)
  ).evaluate(({ Assignment, AssignmentAttachment, AssignmentClass }, { AssignmentID, classes, files }) => {
    Assignment.Insert([{ AssignmentID, IsDeleted: true }])
    AssignmentClass.Insert(classes.map((AssignmentClassID) => ({ AssignmentClassID, IsDeleted: true })))
    AssignmentAttachment.Insert(files.map((AssignmentAttachmentID) => ({ AssignmentAttachmentID, IsDeleted: true })))
  }, ids)
  await assignmentEditor(page).saveChange.click()
  await synchronise(page)
  expect([given.record(), given.links()]).toMatchObject([
    { Title: changed, IsDeleted: false },
    [{ FK_ClassID: 201, IsDeleted: false }],
  ])
  expect(service.rows('AssignmentAttachment', { FK_AssignmentID: given.id, IsDeleted: false })).toHaveLength(2)
  expect(service.rows('Assignment', { Title: changed })).toHaveLength(1)
})

test('a day whose absences haven’t arrived is not reported as one without any', async ({
  page,
  context,
  service,
  picture,
}) => {
  failFirst(service, 'GetAttendancesBySemesterID')
  const student = service.rows('Student').find(({ ClassIDs }) => Array.isArray(ClassIDs) && ClassIDs.includes(201))
  const today = String(service.insert('Note', { FK_SemesterID: semesterID }).CreateDate).slice(0, 10)
  service.insert('Attendance', {
    FK_SemesterID: semesterID,
    SchoolId: schoolID,
    FK_StudentID: student?.StudentID ?? 0,
    BellId: service.rows('SchoolBell', { FK_SchoolID: schoolID })[0]?.SchoolBellID ?? 0,
    Type: 0,
    Date: `${today} 00:00:00.000`,
  })
  await signInToClass(page, service)
  await context.setOffline(true)
  await reports(page).open()
  await reports(page).daily.click()
  const report = dailyReport(page)
  await report.tab(fa.attendance_label).click()
  await expect(isIncomplete(page)).toBeVisible()
  await expect(report.text(fa.records_incomplete).last()).toBeVisible()
  await expect(onView(page).text(fa.attendance_noData)).toBeHidden()
  await picture('dailyReport-incomplete')
  await context.setOffline(false)
  await expect(report.absent(`${String(student?.FirstName)} ${String(student?.LastName)}`)).toBeChecked()

  // What has changed since may be missing, too.
  await expect(isIncomplete(page)).toBeHidden()
  service.misbehave({ path: 'GetAttendancesBySemesterID', status: 500 })
  await report.back.click()
  await reports(page).daily.click()
  await expect(isIncomplete(page)).toBeVisible()
})

test('the pages of a student don’t say that there is nothing as long as the records haven’t arrived', async ({
  page,
  context,
  service,
}) => {
  const kinds = ['Attendances', 'Disciplinaries', 'Notes', 'Grades']
  failFirst(service, ...kinds.map((kind) => `Get${kind}BySemesterID`))
  await signInToClass(page, service)
  await context.setOffline(true)
  await attendance(page).open()
  const lesson = classBook(page)
  const { text, button } = onView(page)
  const isTold = text(fa.records_incomplete).and(page.locator(':not([role="alert"] *)'))
  const student = ((await attendance(page).absent.first().getAttribute('aria-label')) ?? '').slice(
    fa.attendance_absent.length + 1,
  )
  for (const [tab, card] of [
    [fa.attendance_label, attendance(page).student(student)],
    [fa.disciplinary, discipline(page).student(student)],
    [fa.note_text, notes(page).of(student)],
    [fa.global_score, grades(page).student(student)],
  ] as const) {
    await lesson.tab(tab).click()
    if (tab === fa.global_score) await grades(page).choose({ type: 'پرسش شفاهی', course: 'ریاضی' })
    await card.click()
    await expect(isTold).toBeVisible()
    await button(fa.global_back).last().click()
  }
})
