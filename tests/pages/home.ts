import type { Page } from '@playwright/test'

import { fa } from '../../texts/fa'
import { onView } from './onView'

/** The home screen. */
export const home = (page: Page) => {
  const { button } = onView(page)
  return {
    /** Shows only while nobody is signed in. */
    signIn: button(fa.login_label),
    support: button(fa.dashboard_support_title),
    reports: button(fa.report_label),
    classes: button(fa.ClassesManagement_Classes_title),
    /** Its name also says when something written there couldn't be sent. */
    messenger: page.getByRole('button', { name: new RegExp(`^${fa.home_messenger}`) }),
    connection: (isOnline: boolean) => button(isOnline ? fa.global_online : fa.global_offline),
    /** Whoever has just signed in is greeted, over the reminders. */
    closeGreeting: () => button(fa.global_cancel).last().click(),
    /** The lines with the current school and class. */
    current: (name: string | RegExp) => page.getByRole('button', { name }),
    tile: (name: string) => button(name),
    more: button(fa.home_more),
    /** Opens what a tile leads to; the later ones have to be unfolded first. */
    async open(name: string) {
      await button(name).or(button(fa.home_more)).first().waitFor()
      if (!(await button(name).isVisible())) await button(fa.home_more).click()
      await button(name).click()
    },
    profile: button(fa.global_profile),
    menu: button(fa.spoken_menu),
    /** Shows while something hasn't been sent, and leads to where it is. */
    unsent: page.getByRole('button', { name: fa.sending_notSync }),
  }
}
