import type { Locator } from '@playwright/test'

import { fa } from '../../texts/fa'
import { box } from '../pages/box'
import { gallery } from '../pages/kit'
import { hardToRead } from '../support/legibility'
import { overlap } from '../support/overlap'
import { expect, test } from '../support/scenario'
import { signInToHome } from '../support/signIn'

/** Whatever can be pressed or filled in. */
const controls = ['button', 'textbox', 'searchbox', 'checkbox', 'radio', 'switch', 'tab', 'menuitem', 'link'] as const

/**
 * Each name finds its opener in the gallery and also names the pictures, with hyphens for spaces:
 * 'typed grades' gives kit-typed-grades-fa.
 */
const dialogs = [
  'question',
  'error',
  'vertical',
  'typed grades',
  'choose a file',
  'record a voice note',
  'alert',
  'ClassListModal',
  'BellListModal',
  'CheckListForm',
]

/** Texts that run over the edge of the page or of the button around them, instead of ending in dots. */
const overflowing = (content: Locator) =>
  content.evaluate((root) => {
    const found: string[] = []
    // Walking the text nodes rather than the elements measures the words themselves; an element's
    // own box can be narrower than the text that runs out of it.
    const texts = document.createTreeWalker(root, NodeFilter.SHOW_TEXT)
    while (texts.nextNode()) {
      const text = texts.currentNode
      const line = text.parentElement ?? root
      const range = document.createRange()
      range.selectNodeContents(text)
      const words = range.getBoundingClientRect()
      // The nearest button or tab that carries an explicit role sets the limit; text outside of
      // one may use the whole root.
      const room = (line.closest('[role="button"], [role="tab"]') ?? root).getBoundingClientRect()
      // One pixel of tolerance absorbs rounding: with room from 0 to 360, words ending at 361 pass
      // and words ending at 361.5 do not. Only left and right count, so text may be taller than
      // its button.
      const fits = words.left >= room.left - 1 && words.right <= room.right + 1
      // text-overflow is not inherited, so the dots must be set on the direct parent of the text
      // to excuse it.
      if (!fits && getComputedStyle(line).textOverflow !== 'ellipsis') found.push(text.textContent ?? '')
    }
    return found
  })

test('every control can be read, and found by its role and name', async ({ page, picture }) => {
  test.slow() // Twenty pages, one after the other.
  const kit = gallery(page)
  await kit.open('texts')
  for (const language of ['fa', 'en']) {
    for (const name of [
      'texts',
      'buttons',
      'inputs',
      'cards',
      'headers',
      'people',
      'states',
      'dialogs',
      'files',
      'icons',
    ]) {
      await kit.tab(name).click()
      // The pattern matches a name that is empty or holds nothing but white space.
      const nameless = controls.map((role) => page.getByRole(role, { name: /^\s*$/ }))
      // The locators for the single roles are joined into one, so that a single assertion covers
      // them all.
      await expect(nameless.reduce((all, some) => all.or(some))).toHaveCount(0)
      await expect(page.locator('[tabindex="0"]:not([role])')).toHaveCount(0)
      expect(await overflowing(kit.content)).toEqual([])
      // A soft failure lets the picture and the remaining pages still be made; the label tells
      // which page and language it came from.
      expect.soft(await hardToRead(kit.content), `${name} in ${language}`).toEqual([])
      await picture(`kit-${name}-${language}`)
    }
    // Switching after the first round only makes the second round the English one.
    if (language === 'fa') await kit.changeLanguage()
  }
})

test('a dialog is opened, looked through and answered by the keyboard alone', async ({ page }) => {
  const kit = gallery(page)
  const { dialog, button } = box(page)
  const press = (key: string) => page.keyboard.press(key)
  await kit.open('dialogs')
  await kit.opener('question').focus()
  await press('Enter')

  // Tab goes round inside the box.
  for (const name of [fa.global_back, fa.global_yes, fa.global_no, fa.global_back]) {
    // Three buttons take four presses: the fourth has to land on the first button again, so a
    // focus that left the box would fail here.
    await press('Tab')
    await expect(button(name)).toBeFocused()
  }
  await press('Escape')
  await expect(dialog).toBeHidden()
  // The next Enter relies on this: it presses the opener without focusing it again.
  await expect(kit.opener('question')).toBeFocused()
  await expect(page.getByText(fa.global_insertSuccessfully)).toBeHidden()

  await press('Enter')
  await press('Tab')
  // Going by the order checked above, the first Tab reaches "back" and the second one "yes".
  await press('Tab')
  await press('Enter')
  await expect(page.getByText(fa.global_insertSuccessfully)).toBeVisible()
  await expect(dialog).toBeHidden()
})

test('every dialog and sheet fits, and the back key closes it', async ({ page, picture }) => {
  test.slow()
  const kit = gallery(page)
  await kit.open('dialogs')
  const opened = page.locator('[aria-modal]')
  for (const language of ['fa', 'en']) {
    for (const name of dialogs) {
      await kit.opener(name).click()
      // At least nine tenths of the box must be in view, which leaves a little for an edge or an
      // animation.
      await expect(opened).toBeInViewport({ ratio: 0.9 })
      expect(await overflowing(opened)).toEqual([])
      expect.soft(await hardToRead(opened), `${name} in ${language}`).toEqual([])
      await picture(`kit-${name.replaceAll(' ', '-')}-${language}`)
      await page.keyboard.press('Escape')
      // The locator matches whichever modal is open, so the old one has to go before the next is
      // opened, or the checks could meet both.
      await expect(opened).toBeHidden()
    }
    if (language === 'fa') await kit.changeLanguage()
    // This makes the English round the narrow one; after that round it no longer affects a check.
    await page.setViewportSize({ width: 280, height: 640 }) // A window may get narrower.
  }
})

