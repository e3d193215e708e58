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
