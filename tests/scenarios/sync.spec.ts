import type { Page } from '@playwright/test'

import type { Standin } from '../../standin/server'
import { schools } from '../../standin/world/accounts'
import { fa } from '../../texts/fa'
import { FILE_TYPES } from '../../utils/fileTypes'
import { attendance } from '../pages/attendance'
import { box } from '../pages/box'
import { classBook } from '../pages/classBook'
import { home } from '../pages/home'
import { discipline } from '../pages/records'
import { syncBox, syncScreen } from '../pages/sync'
import { newNote, notesOf, rewriteNote, studentOf, writeNotes } from '../support/notes'
import { expect, test } from '../support/scenario'
import { signInByPhone, signInToHome } from '../support/signIn'
import { keepFile } from '../support/storedOnDevice'
import { storesOf } from '../support/stores'

const { schoolID, semesterID } = schools.ordinary
const refusal = 'فهرست دانش‌آموزان اکنون در دسترس نیست.'

test('a first download says what failed, and brings it at the next try', async ({ page, service, picture }) => {
  service.misbehave({ path: 'GetStudentsBySemesterID', message: refusal, times: 2 })
  // Only the first of two schools.
  service.misbehave({
    path: 'GetCoursesBySemesterID',
    query: { semesterID: String(semesterID) },
    status: 500,
    times: 1,
  })
  await signInByPhone(page)
  const box = syncBox(page)
  await box.done.waitFor()
  await box.isFull()
  await expect(page.getByText(refusal)).toBeVisible()
  await picture('dialog_sync-failed')
  await expect(box.reason('syncDialog_getCourse')).toBeVisible()
  await expect(box.reason('syncDialog_getSchools')).toBeHidden()
  await box.reason('syncDialog_getStudents').click()
  await expect(page.getByRole('alertdialog').getByText(refusal)).toBeVisible()
  await page.getByRole('alertdialog').getByRole('button').click()

  const studentsHere = async () => (await storesOf(page)).evaluate(({ Students }) => Students.GetAllStudents().length)
  expect(await studentsHere()).toBe(0)
  await box.retry.click()
  await expect(box.retry).toBeHidden()
  await box.done.waitFor()
  await expect(box.retry).toBeHidden()
  const ofMaryam = [schools.ordinary, schools.maryamsOwn].flatMap((school) =>
    service.rows('Student', { FK_CurrentSemesterID: school.semesterID }),
  )
  expect(await studentsHere()).toBe(ofMaryam.length)
  await box.done.click()
  await home(page).menu.waitFor()
})

test('sixty records entered without a connection outlive a restart and leave in three posts', async ({
  page,
  service,
  context,
  picture,
}) => {
  await signInToHome(page)
  const before = (await notesOf(page, service)).there
  const notes = Array.from({ length: 60 }, (_, at) => `یادداشت ${at}`)
  await context.setOffline(true)
  await writeNotes(page, service, notes)
  const screen = syncScreen(page)
  await screen.open()
  await expect(page.getByText(fa.global_NoInternet)).toBeVisible()
  await screen.start.click()
  await expect(screen.row('syncDialog_PostNote')).toBeVisible()
  await picture('sync-waiting')

  await page.reload()
  await context.setOffline(false)
  await screen.open()
  await screen.isSent()
  await screen.isFull()
  await picture('sync-sent')
  expect(service.requests('PostNotes').map(({ body }) => (Array.isArray(body) ? body.length : 0))).toEqual([25, 25, 10])
  expect(await notesOf(page, service)).toEqual({
    here: [...before, ...notes].sort(),
    there: [...before, ...notes].sort(),
  })

  await screen.back.click()
  await expect(home(page).unsent).toBeHidden()
})

test('records whose answer was lost are on the server once after the next run', async ({ page, service }) => {
  await signInToHome(page)
  const before = (await notesOf(page, service)).there
  await writeNotes(page, service, ['یک', 'دو'])
  service.misbehave({ path: 'PostNotes', loseAnswer: true })
  const screen = syncScreen(page)
  await screen.open()
  await screen.isSent()
  await expect(screen.reason('syncDialog_PostNote')).toBeVisible()
  service.behave()
  await screen.again.click()
  await screen.isFull()
  await expect(screen.reason('syncDialog_PostNote')).toBeHidden()
  const all = [...before, 'یک', 'دو'].sort()
  expect(await notesOf(page, service)).toEqual({ here: all, there: all })
})

test('a record that changes while it is being sent keeps its newer words, which leave as the list is opened again', async ({
  page,
  service,
}) => {
  await signInToHome(page)
  await writeNotes(page, service, ['پیش‌نویس'])
  const answer = service.hold({ path: 'PostNotes' })
  const screen = syncScreen(page)
  await screen.open()
  await expect.poll(() => service.requests('PostNotes').length).toBe(1)
  await screen.back.click()
  await rewriteNote(page, service, 'پیش‌نویس', 'متن نهایی')

  // The run under way shows again; it can't be started twice.
  await screen.open()
  await expect(screen.row('syncDialog_PostNote')).toBeVisible()
  await expect(screen.start).toBeHidden()
  answer()
  await screen.isSent()
  for (const notes of Object.values(await notesOf(page, service))) {
    expect(notes).toContain('متن نهایی')
    expect(notes).not.toContain('پیش‌نویس')
  }
  expect(service.requests('PostNotes')).toHaveLength(2)
})

