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
const [firstBell, secondBell] = ['زنگ اول', 'زنگ دوم']

test('class, day and bell stay in reach; another class, day or tab begins with the first bell', async ({ page, context, picture }) => {
  await signInToHome(page)
  const lesson = classBook(page)
  await lesson.open(fa.attendance_label)
  await picture('Process-class')
  await onView(page).button(first).click()
  const today = await lesson.date.innerText()

  // After the last student stands what comes next.
  await attendance(page).absent.first().hover()
  await expect(async () => {
    await page.mouse.wheel(0, 1000)
    await expect(attendance(page).endHint).toBeInViewport({ timeout: 500 })
  }).toPass()
  await picture('Process-end-of-class')
  await lesson.pinned.bell.click()
  await picture('Process-bells')
  await box(page).button(new RegExp(secondBell)).click()
  await expect(lesson.pinned.bell).toHaveAccessibleName(new RegExp(secondBell))
  await picture('Process-scrolled')
  await lesson.pinned.class.click()
  await box(page).button(second).click()
  await expect(box(page).button(second)).toBeHidden()
  await expect(onView(page).button(second)).toBeInViewport()
  await expect(onView(page).button(firstBell)).toBeInViewport()

  await onView(page).button(firstBell).click()
  await box(page).button(new RegExp(secondBell)).click()
  await lesson.tab(fa.note_text).click()
  await lesson.tab(fa.attendance_label).click()
  await expect(onView(page).button(firstBell)).toBeVisible()

  // The device holds no records of three months ago: they can only be fetched with a connection.
  await context.setOffline(true)
  await lesson.date.click()
  await picture('dialog_calendar')
  for (let month = 0; month < 4; month += 1) await box(page).button(fa.calendar_last_month).click()
  await box(page).button(/^10 /).click()
  await expect(page.getByText(fa.global_NoInternet)).toBeVisible()
  await context.setOffline(false)
  await expect(async () => {
    await box(page).button(/^10 /).click({ timeout: 1000 })
    await expect(page.getByText(fa.global_getSuccessData)).toBeVisible()
  }).toPass()
  await expect(lesson.date).not.toHaveText(today)

  // The next lesson is today's again.
  await lesson.back.click()
  await attendance(page).open()
  await expect(lesson.date).toHaveText(today)
})

test('the school hears of the end of a lesson once, and a token that has run out is replaced', async ({ page, service, picture }) => {
  await signInToHome(page)
  await attendance(page).open(first)
  const path = `AddOrUpdate/${schoolID}/${semesterID}`
  const confirmed = () => service.rows('ConfirmedAttendance', { FK_SemesterID: semesterID })

  service.misbehave({ path, status: 500, times: 1 })
  // Without a token the first press only fetches one.
  await expect(async () => {
    await attendance(page).end.click({ timeout: 1000 })
    await expect(page.getByText(fa.global_Error_Fa)).toBeVisible({ timeout: 1500 })
  }).toPass()
  await expect(attendance(page).endHint).toBeHidden()
  await picture('Process-end-failed')

  service.misbehave({ path, status: 401, times: 1 })
  const [posts, tokens] = [service.requests(path).length, service.requests('GetToken').length]
  await attendance(page).end.click()
  await expect.poll(() => service.requests(path).length).toBe(posts + 1)
  await expect.poll(() => service.requests('GetToken').length).toBe(tokens + 1)

  service.misbehave({ path, wait: 1000, times: 1 })
  await attendance(page).end.click()
  await attendance(page).end.click({ force: true })
  await expect(page.getByText('پایان حضور و غیاب ثبت شد.')).toBeVisible()
  expect(confirmed()).toHaveLength(1)
})

test('grades typed beside attendance wait for the next visit; a visit for grades asks about them', async ({ page }) => {
  await signInToHome(page)
  await attendance(page).open(first)
  const lesson = classBook(page)
  const tab = grades(page)
  await lesson.tab(fa.global_score).click()
  await tab.choose({ type: 'فعالیت کلاسی', course: 'ریاضی' })
  await tab.fields.first().fill('17')

  await lesson.back.click()
  await expect(home(page).menu).toBeVisible()
  await tab.open()
  await expect(tab.fields.first()).toHaveValue('17')
  await lesson.back.click()
  await box(page).button(fa.global_no).click()
  await expect(tab.fields.first()).toHaveValue('17')
  await lesson.back.click()
  await box(page).button(fa.global_delete).click()
  await lesson.back.click()
  await tab.open()
  await expect(page.getByText(fa.warning_chooseClassAndCourse)).toBeVisible()
})
