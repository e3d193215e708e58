import type { Page } from '@playwright/test'

import { fa } from '../../texts/fa'
import { home } from './home'
import { onView } from './onView'

/** The side menu, opened from the home screen. */
export const drawer = (page: Page) => {
  const { button } = onView(page)
  return {
    open: () => home(page).menu.click(),
    getBaseData: button(fa.DrawerMenu_getBaseData),
    helps: button(fa.DrawerMenu_helps),
    aboutUs: button(fa.DrawerMenu_AboutUs),
    exit: button(fa.DrawerMenu_Exit),
  }
}
