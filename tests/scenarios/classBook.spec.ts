import type { Page } from '@playwright/test'

import { phones } from '../../playwright.config'
import { schools } from '../../standin/world/accounts'
import { fa } from '../../texts/fa'
import { attendance } from '../pages/attendance'
import { classBook } from '../pages/classBook'
import { box } from '../pages/box'
import { grades } from '../pages/grades'
import { home } from '../pages/home'
import { onView } from '../pages/onView'
import { expect, test } from '../support/scenario'
import { signInToHome } from '../support/signIn'

const { schoolID, semesterID } = schools.ordinary
const [first, second] = ['هفتم الف', 'نهم الف']
const secondBell = 'زنگ دوم'

test('the running bell is chosen; class, day and bell stay in reach, and a picked bell stays in another class or tab until the class book is left', async ({
  page,
  service,
  context,
  picture,
}) => {
  const [running] = service.rows('SchoolBell', { SemesterId: semesterID, Name: 'زنگ سوم' })
  service.change('SchoolBell', Number(running?.SchoolBellID), { StartTime: '0:00', EndTime: '23:59:59' })
  await signInToHome(page)
  const lesson = classBook(page)
  await lesson.open(fa.attendance_label)
  await picture('Process-class')
  await onView(page).button(first).click()
  await expect(lesson.bell).toHaveAccessibleName(/زنگ سوم/)
  const today = await lesson.date.innerText()

  // After the last student stands what comes next.
  await attendance(page).absent.first().hover()
  await expect(async () => {
    await page.mouse.wheel(0, 1000)
    await expect(attendance(page).endHint).toBeInViewport({ timeout: 500 })
  }).toPass()
  await picture('Process-end-of-class')
  await lesson.bell.click()
  await picture('Process-bells')
  await box(page).button(new RegExp(secondBell)).click()
  await expect(lesson.bell).toHaveAccessibleName(new RegExp(secondBell))
  await picture('Process-scrolled')
  await lesson.class.click()
  await box(page).button(second).click()
  await expect(box(page).button(second)).toBeHidden()
  await expect(lesson.class).toHaveAccessibleName(new RegExp(second))
  await expect(lesson.bell).toHaveAccessibleName(new RegExp(secondBell))
  await lesson.tab(fa.note_text).click()
  await lesson.tab(fa.attendance_label).click()
  await expect(lesson.bell).toHaveAccessibleName(new RegExp(secondBell))

  // The device holds no records of three months ago: without a connection it says so, and the day opens all the same.
  await context.setOffline(true)
  await lesson.date.click()
  await picture('dialog_calendar')
  for (let month = 0; month < 4; month += 1) await box(page).button(fa.calendar_last_month).click()
  await box(page).button(/^10 /).click()
  await expect(page.getByText(fa.records_incomplete)).toBeVisible()
  await expect(lesson.date).toHaveText(/^10 /)
  await context.setOffline(false)
  await expect(async () => {
    await lesson.date.click({ timeout: 1000 })
    await box(page).button(fa.calendar_last_month).click({ timeout: 1000 })
    await box(page).button(/^10 /).click({ timeout: 1000 })
    await expect(page.getByText(fa.global_getSuccessData)).toBeVisible()
  }).toPass()

  // The next lesson is today's again.
  await lesson.back.click()
  await attendance(page).open()
  await expect(lesson.date).toHaveText(today)
  await expect(lesson.bell).toHaveAccessibleName(/زنگ سوم/)
})

test('the school hears of the end of each lesson once, whichever is on view by then; a token that has run out is replaced', async ({
  page,
  service,
  picture,
}) => {
  await signInToHome(page)
  await expect.poll(() => service.requests('GetToken').length).toBe(1) // Without a token a press only fetches one.
  await attendance(page).open(first)
  const path = `AddOrUpdate/${schoolID}/${semesterID}`
  const confirmed = () => service.rows('ConfirmedAttendance', { FK_SemesterID: semesterID })

  service.misbehave({ path, status: 500, times: 1 })
  await attendance(page).end.click()
  await expect(page.getByText(fa.global_Error_Fa)).toBeVisible()
  await expect(attendance(page).endHint).toBeHidden()
  await picture('Process-end-failed')

  service.misbehave({ path, status: 401, times: 1 })
  const [posts, tokens] = [service.requests(path).length, service.requests('GetToken').length]
  await attendance(page).end.click()
  await expect.poll(() => service.requests(path).length).toBe(posts + 1)
  await expect.poll(() => service.requests('GetToken').length).toBe(tokens + 1)

  const answer = service.hold({ path, times: 1 })
  await attendance(page).end.click()
  await attendance(page).end.click({ force: true })
  await classBook(page).class.click()
  await box(page).button(second).click()
  await expect(attendance(page).end).toBeEnabled()
  answer()
  await expect(page.getByRole('alert')).toHaveText(new RegExp(`^${first}، .+: پایان حضور و غیاب ثبت شد.`))
  await picture('Process-other-class-ended')
  await attendance(page).end.click()
  await expect(page.getByRole('alert')).toHaveText(/^پایان حضور و غیاب ثبت شد./)
  expect(confirmed().map(({ FK_ClassID }) => FK_ClassID)).toEqual([201, 204])

  const refuse = service.hold({ path, status: 500, times: 1 })
  await attendance(page).end.click()
  await classBook(page).class.click()
  await box(page).button(first).click()
  await expect(attendance(page).end).toBeEnabled()
  refuse()
  await expect(page.getByRole('alertdialog')).toContainText(`${second}، `)
})

