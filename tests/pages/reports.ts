import type { Page } from '@playwright/test'

import { fa } from '../../texts/fa'
import { box } from './box'
import { classBook } from './classBook'
import { home } from './home'
import { onView } from './onView'

/** The way to the reports. */
export const reports = (page: Page) => {
  const { button } = onView(page)
  return {
    open: () => home(page).reports.click(),
    management: button(fa.managment_report_label),
    lockedManagement: button(`${fa.managment_report_label}، ${fa.spoken_locked}`),
    daily: button(fa.personal_report_label),
    ofStudents: button(fa.global_report_label),
  }
}

/** A day of a class, to be read. */
export const dailyReport = (page: Page) => {
  const lesson = classBook(page)
  return {
    ...lesson,
    async choose(className: string) {
      await lesson.class.first().click()
      await box(page).button(className).click()
    },
    /** A distance to the right is positive. */
    async swipe(distance: number) {
      const finger = await page.context().newCDPSession(page)
      const touch = (type: 'touchStart' | 'touchMove', share: number) =>
        finger.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x: 180 + distance * share, y: 500 }] })
      await touch('touchStart', 0)
      for (const share of [0.2, 0.5, 1]) await touch('touchMove', share)
      await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
    },
    text: (words: string) => onView(page).text(words).filter({ visible: true }),
    absent: (student: string) =>
      page.getByRole('checkbox', { name: `${fa.attendance_absent} ${student}`, exact: true }),
  }
}

/** A section of the service: its frame, and what stands around it. */
export const section = (page: Page) => {
  const frame = page.locator('iframe').contentFrame()
  return {
    button: (name: string) => frame.getByRole('button', { name, exact: true }),
    text: (words: string) => frame.getByText(words),
    /** What the page says of a recording. */
    heard: frame.getByRole('status'),
    address: async () => new URL((await page.locator('iframe').getAttribute('src')) ?? ''),
    back: onView(page).button(fa.global_back),
    offline: page.getByRole('alert').filter({ hasText: fa.global_NoInternet }),
    /** What the page itself would post. */
    post: (text: string) => frame.locator('body').evaluate((_, words) => parent.postMessage(words, '*'), text),
  }
}
