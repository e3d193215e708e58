import type { Page } from '@playwright/test'

import { teachers } from '../../standin/world/accounts'
import { home } from '../pages/home'
import { loginConfirm, loginForm, presentation } from '../pages/start'
import { syncBox } from '../pages/sync'

/** From the slides through the forms, up to the download that follows. */
export async function signInByPhone(page: Page, { cellphone }: { cellphone: string } = teachers.maryam) {
  await presentation(page).enter()
  await home(page).signIn.click()
  await loginForm(page).send(cellphone)
  await loginConfirm(page).send()
  await loginConfirm(page).code.waitFor({ state: 'hidden' })
}

/** The teacher's data have arrived, and the home screen is on view. */
export async function signInToHome(page: Page, teacher?: { cellphone: string }) {
  await signInByPhone(page, teacher)
  await syncBox(page).done.click()
  await home(page).menu.waitFor()
}
