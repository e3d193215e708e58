import type { Page } from '@playwright/test'

import { fa } from '../../texts/fa'
import { onView } from './onView'

/** The home screen. */
export const home = (page: Page) => {
  const { button } = onView(page)
  return {
    /** Shows only while nobody is signed in. */
    signIn: button(fa.login_label),
    support: button('پشتیبانی'),
    menu: button(fa.spoken_menu),
    /** Shows while something hasn't been sent, and leads to where it is. */
    unsent: page.getByRole('button', { name: fa.sending_notSync }),
  }
}
