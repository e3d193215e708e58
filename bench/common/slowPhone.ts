import { chromium, type Locator, type Page } from '@playwright/test'

import config, { phones } from '../../playwright.config'
import { exportApp, webBuild } from '../../scripts/build'
import { startStandin, type Standin } from '../../standin/server'
import { signInToHome } from '../../tests/support/signIn'
import { median, report } from './report'

const goal = 100
/** Enough that a further one moves no figure by more than a few milliseconds. */
const rounds = 40
/** Within this time every effect has come to rest. */
const rest = 600

type Cause = 'click' | 'input' | 'answer'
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
 * Runs in the page: from the next tap, letter or answer to the first frame that shows all of its effect, on the screen or in
 * the box over it. A box still moves when its content stands there already: what counts is what it holds, not where.
 */
function watchForEffect(event: Cause, rest: number, place: Place) {
  const look = () =>
    [...document.querySelectorAll('[role], input, textarea')]
      .filter((control) => control.checkVisibility({ checkOpacity: true }))
      .map((control) => {
        const box = control.closest('[role=dialog]')
        // A box's own text is also that of the rows out of sight.
        if (control === box || Boolean(box) !== (place === 'box')) return undefined
        const { top, bottom, left, right } = control.getBoundingClientRect()
        const [middle, height] = [(left + right) / 2, (top + bottom) / 2]
        const view = box?.getBoundingClientRect()
        const isInView = view
          ? height > view.top && height < view.bottom
          : document.elementsFromPoint(middle, height).includes(control)
        const shown = [
          control.getAttribute('aria-label'),
          control.ariaChecked,
          control.textContent,
          Reflect.get(control, 'value'),
        ]
        return isInView && [...shown, Math.round(top - (view?.top ?? 0))].join()
      })
      .filter(Boolean)
      .join('\n')

  const before = look()
  // The moves of a box are changes of style, and none of the effect; a letter changes no element.
  let hasChanged = event === 'input'
  const changes = new MutationObserver(() => (hasChanged = true))
  changes.observe(document.body, {
    subtree: true,
    childList: true,
    characterData: true,
    attributeFilter: ['class', 'aria-label', 'aria-checked'],
  })
  return new Promise<number>((resolve, reject) => {
    const frames: { time: number; sight: string }[] = []
    let [sight, isPainted] = [before, true]
    /** Looking takes time of its own, which doesn't count. */
    let [start, looking] = [0, 0]
    const painted = () => {
      if (!isPainted) frames.push({ time: performance.now() - start - looking, sight })
      isPainted = true
    }
    const follow = () => {
      painted()
      // This is what the frame will show. Once it has been painted, the next change may stand there already.
      void document.body.offsetHeight // The layout belongs to the painting.
      const begun = performance.now()
      if (hasChanged) sight = look()
      hasChanged = false
      looking += performance.now() - begun
      isPainted = false
      // Right after the painting comes this task, unless the next frame is due already: that one goes first.
      void scheduler.postTask(painted, { priority: 'user-blocking' })
      if (begun - start < rest) return requestAnimationFrame(follow)
      changes.disconnect()
      if (sight === before) return reject(new Error('Nothing has changed on the screen.'))
      const firstSame = frames.findLastIndex((frame) => frame.sight !== sight) + 1
      resolve(frames[firstSame]?.time ?? rest)
    }
    const begin = ({ timeStamp }: Event) => {
      start = timeStamp
      requestAnimationFrame(follow)
    }
    addEventListener(event, begin, { once: true, capture: true })
  })
}

/** Runs in the page: how long the same piece of work takes now. Like the application's it fills memory, not only registers. */
function takePace() {
  const start = performance.now()
  let length = 0
  for (let round = 0; round < 8; round += 1) {
    const rows = Array.from({ length: 1000 }, (_, number) => ({
      number,
      name: `student ${number}`,
      marks: [number, round],
    }))
    length += JSON.stringify(JSON.parse(JSON.stringify(rows))).length
  }
  return length > 0 ? performance.now() - start : 0
}

const shareOf = (numbers: readonly number[], share: number) =>
  [...numbers].sort((a, b) => a - b)[Math.ceil(numbers.length * share) - 1] ?? 0

function toolsOf(page: Page, service: Standin) {
  async function timeEffect(event: Cause, act: () => Promise<void>, place: Place) {
    await page.evaluate(`void (globalThis.effect = (${watchForEffect.toString()})('${event}', ${rest}, '${place}'))`)
    await act()
    return page.evaluate<number>('globalThis.effect')
  }

  /** Others may use this machine, too: what was timed while it was slower than usual doesn't count, and is timed again. */
  async function reportTimes(
    work: string,
    event: Cause,
    next: (round: number) => Promise<() => Promise<void>>,
    place: Place = 'screen',
  ) {
    const taken: { time: number; pace: number }[] = []
    const calm = () => {
      const usual = shareOf(
        taken.map(({ pace }) => pace),
        0.25,
      )
      return taken.filter(({ pace }) => pace < usual * 1.25).map(({ time }) => time)
    }
    while (calm().length < rounds && taken.length < 3 * rounds) {
      const act = await next(taken.length)
      const before = await page.evaluate(takePace)
      const time = await timeEffect(event, act, place)
      taken.push({ time, pace: Math.max(before, await page.evaluate(takePace)) })
    }
    const slowest = shareOf(calm(), 0.95)
    report(
      work,
      `${median(calm()).toFixed(0)} ms, 95 of 100 within ${slowest.toFixed(0)} ms (goal ${goal} ms)`,
      slowest < goal,
    )
  }

  return {
    page,
    service,

    /** Reports how long a tap takes until its effect is drawn. `next` does what has to come before, and gives the control. */
    timeTaps: (work: string, next: (round: number) => Locator | Promise<Locator>, shownIn?: Place) =>
      reportTimes(
        work,
        'click',
        async (round) => {
          const control = await next(round)
          await control.click({ trial: true }) // Comes into view, and nothing covers it any more.
          const place = await control.boundingBox()
          if (!place) throw new Error('There is nothing to tap.')
          return () => page.touchscreen.tap(place.x + place.width / 2, place.y + place.height / 2)
        },
        shownIn,
      ),

    /** The same from the service's answer on, for what `ask` makes the application ask for. */
    timeAnswers: (work: string, ask: () => Promise<void>) => reportTimes(work, 'answer', () => Promise.resolve(ask)),

    /** The same for each letter of a text that is typed into a field, over and over. */
    timeLetters: (work: string, field: Locator, text: string) =>
      reportTimes(work, 'input', async (round) => {
        const place = round % text.length
        if (place === 0) {
          await field.fill('')
          await page.waitForTimeout(rest)
        }
        return () => page.keyboard.insertText(text.charAt(place))
      }),
  }
}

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
    const context = await browser.newContext({
      baseURL: standin.url,
      viewport: phones.small,
      locale,
      timezoneId,
      hasTouch,
      deviceScaleFactor,
    })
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
