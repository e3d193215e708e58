/*
 * Tests the application as something that lives in a browser: closing and reopening, a second tab,
 * storage that is forbidden, full or cleared, a start without network, the back button and a phone
 * turned sideways. Pages of one context share their storage, which the first tests rely on. Faults
 * of the storage are produced by replacing the browser's own functions or through DevTools. Most
 * of the checks look at what the user is told or can still reach.
 */
import type { Locator } from '@playwright/test'

import { fa } from '../../texts/fa'
import { attendance } from '../pages/attendance'
import { box } from '../pages/box'
import { examEditor, examList } from '../pages/exams'
import { gallery } from '../pages/gallery'
import { home } from '../pages/home'
import { dailyReport, reports } from '../pages/reports'
import { presentation } from '../pages/start'
import { synchronise } from '../pages/sync'
import { notesOf, writeNotes } from '../support/notes'
import { waitForOfflineCopy } from '../support/offline'
import { expect, test } from '../support/scenario'
import { signInToHome } from '../support/signIn'

test('what was entered right before the page was closed is there again', async ({ page, context, service }) => {
  await signInToHome(page)
  // Notes that exist already are remembered, so that the comparison at the end covers the whole
  // list.
  const before = (await notesOf(page, service)).here
  const notes = Array.from({ length: 20 }, (_, at) => `آخرین یادداشت ${at}`)
  await writeNotes(page, service, notes)
  // Closed right after the last note, without waiting for anything to be stored. The context stays
  // open and with it the storage that the next page reads.
  await page.close()

  const reopened = await context.newPage()
  await reopened.goto('/')
  await home(reopened).menu.waitFor()
  // The expected notes are sorted as text, so number 10 stands before number 2. A note that is
  // lost or stored twice would make the lists differ.
  expect((await notesOf(reopened, service)).here).toEqual([...before, ...notes].sort())
})

test('a second tab waits until the first one is closed', async ({ page, context }) => {
  await signInToHome(page)
  // Opened in the same context, so it meets the storage that the first tab is using.
  const second = await context.newPage()
  await second.goto('/')
  await expect(second.getByText(fa.global_openElsewhere)).toBeVisible()
  await page.close()
  await expect(home(second).menu).toBeVisible()
})

test('a browser that lets nothing be stored says so', async ({ browser, baseURL }) => {
  const page = await browser.newPage({ baseURL })
  // Runs before the scripts of the page, so the application never gets hold of a working storage.
  await page.addInitScript(() => {
    for (const name of ['localStorage', 'sessionStorage', 'indexedDB']) {
      const refuse = () => {
        throw new DOMException('Access is denied.', 'SecurityError')
      }
      // The getter throws, so even touching the storage fails, not just writing to it.
      Object.defineProperty(window, name, { get: refuse })
    }
  })
  await page.goto('/')
  await expect(page.getByText(fa.global_notStoredInBrowser)).toBeVisible()
  // This page was made from the browser and not handed in by the test's fixture, so the test
  // closes it itself.
  await page.close()
})

test('an entry that a browser doesn’t keep isn’t shown as done, and the warning stays until the work has been sent', async ({
  page,
  picture,
}) => {
  await signInToHome(page)
  const { absent, open } = attendance(page)
  await open('هفتم الف')
  // Replaces the writing method on the prototype, which also affects objects that exist already.
  // Reading still works, as on a disk that is full.
  const refuse = (what: 'IDBObjectStore' | 'Storage') =>
    page.evaluate((name) => {
      const prototype: object = Reflect.get(Reflect.get(window, name), 'prototype')
      Object.defineProperty(prototype, name === 'Storage' ? 'setItem' : 'put', {
        value() {
          throw new DOMException('The disk is full.', 'QuotaExceededError')
        },
      })
    }, what)
  // With IndexedDB alone failing, the entry is still accepted, but the teacher is told to send it
  // before closing.
  await refuse('IDBObjectStore')
  await absent.nth(0).click()
  await expect(absent.nth(0)).toBeChecked()
  const warning = page.getByRole('alert').getByText(fa.global_sendBeforeClosing)
  await expect(warning).toBeVisible()
  await picture('notStored')

  // Now both ways of storing fail, so the next entry has to be turned down and its box stays
  // empty.
  await refuse('Storage')
  await absent.nth(1).click()
  await expect(page.getByRole('alert').getByText(fa.global_notStoredInBrowser)).toBeVisible()
  await expect(absent.nth(1)).not.toBeChecked()
  // The first absence is still unsent, so its warning must outlast the second message.
  await expect(warning).toBeVisible()
  await synchronise(page)
  await expect(warning).toBeHidden()
})

