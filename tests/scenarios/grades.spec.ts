import type { Locator, Page } from '@playwright/test'

import type { Standin } from '../../standin/server'
import { fa } from '../../texts/fa'
import { attendance } from '../pages/attendance'
import { box } from '../pages/box'
import { classBook } from '../pages/classBook'
import { examList } from '../pages/exams'
import { examSheet } from '../pages/examSheet'
import { grades, studentGrades } from '../pages/grades'
import { home } from '../pages/home'
import { onView } from '../pages/onView'
import { syncBox, syncScreen } from '../pages/sync'
import { overlap } from '../support/overlap'
import { expect, test } from '../support/scenario'
import { signInToHome } from '../support/signIn'
import { storesOf } from '../support/stores'

const [first, second] = ['هفتم الف', 'هفتم ب']
const oral = { type: 'پرسش شفاهی', course: 'ریاضی' }

/** A teacher at home, in a school without a single grade. */
async function signInWithoutGrades(page: Page, service: Standin) {
  for (const { GradeID } of service.rows('Grade')) service.remove('Grade', Number(GradeID))
  await signInToHome(page)
  const isHere = async () => (await storesOf(page)).evaluate(({ Class }) => (Class.getClassList(101) ?? []).length)
  await expect.poll(isHere).toBeGreaterThan(0)
}

async function openClass(page: Page, name: string, kind = oral) {
  const tab = grades(page)
  await tab.open(name)
  await tab.choose(kind)
  return tab
}

const valuesOf = (fields: Locator, count: number) =>
  Promise.all(Array.from({ length: count }, (_, at) => fields.nth(at).inputValue()))
const namesOf = (fields: Locator) =>
  fields.evaluateAll((all) => all.map((field) => field.getAttribute('aria-label') ?? ''))
const unsentScores = async (page: Page) =>
  (await storesOf(page)).evaluate(({ Grade }) => Grade.GetNotSynced().map(({ Score }) => Score))

test('grades typed one after the other are stored together or not at all, and never get lost', async ({
  page,
  service,
  picture,
}) => {
  await signInWithoutGrades(page, service)
  const tab = await openClass(page, first)
  await picture('grades')
  await tab.maximum.click()
  for (const text of ['20', '18', '25', '۱۲']) {
    await page.keyboard.insertText(text)
    await page.keyboard.press('Enter')
  }
  await expect(tab.fields.nth(3)).toBeFocused()
  await tab.save.click()
  await expect(page.getByRole('alert').getByText(fa.grade_maxScoreWarning)).toBeVisible()
  await expect(tab.fields.nth(1)).toBeFocused()
  await picture('grades-wrong')
  expect(await unsentScores(page)).toEqual([])

  // The browser is closed and opened again.
  await page.reload()
  await tab.open()
  await expect.poll(() => valuesOf(tab.fields, 4)).toEqual(['18', '25', '12', ''])
  await tab.fields.nth(1).click()
  await page.keyboard.type('15') // A press selects what stands in the field: typing replaces it.
  await tab.fields.nth(3).fill('0')
  await tab.save.click()
  await expect(page.getByText(fa.global_insertSuccessfully)).toBeVisible()
  expect(await unsentScores(page)).toEqual([18, 15, 12, 0])
  expect(await valuesOf(tab.fields, 4)).toEqual(['', '', '', ''])
  const [student = ''] = (await namesOf(tab.fields)).map((name) => name.replace(`${fa.global_score} `, ''))
  await expect(tab.student(student)).toContainText(`18${fa.grade_last_grade}`)
  await picture('grades-saved')

  await tab.oneByOne.click()
  await expect(page.getByRole('alert').getByText(fa.grade_fillMaxScore)).toBeVisible()
  await tab.maximum.fill('10')
  await tab.oneByOne.click()
  await expect(examSheet(page).whole).toBeVisible()
  await page.goBack()
  await tab.line.click()
  await tab.newExam.click()
  await expect(examList(page).search).toBeVisible()
  await page.goBack()

  // 8 of 10 is 16 of 20.
  await tab.fields.nth(0).fill('8')
  await tab.fields.nth(1).fill('7.5')
  await classBook(page).search('کسی با این نام نیست')
  await expect(page.getByText(fa.student_noData)).toBeVisible()
  await classBook(page).back.click()
  await picture('grades-question')
  await box(page).button(fa.global_back).last().click()
  await tab.search.fill('')
  await expect.poll(() => valuesOf(tab.fields, 2)).toEqual(['8', '7.5'])
  await tab.search.fill(student) // Whom the search hides is stored too.
  await classBook(page).back.click()
  await box(page).button(fa.global_yes).click()
  await tab.student(student).click()
  const list = studentGrades(page)
  await expect(list.average).toContainText('17')
  await expect(list.marks.nth(0)).toHaveAccessibleName(fa.spoken_belowAverage)
  await expect(list.marks.nth(1)).toHaveAccessibleName(fa.spoken_aboveAverage)
  await picture('student-grades')

  // A look at another course leaves the class on its own.
  await list.course(oral.course).click()
  await box(page).button('علوم تجربی').click()
  await expect(page.getByText(fa.grade_noGradeExist)).toBeVisible()
  await expect(page.getByRole('heading', { name: oral.type })).toBeVisible()
  await picture('student-grades-none')
  await list.back.last().click()
  await expect(tab.course).toHaveAccessibleName(new RegExp(oral.course))
  await classBook(page).back.click()
  const sync = syncScreen(page)
  await sync.open()
  await sync.isSent()
  expect(
    service.rows('Grade', { IsDeleted: false }).map(({ Score, MaxScore }) => `${String(Score)}/${String(MaxScore)}`),
  ).toEqual(['18/20', '15/20', '12/20', '0/20', '8/10', '7.5/10'])
})

