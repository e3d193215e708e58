import type { Browser } from '@playwright/test'

import { signInToHome } from './signIn'

/** The same teacher on another phone, with everything that the service knows. */
export async function openSecondPhone(browser: Browser) {
  const page = await (await browser.newContext()).newPage()
  await page.goto('/')
  await signInToHome(page)
  return page
}
