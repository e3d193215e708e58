import type { Page } from '@playwright/test'

import { fa } from '../../texts/fa'
import { box } from '../pages/box'
import { drawer } from '../pages/drawer'
import { home } from '../pages/home'
import { onView } from '../pages/onView'
import { profile } from '../pages/profile'
import { section } from '../pages/reports'
import { expect, test } from '../support/scenario'
import { signInToHome } from '../support/signIn'
import { storesOf } from '../support/stores'

/** Two steps into the open section, and out again by the browser's button. */
async function goInAndOut(page: Page) {
  const exam = section(page)
  await exam.button('ادامه').click()
  await exam.button('ادامه').click()
  for (const step of ['گام سوم', 'گام دوم', 'گام نخست']) {
    await expect(exam.text(step)).toBeVisible()
    await page.evaluate(() => history.back())
  }
  await expect(page.locator('iframe')).toHaveCount(0)
}

test('an online exam goes back step by step, waits for the network, and hears a recording that has arrived', async ({
  page,
  context,
  service,
  picture,
}) => {
  await signInToHome(page)
  const exam = section(page)
  await home(page).open(fa.onlineExam_label)
  await exam.button('ادامه').click()
  await exam.button('ادامه').click()
  await expect(exam.text('گام سوم')).toBeVisible()
  await picture('onlineExam-step')
  await context.setOffline(true)
  await expect(exam.offline).toBeVisible()
  await picture('onlineExam-offline')
  await context.setOffline(false)
  await expect(exam.offline).toBeHidden()
  await exam.back.click()
  await expect(exam.text('گام دوم')).toBeVisible()

  await exam.button('ضبط صدا').click()
  const { button, dialog } = box(page)
  await button(fa.recordVoice_gallery).click()
  await expect(dialog.getByText('00:01:')).toBeVisible()
  await picture('onlineExam-recording')
  await button(fa.stopTheRecord).click()
  service.misbehave({ path: 'relay/', status: 500, times: 1 })
  await button(fa.send_files).click()
  await expect(page.getByRole('alert').first()).toBeVisible()
  await expect(dialog).toBeVisible()
  await expect(exam.heard).toBeEmpty()
  await picture('onlineExam-refused')
  await button(fa.send_files).click()
  await expect(exam.heard).toContainText('صدای شما رسید')

  await exam.back.click()
  await expect(exam.text('گام نخست')).toBeVisible()
  await exam.back.click()
  await expect(page.locator('iframe')).toHaveCount(0)
  const [setting] = service.rows('AppVariable', { Key: 'Environment.HostOnlineExamUrl' })
  await (
    await storesOf(page)
  ).evaluate(
    ({ AppVariable }, id) => AppVariable.InsertList([{ AppVariableID: id, IsDelete: true }]),
    Number(setting?.AppVariableID),
  )
  await home(page).open(fa.onlineExam_label)
  await expect(page.getByRole('alert').filter({ hasText: fa.global_Error })).toBeVisible()
  await expect(home(page).menu).toBeVisible()
})

test('marked links of a page leave the application, if they lead to the web', async ({ page, context, picture }) => {
  await signInToHome(page)
  await home(page).open(fa.tamrik_label)
  const opened = page.waitForEvent('popup')
  await section(page).button('کلاس آنلاین').click()
  expect((await opened).url()).toContain('site?bbb')
  await expect(onView(page).button(fa.tamrik_openChrome)).toBeVisible()
  await picture('tamrik-page')
  await section(page).post('javascript:alert("bbb")')
  await expect(page.getByText(`Don't know how to open URI: javascript:alert("bbb")`)).toBeVisible()
  expect(context.pages()).toHaveLength(2)
  await picture('tamrik-refused')
})

