import { join } from 'node:path'

import { expect, test as base } from '@playwright/test'

import { startStandin, type Standin } from '../../standin/server'
import { fa } from '../../texts/fa'
import { languages } from '../../texts/translator'
import { followRoutes, takePicture } from './pictures'

export { expect }

export const webRoot = process.env.WEB_BUILD ?? join(__dirname, '../../dist/web')

// A build of another language is played by that language's words (`DEFAULT_LOCALE=en npm run pictures`).
Object.assign(fa, languages.get(process.env.DEFAULT_LOCALE ?? 'fa'))

interface PerTest {
  /** This scenario wants to see a screen that can't be drawn. */
  breaksScreens: boolean
  /** The service as this test wants it: a fresh world, to be looked into, changed and disturbed. */
  service: Standin
  /** Adds a picture of another state of the screen on view; only while pictures are taken. */
  picture: (name: string) => Promise<void>
}

interface PerWorker {
  standin: Standin
}

/**
 * A scenario's `page` is the application just opened on a new phone. Who needs another world from the first moment on
 * changes `service` and opens the application again (`page.reload()`).
 */
export const test = base.extend<PerTest, PerWorker>({
  standin: [
    async ({}, use) => {
      const standin = await startStandin({ webRoot, answerAfter: 500 })
      await use(standin)
      await standin.stop()
    },
    { scope: 'worker' },
  ],

  service: async ({ standin }, use) => {
    standin.reset()
    // No lesson is running, whatever the hour: who needs one gives its bell the time.
    for (const { SchoolBellID, StartTime } of standin.rows('SchoolBell')) {
      standin.change('SchoolBell', Number(SchoolBellID), { EndTime: StartTime })
    }
    await use(standin)
  },

  baseURL: ({ service }, use) => use(service.url),

  breaksScreens: [false, { option: true }],

  page: async ({ page, service, breaksScreens }, use, { project }) => {
    const crashes: string[] = []
    const log: string[] = []
    page.on('pageerror', (error) => crashes.push(error.stack ?? error.message))
    page.on('console', (message) => log.push(message.text()))
    if (process.env.PICTURES) followRoutes(page, project.name)
    await page.goto('/')
    await use(page)
    expect(crashes, 'The application threw errors that nobody caught.').toEqual([])
    const broken = log.filter((line) => line.startsWith('*not drawn'))
    if (!breaksScreens) expect(broken, 'A screen could not be drawn.').toEqual([])
    const told = JSON.stringify([log, service.rows('Ticket'), service.crashes(), service.analytics()])
    const tokens = service
      .rows('Session')
      .flatMap(({ Token, AccessToken }) => [Token, AccessToken])
      .filter(Boolean)
    const leaked = tokens.filter((token) => told.includes(String(token)))
    expect(leaked, 'A token reached the console, a ticket or another report.').toEqual([])
  },

  picture: ({ page }, use, { project }) =>
    use(async (name) => {
      if (process.env.PICTURES) await takePicture(page, name, project.name)
    }),
})
