import type { Page } from '@playwright/test'
import type axe from 'axe-core'

import { fa } from '../../texts/fa'
import { assignmentEditor, assignmentList } from '../pages/assignments'
import { attendance } from '../pages/attendance'
import { classBook } from '../pages/classBook'
import { classList } from '../pages/classes'
import { drawer } from '../pages/drawer'
import { examEditor, examList } from '../pages/exams'
import { examSheet } from '../pages/examSheet'
import { gallery } from '../pages/gallery'
import { home } from '../pages/home'
import { chat, messenger } from '../pages/messenger'
import { newsEditor, newsPage } from '../pages/news'
import { onView } from '../pages/onView'
import { dailyReport, reports } from '../pages/reports'
import { expect, test } from '../support/scenario'
import { signInToHome } from '../support/signIn'

const className = 'هفتم الف'
const exam = 'آزمون فصل دوم'

/** From the home screen to each of the main screens; the last step waits for what the screen is about. */
const ways: Record<string, (page: Page) => Promise<unknown>> = {
  home: async () => undefined,
  menu: async (page) => {
    await drawer(page).open()
    await drawer(page).exit.waitFor()
  },
  'choice of a class': async (page) => {
    await home(page).tile(fa.attendance_label).click()
    await onView(page).button(className).waitFor()
  },
  /** The class stays chosen from here on. */
  attendance: async (page) => {
    await home(page).tile(fa.attendance_label).click()
    await onView(page).button(className).click()
    await attendance(page).absent.first().waitFor()
  },
  "a student's attendance": async (page) => {
    await attendance(page).open()
    await attendance(page).student('زهرا').first().click()
    await onView(page).text(fa.attendance_title).waitFor()
  },
  grades: (page) => classBook(page).open(fa.global_score),
  discipline: (page) => classBook(page).open(fa.disciplinary),
  notes: (page) => classBook(page).open(fa.note_submit),
  exams: async (page) => {
    await examList(page).open()
    await examList(page).grades(exam).waitFor()
  },
  'exam editor': async (page) => {
    await examList(page).open()
    await examList(page).add.click()
    await examEditor(page).title.waitFor()
  },
  'grades of an exam': async (page) => {
    await examList(page).open()
    await examList(page).grades(exam).click()
    await examSheet(page).next.waitFor()
  },
  'summary of an exam': async (page) => {
    await examList(page).open()
    await examList(page).grades(exam).click()
    await examSheet(page).submit.click()
    await examSheet(page).finish.waitFor()
  },
  assignments: (page) => assignmentList(page).open(),
  'assignment editor': async (page) => {
    await assignmentList(page).open()
    await assignmentList(page).add.click()
    await assignmentEditor(page).title.waitFor()
  },
  news: async (page) => {
    await newsPage(page).open()
    await newsPage(page).add.waitFor()
  },
  'news editor': async (page) => {
    await newsPage(page).open()
    await newsPage(page).add.click()
    await newsEditor(page).title.waitFor()
  },
  gallery: (page) => gallery(page).open(),
  messenger: async (page) => {
    await messenger(page).open()
    await messenger(page).tab(fa.message_parent).click()
    await messenger(page).families.first().waitFor()
  },
  chat: async (page) => {
    await messenger(page).open()
    await messenger(page).tab(fa.message_parent).click()
    await messenger(page).families.first().click()
    await chat(page).field.waitFor()
  },
  reports: async (page) => {
    await reports(page).open()
    await reports(page).daily.waitFor()
  },
  'daily report': async (page) => {
    await reports(page).open()
    await reports(page).daily.click()
    await dailyReport(page).tab(fa.attendance_label).click()
  },
  profile: async (page) => {
    await home(page).profile.click()
    await onView(page).field(fa.login_enter_firstName).waitFor()
  },
  'own classes': async (page) => {
    await classList(page).open('کلاس‌های مریم')
    await classList(page).new.waitFor()
  },
}

/** What axe-core complains of: each rule with the first words of the elements in question. */
async function complaints(page: Page) {
  await page.addScriptTag({ path: require.resolve('axe-core/axe.min.js') })
  await page.waitForTimeout(400) // What is still fading in has hardly any contrast.
  return page.evaluate(async () => {
    const { axe: tool } = window as unknown as { axe: typeof axe }
    const { violations } = await tool.run(document, { resultTypes: ['violations'] })
    return violations.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html.slice(0, 160)}`))
  })
}

test('the main screens can be used by ear, by keyboard and with weak eyes', async ({ page }) => {
  test.setTimeout(240_000)
  await signInToHome(page)
  await home(page).closeGreeting()
  const found: Record<string, string[]> = {}
  for (const [screen, open] of Object.entries(ways)) {
    await test.step(screen, async () => {
      await page.reload()
      await home(page).menu.waitFor()
      await open(page)
      found[screen] = await complaints(page)
    })
  }
  expect(found).toEqual(Object.fromEntries(Object.keys(ways).map((screen) => [screen, []])))
})
