import { chromium, type Locator, type Page } from '@playwright/test'

import config, { phones } from '../playwright.config'
import { exportApp, webBuild } from '../scripts/build'
import { startStandin } from '../standin/server'
import { attendance } from '../tests/pages/attendance'
import { box } from '../tests/pages/box'
import { classBook } from '../tests/pages/classBook'
import { grades } from '../tests/pages/grades'
import { signInToHome } from '../tests/support/signIn'
import { fa } from '../texts/fa'
import { median, report } from './report'

const goal = 100
const rounds = 100

/** Runs in the page: from the next touch to the first frame that shows all of its effect. */
function watchForEffect() {
  const look = () =>
    [...document.querySelectorAll('[role], input')]
      .filter((control) => !control.closest('[role=dialog]') && control.checkVisibility({ checkOpacity: true }))
      .map((control) => {
        const { top, bottom } = control.getBoundingClientRect()
        const isInView = bottom > 0 && top < innerHeight
        return isInView && [control.getAttribute('aria-label'), control.ariaChecked, control.textContent, Math.round(top)].join()
      })
      .filter(Boolean)
      .join('\n')

  return new Promise<number>((resolve) => {
    const frames: { time: number; sight: string }[] = []
    const follow = (start: number) => {
      // Right after this frame has been painted, before anything else that waits.
      const painted = () => {
        const time = performance.now() - start // Looking takes time of its own.
        frames.push({ time, sight: look() })
        if (time < 600) return requestAnimationFrame(() => follow(start))
        const firstSame = frames.findLastIndex(({ sight }) => sight !== frames.at(-1)?.sight) + 1
        resolve(frames[firstSame]?.time ?? time)
      }
      void scheduler.postTask(painted, { priority: 'user-blocking' })
    }
    addEventListener('pointerup', ({ timeStamp }) => requestAnimationFrame(() => follow(timeStamp)), { once: true, capture: true })
  })
}

async function timeTap(page: Page, control: Locator) {
  await control.scrollIntoViewIfNeeded()
  const place = await control.boundingBox()
  if (!place) throw new Error('There is nothing to tap.')
  await page.evaluate(`void (globalThis.effect = (${watchForEffect.toString()})())`)
  await page.touchscreen.tap(place.x + place.width / 2, place.y + place.height / 2)
  return page.evaluate<number>('globalThis.effect')
}

function reportTaps(work: string, times: readonly number[]) {
  const slowest = [...times].sort((a, b) => a - b)[Math.ceil(times.length * 0.95) - 1] ?? 0
  report(work, `${median(times).toFixed(0)} ms, 95 of 100 within ${slowest.toFixed(0)} ms (goal ${goal} ms)`, slowest < goal)
}

async function main() {
  exportApp(['web'], webBuild)
  const standin = await startStandin({ webRoot: webBuild, world: 'large' })
  const browser = await chromium.launch(config.use?.launchOptions)
  const { locale, timezoneId, hasTouch, deviceScaleFactor } = config.use ?? {}
  const context = await browser.newContext({ baseURL: standin.url, viewport: phones.small, locale, timezoneId, hasTouch, deviceScaleFactor })
  const page = await context.newPage()
  page.setDefaultTimeout(30_000)
  // What runs in the page was compiled for this script, and names its functions with a helper of the compiler.
  await page.addInitScript('globalThis.__name = (named) => named')
  await page.goto('/')
  await signInToHome(page)
  const [tab, lesson] = [attendance(page), classBook(page)]
  let current = 'هفتم 1'
  await tab.open(current)

  const devtools = await context.newCDPSession(page)
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 })

  const names = ['هفتم 2', 'هشتم 1', 'نهم 1', 'هشتم 2', 'نهم 3', 'هفتم 4', 'هفتم 1']
  const classes: number[] = []
  for (let round = 0; round < rounds; round += 1) {
    await page.getByRole('button', { name: current, exact: true }).first().click()
    current = names[round % names.length] ?? ''
    const choice = box(page).button(current)
    await choice.waitFor()
    await page.waitForTimeout(600)
    classes.push(await timeTap(page, choice))
  }
  reportTaps('from the tap on a class to its attendance', classes)

  const marks: number[] = []
  for (let round = 0; round < rounds; round += 1) marks.push(await timeTap(page, tab.absent.nth(round % 4)))
  reportTaps('from the tap on "absent" to the marked row', marks)

  await lesson.tab(fa.global_score).click()
  await grades(page).choose({ type: 'فعالیت کلاسی', course: 'ریاضی' })
  const titles = [fa.disciplinary, fa.attendance_label, fa.note_text, fa.global_score]
  const tabs: number[] = []
  for (let round = 0; round < rounds; round += 1) {
    const title = titles[round % titles.length] ?? ''
    tabs.push(await timeTap(page, lesson.tab(title)))
  }
  reportTaps('from the tap on a tab to its content', tabs)

  await browser.close()
  await standin.stop()
}

main().catch((error: unknown) => {
  console.error(error)
  process.exit(1)
})