test('the list is always that of the chosen class, and typed grades stay with theirs', async ({
  page,
  context,
  service,
}) => {
  await signInWithoutGrades(page, service)
  const tab = await openClass(page, first)
  const ofFirst = await namesOf(tab.fields)
  expect(ofFirst.length).toBeGreaterThan(3)

  // The next lesson goes on with the same kind and course, and with the whole class.
  await classBook(page).search('کسی با این نام نیست')
  await classBook(page).back.click()
  await tab.open()
  await expect(tab.fields.first()).toHaveAccessibleName(ofFirst[0] ?? '')

  await classBook(page).tab(fa.attendance_label).click()
  await classBook(page).class.click()
  await box(page).button(second).click()
  await classBook(page).tab(fa.global_score).click()
  await expect(tab.class).toHaveAccessibleName(new RegExp(second))
  await expect(tab.fields.first()).toBeVisible()
  const ofSecond = await namesOf(tab.fields)
  expect(ofSecond.length).toBeGreaterThan(3)
  expect(ofSecond.filter((name) => ofFirst.includes(name))).toEqual([])
  for (const next of [first, second]) {
    await tab.fields.first().hover()
    await page.mouse.wheel(0, 2000)
    await expect(tab.fields.first()).not.toBeInViewport()
    await tab.choose({ class: next })
    await expect(tab.fields.first()).toBeInViewport()
  }

  // While a grade stands typed, the connection comes back and brings a student's new name.
  await tab.fields.first().fill('14')
  for (const { StudentID, FirstName, LastName } of service.rows('Student')) {
    const isFirst = ofSecond[0] === `${fa.global_score} ${String(FirstName)} ${String(LastName)}`
    if (isFirst) service.change('Student', Number(StudentID), { LastName: 'آبی‌پور' })
  }
  await context.setOffline(true)
  await context.setOffline(false)
  await expect(tab.fields.first()).toHaveAccessibleName(/آبی‌پور$/)
  await expect(tab.fields.first()).toHaveValue('14')

  // The application is closed; at home the teacher then turns to another class.
  await page.reload()
  await onView(page).button(second).click()
  await box(page).button(first).click()
  await tab.open()
  await expect(box(page).dialog).toContainText(`${second}: `)
  await box(page).button(fa.global_back).last().click()
  await expect(tab.class).toHaveAccessibleName(new RegExp(second))
  await expect(tab.fields.first()).toHaveValue('14')
  await classBook(page).back.click()
  await box(page).button(fa.global_delete).click()
  await expect(tab.fields.first()).toHaveValue('')
})

test('kept grades of one school never touch the other', async ({ page, context, service, picture }) => {
  await signInWithoutGrades(page, service)
  const tab = await openClass(page, first)
  const lesson = classBook(page)
  await tab.maximum.fill('20')
  await tab.fields.first().fill('14')
  await lesson.date.click()
  await box(page).button(fa.calendar_last_month).click()
  await box(page).button(/^25 /).click()
  await expect(lesson.date).toHaveText(/^25 /)
  await expect(tab.fields.first()).toHaveValue('14')

  // The application is closed; at home the teacher turns to the other school, and to none of its classes yet.
  await page.reload()
  await home(page)
    .current(/^دبیرستان/)
    .click()
  await box(page).button('کلاس‌های مریم').click()
  await tab.open()
  await box(page).button(fa.global_back).last().click()
  await expect(tab.fields.first()).toHaveValue('14')
  await expect(tab.class).toHaveAccessibleName(new RegExp(first))
  await expect(lesson.date).toHaveText(/^25 /)
  await picture('grades-kept')
  await context.setOffline(true)
  await context.setOffline(false)
  await tab.save.click()
  await expect(page.getByText(fa.global_insertSuccessfully)).toBeVisible()

  await expect(lesson.date).not.toHaveText(/^25 /)
  await picture('grades-kept-stored')
  await onView(page).button('تقویتی هفتم').click()
  await lesson.tab(fa.attendance_label).click()
  await attendance(page).absent.first().click()
  const written = await (
    await storesOf(page)
  ).evaluate(({ Grade, Attendance, Students }) => [
    ...Grade.GetNotSynced().map((row) => [
      row.FK_SchoolID,
      row.FK_SemesterID,
      Students.GetByStudentID(row.FK_StudentID)?.FK_SchoolID,
    ]),
    ...Attendance.GetNotSynced().map((row) => [
      row.SchoolId,
      row.FK_SemesterID,
      Students.GetByStudentID(row.FK_StudentID)?.FK_SchoolID,
    ]),
  ])
  expect(written).toEqual([
    [101, 1101, 101],
    [102, 1102, 102],
  ])
})