test('a sheet shows its first row in a lower window, too, also when it was open before', async ({ page, picture }) => {
  const kit = gallery(page)
  await kit.open('dialogs')
  const { dialog, text } = box(page)
  for (const name of ['ClassListModal', 'CheckListForm']) {
    await kit.opener(name).click()
    await expect(text('هفتم الف')).toBeInViewport({ ratio: 1 })
    await page.setViewportSize({ width: 360, height: 300 })
    // Without the pause the assertion could pass on the place which the sheet is just leaving.
    await page.waitForTimeout(500) // It moves to its new place.
    await expect(text('هفتم الف')).toBeInViewport({ ratio: 1 })
    await picture(`kit-${name}-low`)
    await page.keyboard.press('Escape')
    await expect(dialog).toBeHidden()
    // The second opening happens while the window is still 300 high, so the sheet has to fit a
    // height it did not have when first opened.
    await kit.opener(name).click()
    await expect(text('هفتم الف')).toBeInViewport({ ratio: 1 })
    await page.keyboard.press('Escape')
    await expect(dialog).toBeHidden()
    await page.setViewportSize({ width: 360, height: 640 })
  }
})

test('a sheet goes once a row or the page beside it is pressed, also while it still rises', async ({ page }) => {
  const kit = gallery(page)
  await kit.open('dialogs')
  for (const moment of [0, 8, 16, 24, 32, 100]) {
    // All of this runs inside the page because a click by Playwright waits until its target stands
    // still, and so would never hit a sheet that is rising. The waits are milliseconds counted
    // from the frame in which the first row is found.
    await kit.opener('BellListModal').evaluate(async (opener: HTMLElement, wait) => {
      const row = () => document.querySelector<HTMLElement>('[role=dialog] [role=radio]')
      opener.click()
      while (!row()) await new Promise(requestAnimationFrame)
      await new Promise((resolve) => setTimeout(resolve, wait))
      row()?.click()
    }, moment)
    await expect(box(page).dialog).toHaveCount(0)
  }
  await kit.opener('BellListModal').click()
  // A raw mouse click waits for nothing, so press and check are repeated together until one press
  // has closed the sheet.
  await expect(async () => {
    await page.mouse.click(180, 20) // Beside it.
    await expect(box(page).dialog).toHaveCount(0, { timeout: 500 })
  }).toPass()
})

test('walking through the controls by keyboard leaves the tabs in their place', async ({ page }) => {
  const kit = gallery(page)
  await kit.open('headers')
  const tab = page.getByRole('tab', { name: fa.global_information })
  await tab.focus()
  const before = await tab.boundingBox()
  for (let step = 0; step < 3; step++) await page.keyboard.press('Tab') // The last one is a control of the other tab.
  // Browsers scroll a focused element into view, which could push the tabs aside; the comparison
  // is exact in position and size.
  expect(await tab.boundingBox()).toEqual(before)
})

test('a voice note is recorded, heard and sent; not while it still records', async ({ page, picture }) => {
  const kit = gallery(page)
  const { dialog, button } = box(page)
  await kit.open('files')
  await kit.recordVoice.click()
  await button(fa.recordVoice_gallery).click()
  await expect(dialog.getByText('00:01:')).toBeVisible()
  await button(fa.send_files).click()
  const message = page.getByRole('alert')
  await expect(message).toHaveText('لطفا ضبط را متوقف کنید')
  // It leaves the buttons of the box in view.
  for (const name of [fa.send_files, fa.global_cancel, fa.stopTheRecord]) {
    // Polling allows the message to finish moving before the overlap is judged.
    await expect.poll(() => overlap(message, button(name))).toBe(false)
  }
  await picture('kit-recording')
  await button(fa.stopTheRecord).click()

  const heard = dialog.getByRole('progressbar')
  await button('sound.mp3').click()
  // The order matters: progress has to leave 0 before its return to 0 can prove that the note was
  // played to its end. The second check alone would pass before playing began.
  await expect(heard).not.toHaveAttribute('aria-valuenow', '0')
  await expect(heard).toHaveAttribute('aria-valuenow', '0')
  await picture('kit-recorded')
  await button(fa.send_files).click()
  await expect(dialog).toBeHidden()
  await expect(kit.players).toHaveCount(3)
})

test('a download that fails says why: a lost connection with a word, anything else with a report', async ({
  page,
  service,
  picture,
}) => {
  await signInToHome(page)
  const kit = gallery(page)
  await kit.open('files')
  const message = page.getByRole('alert')
  service.misbehave({ path: 'voice-2.wav', cut: true, times: 1 })
  await kit.download.click()
  await expect(message).toHaveText(fa.global_NoInternet)
  await picture('kit-download-cut')
  // A lost connection is only told to the user; no report may go out for it.
  expect(service.requests('Tickets')).toEqual([])

  service.misbehave({ path: 'voice-2.wav', status: 500, times: 1 })
  // Slowing the report leaves time to see and picture the message while it is still under way.
  service.misbehave({ path: 'Tickets', wait: 1000 })
  await kit.download.click()
  await expect(message).toHaveText(fa.global_link_error)
  await picture('kit-download-refused')
  await expect(box(page).dialog).toBeHidden() // The report has gone; what failed is still said.
  await expect(message).toHaveText(fa.global_link_error)
  expect(service.requests('Tickets')).toHaveLength(1)

  // Both failures were set for one time only, so this third attempt gets the ordinary answer.
  await kit.download.click()
  await kit.see.click()
  // A readyState of 4 means the browser has enough data to play on, so the file has really been
  // loaded and not just named.
  await expect(page.getByLabel(/^voice-2/)).toHaveJSProperty('readyState', 4)
  await picture('kit-sound')
})
