import type { Page } from '@playwright/test'

import { fa } from '../../texts/fa'
import { home } from './home'
import { onView } from './onView'

/** What all tabs of a lesson share. */
export const classBook = (page: Page) => {
  const { button, field } = onView(page)
  const searchField = field(fa.student_search_students)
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
    class: starting(fa.class_label),
    bell: starting(fa.bell_list),
    help: button(fa.global_help),
    async search(name: string) {
      await button(fa.student_search_students).click()
      await searchField.fill(name)
    },
    searchField,
    endSearch: button(fa.spoken_close),
  }
}
