/*
 * Turns the page's clock to see to which day and bell the class book assigns work that is left
 * open. Scenarios begin with openLesson, because the other helpers move the clock that it
 * installs. Time then passes in two ways: behind a hidden page that becomes visible again, or
 * under a page that stays on view, where fastForward lets its timers run. What has been recorded
 * is mostly read from the application's own stores before any synchronisation, so that the day
 * given by the page itself is compared.
 */
import type { Page } from '@playwright/test'

import { fa } from '../../texts/fa'
import { assignmentEditor, assignmentList } from '../pages/assignments'
import { attendance } from '../pages/attendance'
import { classBook } from '../pages/classBook'
import { box } from '../pages/box'
import { examEditor, examList } from '../pages/exams'
import { grades } from '../pages/grades'
import { onView } from '../pages/onView'
import { notes } from '../pages/records'
import { look } from '../support/look'
import { expect, test } from '../support/scenario'
import { signInToHome } from '../support/signIn'
import { storesOf } from '../support/stores'

const [first, second] = ['هفتم الف', 'هفتم ب']

/** The attendance of a class, at a clock that the test turns. */
async function openLesson(page: Page, time = new Date()) {
  // The clock is installed before the reload, so that the application starts on it and sets its
  // timers there. Without the reload, timers already running would still follow the real time.
  await page.clock.install({ time })
  await page.reload()
  await signInToHome(page)
  await attendance(page).open(first)
  return classBook(page)
}

/** The clock moves on; whoever looks at it from time to time hasn't done so yet. */
const passNight = async (page: Page) => page.clock.setSystemTime((await page.evaluate(() => Date.now())) + 86_400_000)

/** The teacher turns to something else, and comes back after some days. */
async function comeBackAfter(page: Page, days: number) {
  await look(page, 'hidden')
  // setSystemTime changes what the page reads as the present without firing its timers. The
  // starting point is read in the page, not in the test, since earlier calls may have moved it
  // already. 86,400,000 milliseconds are 24 hours, so two calls with 1 lead two days ahead.
  await page.clock.setSystemTime((await page.evaluate(() => Date.now())) + days * 86_400_000)
  await look(page, 'visible')
}

/** The tenth of last month. */
async function pickDay(page: Page) {
  const { date } = classBook(page)
  await date.click()
  // A day of last month can't be today, and each month has a tenth. The space in the pattern keeps
  // the match to the whole number.
  await box(page).button(fa.calendar_last_month).click()
  await box(page).button(/^10 /).click()
  // Waits until the class book has taken the choice over; otherwise the text returned could still
  // be that of the day before the choice.
  await expect(date).toHaveText(/^10 /)
  return date.innerText()
}

test('a lesson left open overnight goes on today, also from a picked day; grades that stand typed keep theirs', async ({
  page,
}) => {
  const lesson = await openLesson(page)
  const tab = grades(page)
  const isMarked = attendance(page).absent.first()
  // Gives the day of each grade that waits for the synchronisation, without its time, in the order
  // of the store.
  const dayOf = async () =>
    (await storesOf(page)).evaluate(({ Grade }) => Grade.GetNotSynced().map(({ Date: day }) => day?.slice(0, 10)))
  // The Canadian form is year-month-day, as in the stores, so days can be compared as strings. It
  // is worked out in the page, where the turned clock holds.
  const today = () => page.evaluate(() => new Date().toLocaleDateString('en-CA'))
  await isMarked.click()
  await expect(isMarked).toBeChecked()
  const [firstDay, firstDate] = [await lesson.date.innerText(), await today()]
  // The absence is already recorded, so nothing holds the lesson back: it goes on to the new day
  // with an empty list.
  await comeBackAfter(page, 1)
  await expect(lesson.date).not.toHaveText(firstDay)
  await expect(isMarked).not.toBeChecked()

  await lesson.tab(fa.global_score).click()
  await tab.choose({ type: 'فعالیت کلاسی', course: 'ریاضی' })
  await tab.maximum.fill('20')
  await tab.fields.first().fill('17')
  const [secondDay, secondDate] = [await lesson.date.innerText(), await today()]
  expect(secondDate > firstDate).toBe(true)
  await comeBackAfter(page, 1)
  // A grade that is typed but not saved raises a question after the night. Back leaves both the
  // grade and its day as they were.
  await box(page).button(fa.global_back).last().click()
  await expect(tab.fields.first()).toHaveValue('17')
  await expect(lesson.date).toHaveText(secondDay)
  await lesson.tab(fa.attendance_label).click()
  // Leaving the grades asks again. Yes stores the 17 under the second day, on which it was typed,
  // and only then does the lesson move on to the third.
  await box(page).button(fa.global_yes).click()
  await expect(lesson.date).not.toHaveText(secondDay)
  expect(await dayOf()).toEqual([secondDate])

  const picked = await pickDay(page)
  await tab.maximum.fill('20')
  await tab.fields.first().fill('15')
  await comeBackAfter(page, 1)
  // The question has to name the picked day, since that is the day for which the grades will be
  // stored.
  await expect(box(page).dialog).toContainText(picked)
  await box(page).button(fa.global_yes).click()
  await expect(lesson.date).not.toHaveText(picked)
  const [, storedFor] = await dayOf()
  // The first entry is the grade of the second day, the other that of the picked one. The store
  // holds a Gregorian day, so it is turned back into the Persian calendar, where the tenth was
  // picked. Noon keeps the conversion clear of the edge of the day.
  expect(new Date(`${storedFor} 12:00`).toLocaleDateString('en-u-ca-persian', { day: 'numeric' })).toBe('10')
})