test("a colleague's change reaches what was sent, and never replaces what waits", async ({ page, service }) => {
  const [own, other] = ['یادداشت من', 'یادداشت دیگر'].map((words) =>
    Number(service.insert('Note', newNote(service, words)).NoteID),
  )
  await signInToHome(page)
  await rewriteNote(page, service, 'یادداشت من', 'نوشتهٔ معلم')
  service.change('Note', own ?? 0, { Description: 'نوشتهٔ همکار' })
  service.change('Note', other ?? 0, { Description: 'نوشتهٔ تازهٔ همکار' })
  const screen = syncScreen(page)
  await screen.open()
  await screen.isSent()
  const { here, there } = await notesOf(page, service)
  expect(here).toEqual(there)
  expect(here).toEqual(expect.arrayContaining(['نوشتهٔ معلم', 'نوشتهٔ تازهٔ همکار']))
  expect(here).not.toContain('نوشتهٔ همکار')
})

test('a new semester arrives, and what was entered in the old one still reaches the server', async ({
  page,
  service,
  picture,
}) => {
  await signInToHome(page)
  const grade = {
    FK_SchoolID: schoolID,
    FK_SemesterID: semesterID,
    FK_StudentID: studentOf(service),
    Score: 13.37,
    MaxScore: 20,
  }
  await (await storesOf(page)).evaluate(({ Grade }, record) => void Grade.InsertClientGrades([record]), grade)
  const next = service.startSemester(schoolID)
  await page.reload()

  const alert = page.getByRole('alertdialog')
  await expect(alert.getByText(fa.school_your_ter_has_been_changed)).toBeVisible()
  await picture('new-semester')
  await page.keyboard.press('Escape') // There is nothing to go on with until it is answered.
  await alert.getByRole('button', { name: fa.school_change_term }).click()
  await syncBox(page).done.click()
  const classes = await (
    await storesOf(page)
  ).evaluate(({ Class }, id) => Class.GetBySchoolID(id)?.map(({ FK_SemesterID }) => FK_SemesterID), schoolID)
  expect(classes).toEqual(service.rows('Class', { FK_SemesterID: next }).map(() => next))
  await expect(
    page.getByText(String(service.rows('School', { SchoolID: schoolID })[0]?.CurrentSemesterName)),
  ).toBeVisible()

  const screen = syncScreen(page)
  await screen.open()
  await screen.isSent()
  expect(service.rows('Grade', { Score: 13.37, FK_SemesterID: semesterID })).toHaveLength(1)
  await screen.back.click()
  await expect(home(page).unsent).toBeHidden()
})

test('files leave one by one; one that was taken back stays, and one that failed can go again', async ({
  page,
  service,
  context,
  picture,
}) => {
  await signInToHome(page)
  const kindsOfFiles = [FILE_TYPES.PDF, FILE_TYPES.IMAGE, FILE_TYPES.TEXT, FILE_TYPES.AUDIO]
  const names = ['برگهٔ تمرین.pdf', 'عکس تخته.jpg', 'اشتباه.txt', 'صدای درس.mp3']
  const files = names.map((Name, at) => ({ Name, Uri: `/documents/${at}`, Length: 4, ExtensionType: kindsOfFiles[at] }))
  for (const { Uri } of files) await keepFile(page, Uri, 'text')
  await (await storesOf(page)).evaluate(({ Attachment }, records) => Attachment.InsertClientAttachment(records), files)

  const screen = syncScreen(page)
  await context.setOffline(true)
  await screen.open()
  await screen.files.click()
  await picture('sync-files')
  await screen.removeFile('اشتباه.txt').click()
  await expect(page.getByText('اشتباه.txt')).toBeHidden()
  await context.setOffline(false)
  service.misbehave({ path: 'GetFile.aspx', message: 'نه', after: 1, times: 1 })
  await screen.sendFiles.click()
  await expect(page.getByText(fa.sync_sent_successfully)).toHaveCount(2)
  await expect(page.getByText(fa.sync_sent_with_failure)).toHaveCount(1)
  await picture('sync-files-sent')
  expect(service.requests('GetFile.aspx')).toHaveLength(3)

  service.misbehave({ path: 'GetFile.aspx', drop: true })
  await screen.sendFiles.click()
  await expect(page.getByText(fa.global_NoInternet)).toBeVisible()
  await picture('sync-files-cut')
  service.behave()
  service.forgetRequests()
  await screen.sendFiles.click()
  await expect(page.getByText(fa.sync_sent_successfully)).toHaveCount(1)
  await expect(page.getByText(fa.global_NoInternet)).toBeHidden()
  expect(service.requests('GetFile.aspx')).toHaveLength(1)
  await screen.sendFiles.click()
  await expect(page.getByText(fa.attachment_noData)).toBeVisible()
  await expect(screen.sendFiles).toBeHidden()
})

