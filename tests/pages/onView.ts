import type { Page } from '@playwright/test'

/** Finds controls as a teacher with a screen reader does: by role and name, and only on the screen that is on view. */
export const onView = (page: Page) => ({
  button: (name: string) => page.getByRole('button', { name, exact: true }),
  field: (name: string) => page.getByRole('textbox', { name, exact: true }),
  text: (words: string) => page.getByText(words),
})
