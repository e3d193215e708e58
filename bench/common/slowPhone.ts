import { chromium, type Locator, type Page } from '@playwright/test'

import config, { phones } from '../../playwright.config'
import { exportApp, webBuild } from '../../scripts/build'
import { startStandin, type Standin } from '../../standin/server'
import { signInToHome } from '../../tests/support/signIn'
import { median, report } from './report'

const goal = 100
const rounds = 100
/** Within this time every effect has come to rest. */
const rest = 600

type Cause = 'pointerup' | 'input' | 'answer'
type Place = 'screen' | 'box'

/** Runs in the page: tells when the application has read an answer of the service. */
function announceAnswers() {
  const { json } = Response.prototype
  Response.prototype.json = async function (this: Response) {
    const value: unknown = await json.call(this)
    dispatchEvent(new Event('answer'))
    return value
  }
}

/**
 * Runs in the page: from the next touch, letter or answer to the first frame that shows all of its effect, on the screen or in
 * the box over it. A box still moves when its content stands there already: what counts is what it holds, not where.
 */
function watchForEffect(event: Cause, rest: number, place: Place) {
  const look = () =>
    [...document.querySelectorAll('[role], input, textarea')]
      .filter((control) => control.checkVisibility({ checkOpacity: true }))
      .map((control) => {
        const box = control.closest('[role=dialog]')
        if (Boolean(box) !== (place === 'box')) return undefined
        const { top, bottom, left, right } = control.getBoundingClientRect()
        const view = box?.getBoundingClientRect() ?? { top: 0, bottom: innerHeight }
        const isInView = bottom > view.top && top < view.bottom && right > 0 && left < innerWidth
        const shown = [control.getAttribute('aria-label'), control.ariaChecked, control.textContent, Reflect.get(control, 'value')]
        return isInView && [...shown, Math.round(top - (box ? view.top : 0))].join()
      })
      .filter(Boolean)
      .join('\n')

  const before = look()
  return new Promise<number>((resolve, reject) => {
    const frames: { time: number; sight: string }[] = []
    const follow = (start: number) => {
      // Right after this frame has been painted, before anything else that waits.
      const painted = () => {
        const time = performance.now() - start // Looking takes time of its own.
        const sight = look()
        frames.push({ time, sight })
        if (time < rest) return requestAnimationFrame(() => follow(start))
        if (sight === before) return reject(new Error('Nothing has changed on the screen.'))
        const firstSame = frames.findLastIndex((frame) => frame.sight !== sight) + 1
        resolve(frames[firstSame]?.time ?? time)
      }
      void scheduler.postTask(painted, { priority: 'user-blocking' })
    }
    addEventListener(event, ({ timeStamp }) => requestAnimationFrame(() => follow(timeStamp)), { once: true, capture: true })
  })
}

async function timeEffect(page: Page, event: Cause, act: () => Promise<void>, place: Place = 'screen') {
  await page.evaluate(`void (globalThis.effect = (${watchForEffect.toString()})('${event}', ${rest}, '${place}'))`)
  await act()
  return page.evaluate<number>('globalThis.effect')
}

function reportTimes(work: string, times: readonly number[]) {
  const slowest = [...times].sort((a, b) => a - b)[Math.ceil(times.length * 0.95) - 1] ?? 0
  report(work, `${median(times).toFixed(0)} ms, 95 of 100 within ${slowest.toFixed(0)} ms (goal ${goal} ms)`, slowest < goal)
}

const toolsOf = (page: Page, service: Standin) => ({
  page,
  service,

  /** Reports how long a tap takes until its effect is drawn. `next` does what has to come before, and gives the control. */
  async timeTaps(work: string, next: (round: number) => Locator | Promise<Locator>, shownIn?: Place) {
    const times: number[] = []
    for (let round = 0; round < rounds; round += 1) {
      const control = await next(round)
      await control.scrollIntoViewIfNeeded()
      const place = await control.boundingBox()
      if (!place) throw new Error('There is nothing to tap.')
      const [x, y] = [place.x + place.width / 2, place.y + place.height / 2]
      times.push(await timeEffect(page, 'pointerup', () => page.touchscreen.tap(x, y), shownIn))
    }
    reportTimes(work, times)
  },

  /** The same from the service's answer on, for what `ask` makes the application ask for. */
  async timeAnswers(work: string, ask: () => Promise<void>) {
    const times: number[] = []
    while (times.length < rounds) times.push(await timeEffect(page, 'answer', ask))
    reportTimes(work, times)
  },

  /** The same for each letter of a text that is typed into a field, over and over. */
  async timeLetters(work: string, field: Locator, text: string) {
    const times: number[] = []
    while (times.length < rounds) {
      await field.fill('')
      await page.waitForTimeout(rest)
      for (const letter of text) times.push(await timeEffect(page, 'input', () => page.keyboard.insertText(letter)))
    }
    reportTimes(work, times)
  },
})

/**
 * A measurement of what a teacher waits for: a small phone with a quarter of this machine's speed, which stands on the
 * home screen of a large school.
 */
export async function onSlowPhone(measure: (phone: ReturnType<typeof toolsOf>) => Promise<void>) {
  exportApp(['web'], webBuild)
  const standin = await startStandin({ webRoot: webBuild, world: 'large', answerAfter: 3_600_000 }) // Nobody writes back meanwhile.
  const browser = await chromium.launch(config.use?.launchOptions)
  try {
    const { locale, timezoneId, hasTouch, deviceScaleFactor } = config.use ?? {}
    const context = await browser.newContext({ baseURL: standin.url, viewport: phones.small, locale, timezoneId, hasTouch, deviceScaleFactor })
    const page = await context.newPage()
    page.setDefaultTimeout(30_000)
    // What runs in the page was compiled for this script, and names its functions with a helper of the compiler.
    await page.addInitScript('globalThis.__name = (named) => named')
    await page.addInitScript(announceAnswers)
    await page.goto('/')
    await signInToHome(page)
    const devtools = await context.newCDPSession(page)
    await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
    await measure(toolsOf(page, standin))
  } catch (error) {
    console.error(error)
    process.exitCode = 1
  } finally {
    await browser.close()
    await standin.stop()
  }
}
