import type { Page } from '@playwright/test'

import { fa } from '../../texts/fa'
import { home } from './home'
import { onView } from './onView'

/** What all tabs of a lesson share. */
export const classBook = (page: Page) => {
  const { button } = onView(page)
  const starting = (words: string) => page.getByRole('button', { name: new RegExp(`^${words}: `) })
  return {
    /** By a tile of the home screen. In a new lesson the class is chosen first. */
    async open(tile: string, className?: string) {
      await home(page).tile(tile).click()
      if (className) await button(className).click()
    },
    tab: (name: string) => page.getByRole('tab', { name }),
    date: page.getByRole('button', { name: /^\d+ \S+ \d+$/ }),
    back: button(fa.global_back),
    /** They stand above the students once the list has scrolled. */
    pinned: { class: starting(fa.class_label), bell: starting(fa.bell_list) },
  }
}