test('grades kept over a new semester go to their own, and the next marks to the new one', async ({
  page,
  service,
}) => {
  await signInWithoutGrades(page, service)
  const tab = await openClass(page, first)
  await tab.maximum.fill('20')
  await tab.fields.first().fill('14')
  const next = service.startSemester(101)
  await page.reload()
  await page.getByRole('alertdialog').getByRole('button', { name: fa.school_change_term }).click()
  await syncBox(page).done.click()

  await tab.open()
  await box(page).button(fa.global_back).last().click()
  await expect(tab.fields.first()).toHaveValue('14')
  await tab.save.click()
  await onView(page).button(first).click()
  await classBook(page).tab(fa.attendance_label).click()
  await attendance(page).absent.first().click()
  const semesters = await (
    await storesOf(page)
  ).evaluate(({ Grade, Attendance, SchoolBell }) => [
    ...Grade.GetNotSynced().map((row) => row.FK_SemesterID),
    ...Attendance.GetNotSynced().flatMap((row) => [
      row.FK_SemesterID,
      SchoolBell.GetSchoolBellBySchoolID(101, row.FK_SemesterID, row.Date ?? '')?.some(
        (bell) => bell.SchoolBellID === row.BellId,
      ),
    ]),
  ])
  expect(semesters).toEqual([1101, next, true])
})

test('levels are chosen, taken back, and stored at once with a few words; a correction keeps the rest', async ({
  page,
  service,
  picture,
}) => {
  await signInWithoutGrades(page, service)
  const tab = await openClass(page, first, { type: 'ارزشیابی توصیفی', course: 'ریاضی' })
  const good = tab.level(fa.grade_qualitative_good).first()
  await good.click()
  await good.click()
  await tab.save.click()
  await expect(page.getByText(fa.grade_noGradeChanged)).toBeVisible()
  await picture('grades-levels')

  await page.getByRole('switch').click()
  await good.click()
  const { dialog, button } = box(page)
  await dialog.getByRole('textbox').fill('پیشرفت خوبی دارد')
  await picture('grades-level-box')
  await button(fa.grade_submit).click()
  await dialog.waitFor({ state: 'hidden' })
  await expect(good).not.toBeChecked()

  const name = ((await good.getAttribute('aria-label')) ?? '').replace(`${fa.grade_qualitative_good} `, '')
  await tab.student(name).click()
  await picture('student-levels')
  await studentGrades(page).edit.click()
  const message = page.getByRole('alert')
  await expect.poll(() => overlap(message, button(fa.grade_submit))).toBe(false)
  await expect(message).toBeVisible()
  await picture('edit-level')
  await dialog.getByRole('radio', { name: fa.grade_qualitative_best }).click()
  await button(fa.grade_submit).click()
  await expect(studentGrades(page).edit).toHaveAccessibleName(new RegExp(fa.grade_qualitative_best))
  const stored = await (await storesOf(page)).evaluate(({ Grade }) => Grade.GetNotSynced())
  expect(stored).toMatchObject([{ Score: 18, MaxScore: 20, ScoreInputType: 0, Description: 'پیشرفت خوبی دارد' }])

  // What was half done and left stays left, after a question where words were rewritten.
  const [best, weak] = [fa.grade_qualitative_best, fa.grade_qualitative_weak].map((name) =>
    dialog.getByRole('radio', { name }),
  )
  await studentGrades(page).edit.click()
  await weak?.click()
  await button(fa.global_back).click()
  await studentGrades(page).edit.click()
  await expect(best ?? dialog).toBeChecked()
  await dialog.getByRole('textbox').fill('نه')
  await page.goBack()
  await expect(box(page).text(fa.editor_giveUp)).toBeVisible()
  await button(fa.global_yes).click()
  await studentGrades(page).edit.click()
  await expect(dialog.getByRole('textbox')).toHaveValue('پیشرفت خوبی دارد')
  await weak?.click()
  await button(fa.global_cancel).click()

  await studentGrades(page).remove.click()
  await button(fa.global_yes).click()
  await expect(page.getByText(fa.grade_noGradeExist)).toBeVisible()
})
