import { fa } from '../../texts/fa'
import { box } from '../pages/box'
import { drawer } from '../pages/drawer'
import { home } from '../pages/home'
import { onView } from '../pages/onView'
import { loginForm } from '../pages/start'
import { expect, test } from '../support/scenario'
import { signInToHome } from '../support/signIn'
import { storedOnDevice } from '../support/storedOnDevice'

test('the side menu brings helps back, takes nothing away without a connection, and leads out of the account', async ({
  page,
  context,
  picture,
}) => {
  const menu = drawer(page)
  await signInToHome(page)
  await expect.poll(() => storedOnDevice(page)).toContain('دبیرستان سپیدار')

  await menu.open()
  const help = onView(page).button(fa.global_help)
  await onView(page).button(fa.global_cancel).click()
  await expect(help).toBeHidden()
  await menu.helps.click()
  await expect(onView(page).text(fa.DrawerMenu_helps_returned)).toBeVisible()
  await expect(help).toBeVisible()

  await context.setOffline(true)
  for (const entry of [menu.getBaseData, menu.exit]) {
    await entry.click()
    await expect(onView(page).text(fa.global_NoInternet)).toBeVisible()
    await page.reload().catch(() => undefined)
    await menu.open()
  }
  expect(await storedOnDevice(page)).toContain('دبیرستان سپیدار')
  await context.setOffline(false)

  await menu.exit.click()
  await expect(box(page).text(fa.global_exit_ask)).toBeVisible()
  await box(page).button(fa.global_yes).click()
  await expect(box(page).text(fa.global_exit_ask)).toBeHidden()
  await expect(loginForm(page).number).toBeVisible()
  await onView(page).button(fa.global_back).click()
  await expect(home(page).signIn).toBeVisible()
  await menu.open()
  await picture('drawer-signedOut')
  await expect(menu.aboutUs).toBeVisible()
  await expect(menu.exit).toBeHidden()
})
