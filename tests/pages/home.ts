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
    reports: button('گزارشات'),
    classes: button('کلاس ها'),
    /** Its name also says when something written there couldn't be sent. */
    messenger: page.getByRole('button', { name: /^پیام رسان/ }),
    connection: (isOnline: boolean) => button(isOnline ? fa.global_online : fa.global_offline),
    /** Whoever has just signed in is greeted, over the reminders. */
    closeGreeting: () => button(fa.global_cancel).last().click(),
    /** The lines with the current school and class. */
    current: (name: string | RegExp) => page.getByRole('button', { name }),
    tile: (name: string) => button(name),
    more: button('موارد بیشتر'),
    /** Opens what a tile leads to; the later ones have to be unfolded first. */
    async open(name: string) {
      await button(name).or(button('موارد بیشتر')).first().waitFor()
      if (!(await button(name).isVisible())) await button('موارد بیشتر').click()
      await button(name).click()
    },
    profile: button(fa.global_profile),
    menu: button(fa.spoken_menu),
    /** Shows while something hasn't been sent, and leads to where it is. */
    unsent: page.getByRole('button', { name: fa.sending_notSync }),
  }
}
