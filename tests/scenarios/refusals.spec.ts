/*
 * Plays through what becomes of entries that the service refuses, or that wait for a school where
 * the teacher no longer teaches. The tests write through the page objects and then act on the
 * service directly, changing its rows or telling it to refuse certain requests. A refusal is set
 * before the sending that is to meet it, and a changed row is followed by a fetch, so that the
 * application learns of it. The checks compare what the screen shows with the rows that the
 * service holds in the end.
 */
import { schools, teachers } from '../../standin/world/accounts'
import { fa } from '../../texts/fa'
import { attendance } from '../pages/attendance'
import { box } from '../pages/box'
import { examList } from '../pages/exams'
import { home } from '../pages/home'
import { onView } from '../pages/onView'
import { fetchAll, synchronise, syncScreen } from '../pages/sync'
import { planExam } from '../support/exams'
import { writeNotes } from '../support/notes'
import { expect, test } from '../support/scenario'
import { count, first, markOthersAbsent, openSheet, second, signInToClass, turnTo } from '../support/sheets'
import { signInToHome } from '../support/signIn'

// What the service doesn't take can be corrected or given up.

const exam = 'امتحان امروز'

test('a refused grade can be corrected, though the exam has been sent; a student who brings a grade closes no sheet', async ({
  page,
  service,
}) => {
  // Looks the exam up at each call, because the service has no row for it until the page has sent
  // it, and the grades differ between the two checks.
  const grades = () => service.rows('Grade', { FK_ExamID: service.rows('Exam', { Name: exam })[0]?.ExamID })
  await signInToClass(page, service)
  await planExam(page, { name: exam, classes: [first, second] })
  const sheet = await openSheet(page, exam)
  // Goes to whichever field has the focus once the sheet is open, so nothing may be clicked in
  // between.
  await page.keyboard.type('13')
  await markOthersAbsent(page)
  await sheet.submit.click()
  await sheet.finish.click()
  await sheet.back.last().click()
  // The comma is part of the pattern: it ends the number, so a score of 13.5 would not match.
  service.misbehave({ path: 'PostGrades', body: '"Score":13,', message: 'نمره پذیرفته نشد.' })
  const sync = syncScreen(page)
  await sync.open()
  await sync.isSent()
  await sync.back.click()
  // The exam and the zeros of the absent have arrived; the refused 13 is the one that is missing.
  expect([service.rows('Exam', { Name: exam }).length, grades().length]).toEqual([1, count - 1])

  await openSheet(page, exam)
  await page.keyboard.type('14')
  await sheet.submit.click()
  await sheet.finish.click()
  await synchronise(page)
  const sent = grades()
  // Without a comparator sort goes by text, which still puts 0 before 14. The four zeros are the
  // absent students, the 14 is the corrected grade.
  expect(sent.map(({ Score }) => Score).sort()).toEqual([0, 0, 0, 0, 14])
  await openSheet(page, exam)
  await expect(sheet.result('14')).toBeVisible()
  await expect(sheet.finish).toBeHidden()
  await sheet.back.last().click()
  await sheet.back.last().click()

  // The 14 occurs once, so the score is enough to find its student.
  const moved = Number(sent.find(({ Score }) => Score === 14)?.FK_StudentID)
  await turnTo(page, second)
  await openSheet(page, exam)
  // Passes over the first student of the second class, who stays without a grade. The sheet is
  // then left without being submitted, so it is still open when the moved student joins.
  await sheet.next.click()
  await page.keyboard.type('11')
  await sheet.back.last().click()
  await sheet.back.last().click()
  service.change('Student', moved, { ClassIDs: [202] })
  await fetchAll(page)
  await examList(page).open()
  await examList(page).search.fill(exam)
  await expect(page.getByText(fa.examPreview_enabled, { exact: true })).toBeVisible()
  await examList(page).grades(exam).click()
  const seen: string[] = []
  // Reads one field more than a class had, since the moved student has joined: with a count of 5,
  // at runs from 0 to 5. The first field is already on screen, hence no step before it.
  for (let at = 0; at <= count; at += 1) {
    if (at > 0) await sheet.next.click()
    // A sheet closed by the grade that was brought along would fail here, as its fields could no
    // longer be edited.
    await expect(sheet.whole).toBeEditable()
    seen.push(await sheet.whole.inputValue())
  }
  // Empty fields drop out. What remains is the 11 written in this class and the 14 that came with
  // the student.
  expect(seen.filter(Boolean).sort()).toEqual(['11', '14'])
})