test('no lesson is left with typed grades unasked, and what the next class lacks is chosen anew', async ({
  page,
  picture,
}) => {
  await signInToHome(page)
  await attendance(page).open(first)
  const lesson = classBook(page)
  const tab = grades(page)
  await lesson.tab(fa.global_score).click()
  await tab.choose({ type: 'فعالیت کلاسی', course: 'ریاضی' })
  await tab.fields.first().fill('17')

  await lesson.back.click()
  await picture('grades-left')
  await box(page).button(fa.global_back).last().click()
  await expect(tab.fields.first()).toHaveValue('17')

  // The browser is closed; the next lesson is opened for its attendance.
  await page.reload()
  await attendance(page).open()
  await lesson.back.click()
  await box(page).button(fa.global_back).last().click()
  await expect(tab.fields.first()).toHaveValue('17')
  await lesson.back.click()
  await box(page).button(fa.global_delete).click()
  await lesson.back.click()

  // At home the teacher turns to the other school.
  await home(page)
    .current(/^دبیرستان/)
    .click()
  await box(page).button('کلاس‌های مریم').click()
  await attendance(page).open('تقویتی هفتم')
  await lesson.tab(fa.global_score).click()
  await expect(page.getByText(fa.grade_fillExamTypeAndCourse)).toBeVisible()
  await expect(page.getByRole('button', { name: `${fa.grade_type}: ${fa.examTypeChoose}` })).toBeVisible()
  await picture('grades-other-school')
})

test('a small phone shows the class, not what stands around it, and leaves room for a search', async ({
  page,
  picture,
}) => {
  await signInToHome(page)
  const lesson = classBook(page)
  await attendance(page).open(first)
  const starting = (word: string) => page.getByRole('button', { name: new RegExp(`^${word} `) })
  const tabs = [
    { title: fa.attendance_label, rows: attendance(page).absent, least: 6 },
    { title: fa.disciplinary, rows: starting(fa.positive), least: 6 },
    { title: fa.note_text, rows: starting(fa.note_text), least: 6 },
    { title: fa.global_score, rows: grades(page).fields, least: 5 },
  ]
  const screen = page.viewportSize() ?? phones.small
  for (const { title, rows, least } of tabs) {
    await lesson.tab(title).click()
    if (title === fa.global_score) await grades(page).choose({ type: 'پرسش شفاهی', course: 'ریاضی' })
    await expect(rows.nth(least - 1)).toBeInViewport({ ratio: 0.99 })

    await lesson.search('')
    await page.setViewportSize({ ...screen, height: screen.height - 260 }) // As much as a keyboard takes.
    await expect(rows.nth(2)).toBeInViewport({ ratio: 0.99 })
    await picture(`Process-search-${title}`)
    await page.setViewportSize(screen)
    await lesson.endSearch.click()
    await expect(lesson.class).toBeVisible()
  }

  // A low window alone takes nothing away.
  await page.setViewportSize({ ...screen, height: screen.height - 260 })
  await grades(page).fields.first().click()
  await expect(lesson.class).toBeHidden()
  await grades(page).fields.first().blur()
  await expect(lesson.class).toBeVisible()
  await expect(lesson.tab(fa.global_score)).toBeVisible()
})

test('the help of a tab stays away once the teacher has said so', async ({ page }) => {
  await signInToHome(page)
  const lesson = classBook(page)
  await attendance(page).open(first)
  await lesson.help.click()
  await box(page).button(fa.guide_hide).click()
  await expect(lesson.help).toBeHidden()
  await lesson.tab(fa.global_score).click()
  await expect(lesson.help).toBeVisible()
  await lesson.tab(fa.attendance_label).click()
  await expect(lesson.help).toBeHidden()
})

/** The names on view that don't have the room they need. */
const cutNames = (page: Page, names: readonly string[]) =>
  page.evaluate((known) => {
    const texts = [...document.querySelectorAll<HTMLElement>('[role="button"] [dir="auto"]')].filter(
      (text) => known.includes(text.innerText) && text.checkVisibility(),
    )
    return texts.length === 0
      ? ['none']
      : texts
          .filter((text) => text.scrollWidth > text.clientWidth || text.scrollHeight > text.clientHeight + 4)
          .map((text) => text.innerText)
  }, names)

test('when the window gets very narrow, students and the course keep their names, and the way back stays inside', async ({
  page,
  service,
  picture,
}) => {
  const [course, type] = ['علوم تجربی', 'پرسش شفاهی']
  const names = [...service.rows('Student').map(({ LastName }) => String(LastName)), `${type}، ${course}`]
  await signInToHome(page)
  const lesson = classBook(page)
  const look = async (tab: string, name = tab) => {
    await lesson.tab(tab).click()
    await expect.poll(() => cutNames(page, names), name).toEqual([])
    await expect(lesson.back).toBeInViewport({ ratio: 1 })
    await picture(`narrow-${name}`)
  }
  await grades(page).open(first)
  await grades(page).choose({ course, type: 'ارزشیابی توصیفی' })
  await page.setViewportSize({ width: 280, height: 640 })
  await look(fa.global_score, 'levels')
  await grades(page).choose({ type })
  for (const tab of [fa.global_score, fa.attendance_label, fa.disciplinary, fa.note_text]) await look(tab)
})
