import type { Locator, Page } from '@playwright/test'

import { fa } from '../../texts/fa'
import { assignmentEditor, assignmentList } from '../pages/assignments'
import { attendance, studentAttendances } from '../pages/attendance'
import { classList } from '../pages/classes'
import { drawer } from '../pages/drawer'
import { examEditor, examList } from '../pages/exams'
import { examSheet } from '../pages/examSheet'
import { gallery } from '../pages/gallery'
import { grades } from '../pages/grades'
import { home } from '../pages/home'
import { chat, messenger } from '../pages/messenger'
import { newsEditor, newsPage } from '../pages/news'
import { onView } from '../pages/onView'
import { profile } from '../pages/profile'
import { discipline, notes } from '../pages/records'
import { dailyReport, reports } from '../pages/reports'
import { expect, test } from '../support/scenario'
import { signInToHome } from '../support/signIn'

/** In the page, once it is added there. */
declare const axe: typeof import('axe-core')

const className = 'هفتم الف'
const exam = 'آزمون فصل دوم'

/** Opens a screen from the home screen, and names something that it shows. */
type Way = (page: Page) => Promise<Locator>

const lesson: Record<string, Way> = {
  async 'choice of a class'(page) {
    await home(page).tile(fa.attendance_label).click()
    return onView(page).button(className)
  },
  async attendance(page) {
    await attendance(page).open(className)
    return attendance(page).end
  },
  async "a student's attendance"(page) {
    await attendance(page).open()
    await attendance(page).student('زهرا ابراهیمی').click()
    return studentAttendances(page).justified.first()
  },
  async grades(page) {
    await grades(page).open()
    await grades(page).choose({ course: 'ریاضی', type: 'پرسش شفاهی' })
    return grades(page).fields.first()
  },
  async discipline(page) {
    await discipline(page).open()
    return discipline(page).fast
  },
  async notes(page) {
    await notes(page).open()
    return notes(page).ofClass
  },
}

const exams: Record<string, Way> = {
  async exams(page) {
    await examList(page).open(className)
    return examList(page).grades(exam)
  },
  async 'exam editor'(page) {
    await examList(page).open()
    await examList(page).add.click()
    return examEditor(page).title
  },
  async 'grades of an exam'(page) {
    await examList(page).open()
    await examList(page).grades(exam).click()
    return examSheet(page).next
  },
  async 'summary of an exam'(page) {
    await examList(page).open()
    await examList(page).grades(exam).click()
    await examSheet(page).submit.click()
    return examSheet(page).finish
  },
  async assignments(page) {
    await assignmentList(page).open()
    return assignmentList(page).add
  },
  async 'assignment editor'(page) {
    await assignmentList(page).open()
    await assignmentList(page).add.click()
    return assignmentEditor(page).title
  },
}

const publishing: Record<string, Way> = {
  async news(page) {
    await newsPage(page).open()
    return newsPage(page).add
  },
  async 'news editor'(page) {
    await newsPage(page).open()
    await newsPage(page).add.click()
    return newsEditor(page).title
  },
  async gallery(page) {
    await gallery(page).open()
    return gallery(page).add
  },
  async messenger(page) {
    await messenger(page).open()
    await messenger(page).tab(fa.message_parent).click()
    return messenger(page).families.first()
  },
  async chat(page) {
    await messenger(page).open()
    await messenger(page).tab(fa.message_parent).click()
    await messenger(page).families.first().click()
    return chat(page).field
  },
}

const aroundHome: Record<string, Way> = {
  home: async (page) => home(page).support,
  async reports(page) {
    await reports(page).open()
    return reports(page).daily
  },
  async 'daily report'(page) {
    await reports(page).open()
    await reports(page).daily.click()
    return dailyReport(page).tab(fa.attendance_label)
  },
  async profile(page) {
    await home(page).profile.click()
    return profile(page).firstName
  },
  async 'own classes'(page) {
    await classList(page).open('کلاس‌های مریم')
    return classList(page).new
  },
  async menu(page) {
    await drawer(page).open()
    return drawer(page).exit
  },
}

/** What axe-core complains of, each rule with the element in question, and how many words stand out well enough. */
async function look(page: Page) {
  await page.addScriptTag({ path: require.resolve('axe-core/axe.min.js') })
  return page.evaluate(async () => {
    // Persian letters join. It takes such words for icons that are spelled out, and doesn't judge those.
    const measureText = (text: string) => ({ width: 30 * text.length })
    Object.defineProperty(CanvasRenderingContext2D.prototype, 'measureText', { value: measureText, configurable: true })
    // React Native gives headings no level.
    const { violations, passes } = await axe.run({ rules: { 'page-has-heading-one': { enabled: false } } })
    const found = violations.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html.slice(0, 200)}`))
    return { found, legible: passes.find(({ id }) => id === 'color-contrast')?.nodes.length ?? 0 }
  })
}

async function leave(page: Page) {
  const back = page.getByRole('button', { name: fa.global_back, exact: true, disabled: false })
  // What closes already takes no press any more.
  while (await back.count())
    await back
      .last()
      .click({ timeout: 2000 })
      .catch(() => undefined)
  await home(page).menu.waitFor()
}

for (const [area, ways] of Object.entries({ lesson, exams, publishing, aroundHome })) {
  test(`by ear, by keyboard and with weak eyes: ${area}`, async ({ page }) => {
    test.slow() // Some looks take a second each.
    await signInToHome(page)
    await home(page).closeGreeting()
    let legible = 0
    for (const [screen, open] of Object.entries(ways)) {
      await test.step(screen, async () => {
        await (await open(page)).waitFor()
        await page.waitForTimeout(500) // What is still fading in has hardly any contrast.
        const seen = await look(page)
        expect.soft(seen.found, screen).toEqual([])
        legible += seen.legible
        await leave(page)
      })
    }
    // It can't judge words on pictures, and none at all where it doesn't find out what lies behind the page.
    expect(legible).toBeGreaterThan(20)
  })
}
