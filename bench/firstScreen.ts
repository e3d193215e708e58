/*
 * Exports the web application, serves it locally and measures in a slowed browser how long the
 * first content takes to appear. Each round has its own browser context: its first visit stands
 * for a new device, its third for daily use. The report gives the median of both over ten rounds.
 */
import { chromium, type BrowserContext } from '@playwright/test'

import config, { phones } from '../playwright.config'
import { exportApp, webBuild } from '../scripts/build'
import { startStandin } from '../standin/server'
import { median, report } from './common/report'

const rounds = 10

/** From the address to the first picture on the screen, with a quarter of this machine's speed: about a phone's. */
async function open(context: BrowserContext) {
  const page = await context.newPage()
  const devtools = await context.newCDPSession(page)
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  await page.goto('/')
  const time = await page.evaluate(
    () =>
      new Promise<number>((resolve) => {
        // The paint may come before this observer exists, so `buffered` asks for past entries as
        // well. `startTime` counts from the start of the navigation, not from this call.
        const seen = new PerformanceObserver((list) => {
          for (const { startTime } of list.getEntriesByName('first-contentful-paint')) resolve(startTime)
        })
        seen.observe({ type: 'paint', buffered: true })
      }),
  )
  await page.close()
  return time
}

async function main() {
  exportApp(['web'], webBuild)
  const standin = await startStandin({ webRoot: webBuild })
  const browser = await chromium.launch(config.use?.launchOptions)
  const first: number[] = []
  const daily: number[] = []
  for (let round = 0; round < rounds; round += 1) {
    // A new context starts without cached files, which is what makes the first visit of every
    // round a cold one.
    const context = await browser.newContext({ baseURL: standin.url, viewport: phones.small })
    first.push(await open(context))
    await open(context) // After this visit the browser keeps the application compiled.
    daily.push(await open(context))
    await context.close()
  }
  report(
    'from opening the page to the first screen',
    `${median(daily).toFixed(0)} ms; on a new device ${median(first).toFixed(0)} ms`,
  )
  await browser.close()
  await standin.stop()
}

main().catch((error: unknown) => {
  console.error(error)
  // An error skips the closing of browser and server, so the process is ended outright instead of
  // being held open by them.
  process.exit(1)
})