test('whoever ended the application on a picked day begins the next one with its first bell', async ({ page }) => {
  const lesson = await openLesson(page)
  const firstBell = await lesson.bell.innerText()
  const today = await lesson.date.innerText()
  const picked = await pickDay(page)
  await lesson.bell.click()
  await box(page)
    .button(/^زنگ سوم/)
    .click()
  await expect(lesson.bell).not.toHaveText(firstBell)
  // The page isn't hidden and shown here: the reload alone stands for ending the application and
  // starting it the next day.
  await passNight(page)
  await page.reload()
  await attendance(page).open()
  // Neither day may come back, the one of the first start nor the picked one. The pattern is
  // anchored at both ends, so only the whole text counts.
  await expect(lesson.date).not.toHaveText(new RegExp(`^(${today}|${picked})$`))
  await expect(lesson.bell).toHaveText(firstBell)
})

test('a lesson that stays on view turns to the new day and its first bell by itself; an earlier press does only that', async ({
  page,
}) => {
  const lesson = await openLesson(page)
  const isMarked = attendance(page).absent.first()
  // Counts the attendance records that wait for the synchronisation.
  const marks = async () => (await storesOf(page)).evaluate(({ Attendance }) => Attendance.GetNotSynced().length)
  const firstBell = await lesson.bell.innerText()
  await lesson.bell.click()
  await box(page)
    .button(/^زنگ سوم/)
    .click()
  await isMarked.click()
  await expect(isMarked).toBeChecked()
  const firstDay = await lesson.date.innerText()
  await passNight(page)
  // The view still shows yesterday when this press comes. It may only turn the page to the new
  // day: the count of 1 below shows that no absence was stored for either day by it.
  await isMarked.click()
  await expect(lesson.date).not.toHaveText(firstDay)
  await expect(lesson.bell).toHaveText(firstBell)
  await expect(isMarked).not.toBeChecked()
  expect(await marks()).toBe(1)

  const secondDay = await lesson.date.innerText()
  await passNight(page)
  // Now nobody presses anything. fastForward fires the timers that are due, so the view has to
  // notice the new day by itself within half a minute.
  await page.clock.fastForward(30_000)
  await expect(lesson.date).not.toHaveText(secondDay)

  const tab = grades(page)
  await lesson.tab(fa.global_score).click()
  await tab.choose({ type: 'فعالیت کلاسی', course: 'ریاضی' })
  await tab.fields.first().fill('17')
  const thirdDay = await lesson.date.innerText()
  await passNight(page)
  await page.clock.fastForward(30_000)
  // The typed 17 holds the lesson on its day, and the question about it is declined. Another
  // minute of running timers must neither ask again nor turn the day.
  await box(page).button(fa.global_back).last().click()
  await expect(box(page).dialog).toBeHidden()
  await page.clock.fastForward(60_000)
  await expect(lesson.date).toHaveText(thirdDay)
  await expect(box(page).dialog).toBeHidden()
})

