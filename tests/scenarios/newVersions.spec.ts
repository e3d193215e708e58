/*
 * Checks that the application opens from its stored copy when the service is silent or failing,
 * and that a new version replaces the old one only when it is complete. Each worker serves its own
 * copy of the built application, and publishing rewrites that copy in place. The words on the
 * entry button tell which version is running. Versions build on each other, so the scenarios must
 * run in order.
 */
import { cpSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'

import type { Page } from '@playwright/test'

import { startStandin, type Standin } from '../../standin/server'
import { fa } from '../../texts/fa'
import { home } from '../pages/home'
import { onView } from '../pages/onView'
import { presentation } from '../pages/start'
import { waitForOfflineCopy } from '../support/offline'
import { expect, test as base, webRoot } from '../support/scenario'

interface Published {
  /** The next version of the application stands ready at the service; gives the name of its script. */
  publish: (words: string) => string
}

/** The service offers a copy of the application that a scenario may replace by another version. */
const test = base.extend<object, Published & { standin: Standin; folder: string }>({
  folder: [
    async ({}, use) => {
      // Publishing deletes and rewrites files, so it works on a copy and leaves the real build
      // alone. The copy lasts as long as the worker, so published versions carry over from one
      // scenario to the next.
      const folder = mkdtempSync(join(tmpdir(), 'versions-'))
      cpSync(webRoot, folder, { recursive: true })
      await use(folder)
      rmSync(folder, { recursive: true })
    },
    { scope: 'worker' },
  ],
  standin: [
    async ({ folder }, use) => {
      const standin = await startStandin({ webRoot: folder })
      await use(standin)
      await standin.stop()
    },
    { scope: 'worker' },
  ],
  publish: [
    ({ folder }, use) =>
      use((words) => {
        // The page names its script, so a new version is the same script under a new name with
        // other button words, and a page that points to it.
        const page = readFileSync(join(folder, 'index.html'), 'utf8')
        const [script = ''] = /\/_expo\/static\/js\/web\/index-\w+\.js/.exec(page) ?? []
        // The time makes the name new: 1700000000000 becomes 18bcfe56800 with 21 zeros before it.
        // It contains only word characters, so the next call finds it again.
        const mark = Date.now().toString(16).padStart(32, '0')
        const next = script.replace(/index-\w+/, `index-${mark}`)
        const code = readFileSync(join(folder, script), 'utf8')
        // The words land between single quotes in the code and so must not contain one.
        writeFileSync(join(folder, next), code.replaceAll(/(presentation_enter_kelvora:)'[^']+'/g, `$1'${words}'`))
        rmSync(join(folder, script))
        writeFileSync(join(folder, 'index.html'), page.replace(script, next))
        return next
      }),
    { scope: 'worker' },
  ],
})

const enter = (page: Page, words: string) => onView(page).button(words)

test.describe.configure({ mode: 'serial' })

test('the application opens where the network is silent, and where the service shows an error', async ({
  page,
  service,
}) => {
  await waitForOfflineCopy(page)
  for (const fault of [{ status: 503 }, { drop: true }, { wait: 60_000 }]) {
    service.misbehave({ path: '/', ...fault })
    // The limit of 8 seconds is far below the fault's wait of 60, so a page that waited for the
    // service would fail here.
    await page.reload({ waitUntil: 'commit', timeout: 8000 })
    await presentation(page).enter()
    await expect(home(page).signIn).toBeVisible()
    service.behave()
  }
})

test('a new version shows once all its files are here, and never a part of it', async ({
  page,
  context,
  service,
  publish,
}) => {
  await waitForOfflineCopy(page)
  const broken = publish('نسخه دوم')
  service.misbehave({ path: broken, cut: true })
  await page.reload()
  await expect(enter(page, fa.presentation_enter_kelvora)).toBeVisible()
  // Offline, only stored files can answer; the cut script must not have spoiled the stored first
  // version.
  await context.setOffline(true)
  await page.reload()
  await expect(enter(page, fa.presentation_enter_kelvora)).toBeVisible()

  await context.setOffline(false)
  service.behave()
  await page.reload()
  await expect(enter(page, 'نسخه دوم')).toBeVisible()

  // This one comes so slowly that the teacher works with the old one meanwhile.
  const letCome = service.hold({ path: publish('نسخه سوم') })
  await page.reload()
  await expect(enter(page, 'نسخه دوم')).toBeVisible()
  letCome()
  // The old and the new version lie side by side, each in its own cache. Cache names come in the
  // order of creation, so the last is the newest, and finding the page in it tells that the new
  // version can open offline.
  await expect.poll(() => page.evaluate(async () => (await caches.keys()).length)).toBe(2)
  await expect
    .poll(() =>
      page.evaluate(
        async () => (await (await caches.open((await caches.keys()).at(-1) ?? '')).match('/')) !== undefined,
      ),
    )
    .toBe(true)
  await context.setOffline(true)
  await page.reload()
  await expect(enter(page, 'نسخه سوم')).toBeVisible()
})