test('homework with voices and the banner have pages of their own, and developers try any other', async ({
  page,
  service,
  picture,
}) => {
  for (const { NoteID } of service.rows('Note')) service.remove('Note', Number(NoteID)) // Reminders take the banner's place.
  await signInToHome(page)
  await home(page).closeGreeting()
  await onView(page).button('نوروز در کلاس').click()
  await expect(section(page).text('نوروز در کلاس')).toBeVisible()
  await picture('banner-page')
  await section(page).back.click()

  await home(page).open(fa.assignmentProfessional_label)
  await expect(section(page).text('تکلیف‌های صوتی')).toBeVisible()
  expect((await section(page).address()).search).toMatch(/^\?view=teacher&sci=\d+&/)
  await picture('assignmentProfessional')
  await section(page).back.click()

  await drawer(page).open()
  await drawer(page).aboutUs.click()
  await onView(page).button(fa.infoKelvora_test_webApp).click()
  await expect(section(page).text('آزمایش بخش‌های وب')).toBeVisible()
  const field = onView(page).field(fa.global_test_url)
  const tried = `${(await section(page).address()).origin}/tamrik`
  await picture('testAddress')
  await field.fill(tried)
  await field.press('Enter')
  await expect(section(page).text('تمرین‌های کوتاه')).toBeVisible()
  await picture('testAddress-tried')
  await field.fill('')
  await onView(page).button(fa.global_submit).click()
  await expect(section(page).text('آزمایش بخش‌های وب')).toBeVisible()
  await expect(field).toHaveValue(/version-check$/)
})

test("a section's page asks, saves files, goes back by the browser's button, and can be tried again when it fails", async ({
  page,
  context,
  picture,
}) => {
  await signInToHome(page)
  const exam = section(page)
  const isExam = (url: URL) => url.pathname.endsWith('/online-exam')
  await context.route(isExam, (route) => route.abort())
  await home(page).open(fa.onlineExam_label)
  const retry = onView(page).button(fa.global_retry)
  await expect(retry).toBeVisible()
  await picture('onlineExam-failed')
  await context.unroute(isExam)
  await retry.click()
  await expect(exam.text('گام نخست')).toBeVisible()
  await expect(retry).toBeHidden()

  const frame = page.locator('iframe').contentFrame().locator('body')
  page.once('dialog', (dialog) => void dialog.accept())
  expect(await frame.evaluate(() => confirm('پاک شود؟'))).toBe(true)
  const saved = page.waitForEvent('download')
  await frame.evaluate(() =>
    Object.assign(document.createElement('a'), { download: 'marks.txt', href: 'data:text/plain,20' }).click(),
  )
  expect((await saved).suggestedFilename()).toBe('marks.txt')

  await goInAndOut(page)
  await expect(home(page).menu).toBeVisible()
})

test('after the steps in a section the browser’s button is heard at its first press', async ({ page }) => {
  await signInToHome(page)
  await home(page).open(fa.onlineExam_label)
  const exam = section(page)
  await exam.button('ادامه').click()
  await exam.button('ادامه').click()
  for (const step of ['گام سوم', 'گام دوم', 'گام نخست']) {
    await expect(exam.text(step)).toBeVisible()
    await exam.back.click()
  }
  await home(page).profile.click()
  await expect(profile(page).firstName).toBeVisible()
  await page.evaluate(() => history.back())
  await expect(profile(page).firstName).toBeHidden()
})

test('a section whose page begins by going to another address is left by the way it came', async ({
  page,
  context,
}) => {
  await signInToHome(page)
  // Each time another one, as pages do that note a visit.
  const begin =
    "<script>history.replaceState(null, '', '?visit=' + Date.now()); parent.postMessage(location.href, '*')</script>"
  await context.route(
    (url) => url.pathname.endsWith('/online-exam'),
    async (route) => {
      const response = await route.fetch()
      await route.fulfill({ response, body: `${await response.text()}${begin}` })
    },
  )
  await home(page).open(fa.onlineExam_label)
  await goInAndOut(page)
})