async function writeHomework(page: Page, Title: string) {
  const file = { Name: Title, Uri: `/documents/${Title}`, Length: 4, ExtensionType: 6 }
  await keepFile(page, file.Uri, 'text')
  const fields = { Title, FK_SchoolID: schoolID, FK_SemesterID: semesterID }
  await (
    await storesOf(page)
  ).evaluate(({ Assignment }, { fields, file }) => Assignment.saveAssignment(fields, { newFiles: [file] }), {
    fields,
    file,
  })
}

/** Leaves the list of what is sent while a film is on its way. What this gives back lets it arrive. */
async function sendFilm(page: Page, service: Standin) {
  await writeHomework(page, 'فیلم')
  const end = service.hold({ path: 'GetFile.aspx', times: 1 })
  await syncScreen(page).open()
  await expect.poll(() => service.requests('GetFile.aspx').length).toBe(1)
  await syncScreen(page).back.click()
  return end
}

test('what needs no file passes a film under way, also when it fails at first; its homework follows it', async ({
  page,
  service,
  context,
}) => {
  const before = service.rows('Attendance').length
  await signInToHome(page)
  const end = await sendFilm(page, service)
  const screen = syncScreen(page)
  await attendance(page).open('هفتم الف')
  await attendance(page).absent.first().click()
  await classBook(page).back.click()
  await writeNotes(page, service, ['یادداشت'])
  service.misbehave({ path: 'PostNotes', status: 500, times: 1 })
  await screen.open()
  await expect.poll(() => service.requests('PostNotes').length).toBe(1)
  await context.setOffline(true)
  await context.setOffline(false)
  await expect.poll(() => service.requests('PostNotes').length).toBe(2)
  end()
  await screen.isSent()
  expect(service.rows('Attendance')).toHaveLength(before + 1)
  expect(service.requests().flatMap(({ path }) => path.match(/Post\w+|GetFile/) ?? [])).toEqual([
    'GetFile',
    'PostAttendances',
    'PostNotes',
    'PostNotes',
    'PostAssignments',
    'PostAssignmentAttachments',
  ])
  await screen.back.click()
  await expect(home(page).unsent).toBeHidden()
})

test('homework that is written while a film is on its way leaves with its own file', async ({ page, service }) => {
  const withFiles = () => {
    const links = service.rows('AssignmentAttachment').map(({ FK_AssignmentID }) => FK_AssignmentID)
    const own = service.rows('Assignment').filter(({ Title }) => ['فیلم', 'تمرین', 'نقشه'].includes(String(Title)))
    return own.map(({ Title, AssignmentID }) => `${String(Title)} ${links.filter((id) => id === AssignmentID).length}`)
  }
  await signInToHome(page)
  const end = await sendFilm(page, service)
  await writeHomework(page, 'تمرین')
  const screen = syncScreen(page)
  await screen.open()
  await screen.back.click()
  await writeHomework(page, 'نقشه')
  end()
  await expect.poll(withFiles).toEqual(['فیلم 1', 'تمرین 1', 'نقشه 1'])
  await expect(home(page).unsent).toBeHidden()
  expect(service.requests('GetFile.aspx')).toHaveLength(3)
})

test('older records come from the day that the teacher chooses', async ({ page, service, picture }) => {
  const [student] = service.rows('Student', { StudentID: studentOf(service) })
  const long = '2026-08-01 08:00:00'
  const values = {
    FK_SemesterID: semesterID,
    FK_StudentID: student?.StudentID ?? 0,
    Title: 'کمک به کتابخانه',
    Type: 0,
    Score: 2,
  }
  service.insert('Disciplinary', { ...values, Date: long, CreateDate: long, UpdateDate: long })
  await signInToHome(page)
  const tab = discipline(page)
  await tab.open(String(service.rows('Class', { FK_SemesterID: semesterID })[0]?.Name))
  await tab.student(`${String(student?.FirstName)} ${String(student?.LastName)}`).click()
  await expect(page.getByText('کمک به کتابخانه')).toBeHidden()

  await page.getByRole('button', { name: new RegExp(`^${fa.homework_HomeWork_date_from}`) }).click()
  await picture('SyncWithDateLightBox')
  service.misbehave({ path: 'GetDisciplinariesBySemesterID', message: refusal, times: 1 })
  await box(page).button(fa.global_sync).click()
  await expect(page.getByText(fa.global_getErrorData)).toBeVisible()
  await box(page).button(fa.global_sync).click()
  await expect(page.getByText(fa.global_getSuccessData)).toBeVisible()
  await expect(page.getByText('کمک به کتابخانه')).toBeVisible()
})
