import type { Page } from '@playwright/test'

import { fa } from '../../texts/fa'
import { onView } from './onView'

/** What all tabs of a lesson share. */
export const classBook = (page: Page) => {
  const box = page.getByRole('dialog')
  const starting = (words: string) => page.getByRole('button', { name: new RegExp(`^${words}: `) })
  return {
    title: page.getByRole('heading', { name: fa.process_label }),
    tab: (name: string) => page.getByRole('tab', { name }),
    date: page.getByRole('button', { name: /^\d+ \S+ \d+$/ }),
    back: onView(page).button(fa.global_back),
    /** What a sheet, a dialog or the calendar offers. */
    choice: (name: string | RegExp) => box.getByRole('button', { name, exact: true }),
    lastMonth: box.getByRole('button', { name: fa.calendar_last_month }),
    /** They stand above the students once the list has scrolled. */
    pinned: { class: starting(fa.class_label), bell: starting(fa.bell_list) },
    end: onView(page).button(fa.spoken_endOfAttendance),
    hint: page.getByText(fa.endOfAttendance_Description1.trim()),
  }
}
