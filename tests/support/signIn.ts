import type { Page } from '@playwright/test'

import { teachers } from '../../standin/world/accounts'
import { home } from '../pages/home'
import { loginConfirm, loginForm, presentation } from '../pages/start'

/** From the slides through the forms, up to the download that follows. */
export async function signInByPhone(page: Page, { cellphone }: { cellphone: string } = teachers.maryam) {
  await presentation(page).enter()
  await home(page).signIn.click()
  await loginForm(page).send(cellphone)
  await loginConfirm(page).send()
  await loginConfirm(page).code.waitFor({ state: 'hidden' })
}

/** A teacher who has been signed in for a while: the home screen is on view, and the records follow. */
export async function signInToHome(page: Page) {
  await signInByPhone(page)
  await page.reload()
  await home(page).menu.waitFor()
}