test('after somebody has cleared the browser’s data the teacher hears it before the next entry, and begins anew', async ({
  page,
  context,
  picture,
}) => {
  await signInToHome(page)
  const devtools = await context.newCDPSession(page)
  // Clears the storage from outside, without the application taking part. DevTools wants the
  // origin alone, not the whole address.
  await devtools.send('Storage.clearDataForOrigin', { origin: new URL(page.url()).origin, storageTypes: 'all' })
  const warning = page.getByRole('alert').getByRole('button', { name: fa.global_dataCleared })
  await expect(warning).toBeVisible()
  await picture('cleared')
  await warning.click()
  await presentation(page).enter()
  await expect(home(page).signIn).toBeVisible()
})

test('after the first visit the application opens without a network', async ({ page, context }) => {
  await presentation(page).enter()
  // Going offline before the copy is complete would leave the reload with nothing to load from.
  await waitForOfflineCopy(page)
  await context.setOffline(true)
  await page.reload()
  await presentation(page).enter()
  await expect(home(page).signIn).toBeVisible()
})

test('the browser’s back button leads to the page before the application at its second press', async ({ page }) => {
  // Visited first, so that the history holds a page before the application to which the second
  // press can lead.
  const before = new URL('/_standin/', page.url()).href
  await page.goto(before)
  await page.goto('/')
  await presentation(page).enter()
  await expect(home(page).signIn).toBeVisible()
  const back = () => page.evaluate(() => history.back())
  await back()
  await expect(page.getByText(fa.global_clickTwiceToExit)).toBeVisible()
  await back()
  await expect(page).toHaveURL(before)
})

test('a phone held sideways reaches the last report, day and minute', async ({ page }) => {
  await signInToHome(page)
  await home(page).closeGreeting()
  await page.setViewportSize({ width: 740, height: 300 })
  const reach = async (last: Locator) => {
    // The wheel scrolls what lies under the pointer, so it is placed in the middle of the width,
    // at 200 of 300 pixels in height.
    await page.mouse.move(370, 200)
    // Scrolls again and again for up to five seconds, because the content may still be loading or
    // moving. The last item has to be in view completely.
    await expect(async () => {
      await page.mouse.wheel(0, 1000)
      await expect(last).toBeInViewport({ ratio: 1, timeout: 500 })
    }).toPass({ timeout: 5000 })
  }
  await reports(page).open()
  await reach(reports(page).ofStudents)
  await reports(page).daily.click()
  await dailyReport(page).date.click()
  await reach(box(page).dialog.getByRole('radio').last())
  for (let step = 0; step < 3; step += 1) await page.keyboard.press('Escape')

  await examList(page).open('هفتم الف')
  await examList(page).add.click()
  await examEditor(page).start.click()
  await reach(box(page).button(fa.modal_button_choose))
})

test('who opens the application sideways and turns the phone sees all photos of an album', async ({ page }) => {
  await page.setViewportSize({ width: 740, height: 340 })
  // The page was already loaded at its former size; the reload lets the application start
  // sideways.
  await page.reload()
  await signInToHome(page)
  await page.setViewportSize({ width: 360, height: 740 })
  await gallery(page).open()
  await gallery(page).album('اردوی باغ').click()
  // Up to a twentieth of each photo may lie outside the view.
  for (const number of [1, 2, 3]) await expect(gallery(page).photo(number)).toBeInViewport({ ratio: 0.95 })
})
