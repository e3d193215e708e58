import { fa } from '../../texts/fa'
import { drawer } from '../pages/drawer'
import { home } from '../pages/home'
import { onView } from '../pages/onView'
import { guideBox, loginForm, presentation } from '../pages/start'
import { expect, test } from '../support/scenario'
import { signInByPhone } from '../support/signIn'

test.use({ permissions: ['clipboard-read', 'clipboard-write'] })

test('the help shows its film, and takes a question from whom that didn’t help', async ({ page, service, picture }) => {
  const { button } = onView(page)
  const box = guideBox(page)
  const openHelp = async () => {
    await drawer(page).open()
    await button(fa.global_help).click()
  }
  await presentation(page).enter()

  // Nobody waits for a film that can't be played.
  service.misbehave({ path: 'guide.webm', status: 500 })
  await openHelp()
  await expect(box.film).toHaveJSProperty('networkState', 3) // No source.
  await expect(page.getByRole('progressbar')).toBeHidden()
  await button(fa.global_back).click()
  service.behave()

  await openHelp()
  await expect(box.film).toHaveJSProperty('readyState', 4)
  await picture('guide-film')
  await box.question.click()
  await box.description.fill('نمره‌ها کجا هستند؟')
  await button(fa.global_back).click()
  await box.question.click()
  await expect(box.description).toHaveValue('نمره‌ها کجا هستند؟')
})

test('a request is copied for the messenger that opens, with everything but the session', async ({ page }) => {
  await signInByPhone(page)
  await page.reload()
  await home(page).support.click()
  const box = guideBox(page)
  await box.contact('پشتیبانی در ایتا').click()
  await onView(page).button(fa.global_confirm).click() // Nothing was written yet.

  await box.description.fill('نمره‌ها را نمی‌بینم')
  const messenger = page.context().waitForEvent('page')
  await box.contact('پشتیبانی در ایتا').click()
  expect((await messenger).url()).toContain('eitaa')
  const copied = await page.evaluate(() => navigator.clipboard.readText())
  expect(copied).toContain('نمره‌ها را نمی‌بینم')
  expect(copied).toContain('مریم رضایی')
  const token = await page.evaluate(
    () => (JSON.parse(localStorage.getItem('primary.secrets') ?? '{}') as { token: string }).token,
  )
  expect(copied).not.toContain(token)
})

test('an access code opens the test servers, and the chosen one stays over a restart', async ({ page }) => {
  await presentation(page).enter()
  await home(page).signIn.click()
  const welcome = onView(page).text('خوش آمدید')
  const banner = onView(page).text('currentHostUrl').filter({ visible: true })

  await loginForm(page).number.fill('86420')
  await welcome.click()
  await expect(banner).toBeHidden()
  await loginForm(page).number.fill('86422')
  await welcome.click()
  await page
    .getByRole('button', { name: /api-host/ })
    .first()
    .click()
  await expect(banner).toBeVisible()
  await expect(loginForm(page).number).toHaveValue('')

  await page.reload()
  await expect(banner).toBeVisible()
  await presentation(page).enter()
  await home(page).signIn.click()
  await loginForm(page).number.fill('86421')
  await welcome.click()
  await expect(banner).toBeHidden()
})
