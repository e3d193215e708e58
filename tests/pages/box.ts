import type { Page } from '@playwright/test'

/** The question, light box or sheet on top, whatever it asks for. */
export const box = (page: Page) => {
  const dialog = page.getByRole('dialog').last()
  return {
    dialog,
    text: (words: string) => dialog.getByText(words),
    /** Also a row to choose from. */
    button: (name: string | RegExp) =>
      dialog.getByRole('button', { name, exact: true }).or(dialog.getByRole('radio', { name, exact: true })),
    field: (name: string) => dialog.getByRole('textbox', { name, exact: true }),
  }
}
