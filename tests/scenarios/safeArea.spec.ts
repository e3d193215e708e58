/*
 * Checks that the foot of the screen stays usable: buttons stand above the strip covered by the
 * phone's own, and a download that hangs can be left. The insets are simulated through the
 * browser's DevTools before the sign-in, and positions are then measured against the viewport.
 * Pictures record the layouts on the way.
 */
import type { Page } from '@playwright/test'

import { fa } from '../../texts/fa'
import { box } from '../pages/box'
import { drawer } from '../pages/drawer'
import { gallery as albums, photoViewer } from '../pages/gallery'
import { home } from '../pages/home'
import { gallery as kit } from '../pages/kit'
import { syncBox } from '../pages/sync'
import { expect, test } from '../support/scenario'
import { signInToHome } from '../support/signIn'

/** Android's three buttons lie over the foot of the screen, the clock over its head. */
const insets = { top: 24, bottom: 48 }

async function withButtons(page: Page) {
  // Playwright offers such a session in Chromium browsers only.
  const phone = await page.context().newCDPSession(page)
  await phone.send('Emulation.setSafeAreaInsetsOverride', { insets })
}

/** Once nothing moves any more. */
const standsAbove = (page: Page, button: ReturnType<Page['getByRole']>) =>
  expect
    .poll(async () => {
      // The box is null while the button isn't visible. Infinity then fails the comparison and the
      // poll goes on. On a screen 740 high, the button's lower edge may lie at 692 at most, which
      // is 740 less 48.
      const place = await button.boundingBox()
      return place ? place.y + place.height : Infinity
    })
    .toBeLessThanOrEqual((page.viewportSize()?.height ?? 0) - insets.bottom)

test('the buttons of a sheet and those below a photo stand above the phone’s own', async ({ page, picture }) => {
  await withButtons(page)
  await signInToHome(page)
  await albums(page).open()
  await albums(page).album('اردوی باغ').click()
  await albums(page).photo(1).click()
  await standsAbove(page, photoViewer(page).next)
  await picture('safeArea-photo')

  await kit(page).open('dialogs')
  await kit(page).opener('CheckListForm').click()
  await standsAbove(page, box(page).button(fa.modal_button_choose))
  await picture('safeArea-sheet')
  await page.keyboard.press('Escape')
  await kit(page).opener('ClassListModal').click()
  await picture('safeArea-list')
})

test('a service that hangs keeps nobody in a download that was started from the menu', async ({
  page,
  service,
  picture,
}) => {
  await withButtons(page)
  await signInToHome(page)
  // Keeps the students' download unanswered until answer() is called, so the dialog can't finish
  // by itself.
  const answer = service.hold({ path: 'GetStudentsBySemesterID' })
  await drawer(page).open()
  await drawer(page).getBaseData.click()
  await expect(syncBox(page).row('syncDialog_getStudents')).toBeVisible()
  await picture('dialog_sync-canBeLeft')
  await box(page).button(fa.global_back).click()
  // The click succeeds only if the dialog no longer covers the page.
  await home(page).menu.click()
  answer()
})