test('the class book follows the bells; minutes belong to the lesson in which they were asked for, grades and notes to their day', async ({
  page,
  service,
  picture,
}) => {
  for (const [Name, StartTime, EndTime] of [
    ['زنگ اول', '8:00', '9:00'],
    ['زنگ دوم', '9:05', '10:00'],
    ['زنگ سوم', '10:05', '11:00'],
    ['زنگ چهارم', '11:30', '12:30'],
  ]) {
    // The bells get fixed times, so that the moments chosen below fall into known lessons: 8:50
    // into the first, 9:06 into the second, 10:05 at the start of the third, 11:31 into the
    // fourth.
    for (const { SchoolBellID } of service.rows('SchoolBell', { Name }))
      service.change('SchoolBell', Number(SchoolBellID), { StartTime, EndTime })
  }
  const today = new Date().toLocaleDateString('en-CA', { timeZone: 'Asia/Tehran' })
  // The offset is written out, so a moment is the same wherever the test runs: 08:50 is 05:20 in
  // universal time.
  const at = (time: string, day = today) => new Date(`${day}T${time}:00+03:30`)
  const { absent, late, minutes, submit } = attendance(page)
  const marks = async () =>
    (await storesOf(page)).evaluate(({ Attendance }) =>
      Attendance.GetNotSynced().map(({ BellName, Type, Date: day }) => [BellName, Type, day?.slice(0, 10)]),
    )
  const lesson = await openLesson(page, at('08:50'))
  await expect(lesson.bell).toHaveAccessibleName(/زنگ اول/)
  // Being late asks for minutes, and the question stays open while the second bell rings behind
  // the hidden page.
  await late.first().click()
  await look(page, 'hidden')
  await page.clock.setSystemTime(at('09:06'))
  await look(page, 'visible')
  await minutes.fill('5')
  await submit.click()
  // The answer went to the first lesson, and only afterwards does the list turn. The second lesson
  // therefore begins without the late mark.
  await expect(lesson.bell).toHaveAccessibleName(/زنگ دوم/)
  await expect(late.first()).not.toBeChecked()
  await page.clock.fastForward(1000)
  await absent.first().click()
  await expect(absent.first()).toBeChecked()

  // The next bell rings while the list is on view: the first press only turns it.
  await page.clock.setSystemTime(at('10:05'))
  await absent.first().click()
  await expect(lesson.bell).toHaveAccessibleName(/زنگ سوم/)
  await expect(absent.first()).not.toBeChecked()
  await picture('Process-next-bell')
  // Type 1 is the lateness in the first lesson, Type 0 the absence in the second. The press at
  // 10:05 has left no record.
  expect(await marks()).toEqual([
    ['زنگ اول', 1, today],
    ['زنگ دوم', 0, today],
  ])

  const present = await lesson.date.innerText()
  // Grades of another day are typed over a bell: more of them may follow, in other classes too.
  await lesson.tab(fa.global_score).click()
  const tab = grades(page)
  await tab.choose({ type: 'فعالیت کلاسی', course: 'ریاضی' })
  const picked = await pickDay(page)
  await tab.maximum.fill('20')
  await tab.fields.first().fill('17')
  // The fourth lesson has begun and the timers have run, yet the grades stay on the picked day,
  // through the saving and the change of class. Only the attendance tab brings the present lesson
  // back.
  await page.clock.setSystemTime(at('11:31'))
  await page.clock.fastForward(30_000)
  await tab.save.click()
  await tab.choose({ class: second })
  await expect(tab.fields.first()).toHaveValue('')
  await expect(lesson.date).toHaveText(picked)
  await lesson.tab(fa.attendance_label).click()
  await expect(lesson.date).not.toHaveText(picked)
  await expect(lesson.bell).toHaveAccessibleName(/زنگ چهارم/)

  // From another day back to today the present lesson follows.
  await pickDay(page)
  // The second bell is chosen for the past day only. It must not be carried over to today, where
  // the fourth is running.
  await lesson.bell.click()
  await box(page)
    .button(/^زنگ دوم/)
    .click()
  await lesson.date.click()
  // The calendar opens at the month of the picked day, so one step forward leads to the present
  // one. From a text such as "12 …" parseInt takes the 12; this needs the date to begin with its
  // day in Latin digits.
  await box(page).button(fa.calendar_next_month).click()
  await box(page)
    .button(new RegExp(`^${parseInt(present)} `))
    .click()
  await expect(lesson.date).toHaveText(present)
  await expect(lesson.bell).toHaveAccessibleName(/زنگ چهارم/)

  await lesson.tab(fa.note_text).click()
  await pickDay(page)
  await notes(page).ofClass.click()
  // The note form was opened on a picked day, but the words are typed after the return. They
  // belong to the day of writing, which is why the expected date is read from the page's clock.
  await comeBackAfter(page, 1)
  await notes(page).field.fill('جلسهٔ اولیا')
  await notes(page).save.click()
  const written = await (
    await storesOf(page)
  ).evaluate(({ Note }) => Note.GetNotSynced().map(({ Date: day }) => day?.slice(0, 10)))
  expect(written).toEqual([await page.evaluate(() => new Date().toLocaleDateString('en-CA'))])
})

test('the end of attendance that waits overnight for the synchronisation is that of its own lesson', async ({
  page,
  service,
}) => {
  const lesson = await openLesson(page)
  const yesterday = await lesson.date.innerText()
  // The day is taken before the night, because the page's clock gives the next one when the row is
  // checked.
  const day = await page.evaluate(() => new Date().toLocaleDateString('en-CA'))
  await attendance(page).absent.first().click()
  await attendance(page).end.click()
  await comeBackAfter(page, 1)
  // The end of attendance is sent only now, a day later. One single row is expected, at midnight
  // of the day on which the button was pressed.
  await onView(page).button(fa.sending_data).click()
  await expect(page.getByText('پایان حضور و غیاب ثبت شد.')).toBeVisible()
  await expect(lesson.date).not.toHaveText(yesterday)
  expect(service.rows('ConfirmedAttendance')).toMatchObject([{ Date: `${day} 00:00:00.000` }])
})

test('the day that nobody has chosen turns with the clock in an open editor, too', async ({ page }) => {
  const lesson = await openLesson(page)
  await lesson.back.click()
  // Both editors go through the same steps. The constant assertion keeps each entry a pair, so
  // that list and day have their own types in the loop.
  for (const [list, day] of [
    [examList(page), examEditor(page).date],
    [assignmentList(page), assignmentEditor(page).date],
  ] as const) {
    await list.open()
    await list.add.click()
    const before = await day.innerText()
    await comeBackAfter(page, 1)
    await expect(day).not.toHaveText(before)
    await page.goBack()
    await list.back.click()
  }
})