test('what waits for a school that the teacher has left can be discarded', async ({ page, service, picture }) => {
  await signInToHome(page)
  await writeNotes(page, service, ['برای مدرسهٔ پیشین'])
  // The note is already written at this point, so losing every teaching in the school leaves it
  // waiting with nowhere to go.
  for (const { TeachingID } of service.rows('Teaching', {
    UserID: teachers.maryam.userID,
    FK_SchoolID: schools.ordinary.schoolID,
  })) {
    service.remove('Teaching', Number(TeachingID))
  }
  await fetchAll(page)
  const sync = syncScreen(page)
  await sync.open()
  // The 1 in brackets counts the single note that waits.
  await expect(page.getByText(`${fa.sync_leftSchool} دبیرستان سپیدار (1)`)).toBeVisible()
  await picture('sync-left-school')
  await onView(page).button(fa.sync_discardLeft).click()
  await picture('sync-left-school-question')
  await expect(box(page).text(fa.sync_askDiscardLeft)).toBeVisible()
  await box(page).button(fa.global_yes).click()
  await expect(page.getByText(fa.sync_leftSchool)).toBeHidden()
  await sync.back.click()
  await expect(home(page).unsent).toBeHidden()
})

test('what the service never takes can be discarded: a colleague’s absence stays, an own one goes', async ({
  page,
  service,
  picture,
}) => {
  // Starts from no attendance at all, so that the row found after synchronising is the one entered
  // below.
  for (const { AttendanceID } of service.rows('Attendance')) service.remove('Attendance', Number(AttendanceID))
  await signInToHome(page)
  const lesson = attendance(page)
  const sync = syncScreen(page)
  await lesson.open(first)
  await lesson.absent.nth(1).click()
  await synchronise(page)
  const [absence] = service.rows('Attendance', { IsDeleted: false })
  // Turns the absence that was just sent into one written by a colleague. The fetch afterwards
  // brings this to the application.
  service.change('Attendance', Number(absence?.AttendanceID), {
    FK_CreatorUserID: teachers.sara.userID,
    IsOnlyCreators: true,
  })
  await fetchAll(page)

  await lesson.open()
  const [own, theirs] = [lesson.absent.first(), lesson.absent.nth(1)]
  // Two opposite changes: the first click enters a new absence, the second takes back the one that
  // now belongs to the colleague.
  await own.click()
  await theirs.click()
  await expect(theirs).not.toBeChecked()
  // Both changes are refused, which is why two entries can be discarded below.
  service.misbehave({ path: 'PostAttendances', body: '"Type":0', message: 'این دانش‌آموز به مدرسهٔ دیگری رفته است.' })
  await lesson.end.click()
  await onView(page).button(fa.sending_data).click()
  await expect(sync.discard).toHaveCount(2)
  await picture('sync-refused')
  for (const question of [fa.sync_askDiscardRefused, fa.sync_askDiscardNew]) {
    // The locator is resolved anew in each round. Once the first entry is discarded, first() means
    // the one that is left, and its question is a different one.
    await sync.discard.first().click()
    await expect(box(page).text(question)).toBeVisible()
    await picture('sync-refused-question')
    await box(page).button(fa.global_yes).click()
  }
  await expect(sync.discard).toBeHidden()
  // Discarding returns each student to what the service knows: the colleague's absence is back,
  // the own one is gone.
  await expect(theirs).toBeChecked()
  await expect(own).not.toBeChecked()
  await onView(page).button(fa.global_back).click()
  await expect(home(page).unsent).toBeHidden()
  expect(service.rows('Attendance', { IsDeleted: false })).toHaveLength(1)
})
