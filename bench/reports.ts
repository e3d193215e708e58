/*
 * Opens the daily report on the last day before today that has disciplinary records, then times
 * the change to all classes and the change between its two tabs. The day must be chosen first,
 * because both lists depend on it.
 */
import type { Standin } from '../standin/server'
import { box } from '../tests/pages/box'
import { dailyReport, reports } from '../tests/pages/reports'
import { fa } from '../texts/fa'
import { onSlowPhone } from './common/slowPhone'

/** As the calendar names it. */
function lastSchoolDay(service: Standin) {
  const today = new Date().toISOString()
  const days = service.rows('Disciplinary').map(({ Date: day }) => String(day))
  // The days compare and sort as text, which works for year-first dates. With records on
  // 2025-01-08 and 2025-01-10, the 10th being today, the 8th is taken; without an earlier day it
  // is today.
  const last =
    days
      .filter((day) => day.slice(0, 10) < today.slice(0, 10))
      .sort()
      .at(-1) ?? today
  return new Intl.DateTimeFormat('fa-IR-u-nu-latn', { day: 'numeric', month: 'long' }).format(
    new Date(last.slice(0, 10)),
  )
}

void onSlowPhone(async ({ page, service, timeTaps }) => {
  const report = dailyReport(page)
  await reports(page).open()
  await reports(page).daily.click()
  await report.date.click()
  await box(page).button(lastSchoolDay(service)).click()

  await timeTaps('from the tap on "all classes" to the list of the day', async () => {
    // Every round first goes back to a single class, so that the timed tap has something to
    // change.
    await report.choose('هفتم 1')
    await page.waitForTimeout(600) // The sheet comes to rest.
    await report.class.first().click()
    await page.waitForTimeout(600)
    return box(page).button(fa.allClasses)
  })
  await page.waitForTimeout(600)
  const titles = [fa.attendance_label, fa.disciplinary]
  await timeTaps('from the tap on the other tab to its list', (round) => report.tab(titles[round % 2] ?? ''))
})
