import { expect, type Page } from '@playwright/test'

import { fa } from '../../texts/fa'
import { drawer } from './drawer'
import { home } from './home'
import { onView } from './onView'

/** What the list of a download or an upload shows. */
const list = (page: Page) => ({
  row: (kind: keyof typeof fa) => page.getByText(String(fa[kind]), { exact: true }),
  /** The mark that explains why a kind has failed. */
  reason: (kind: keyof typeof fa) => onView(page).button(`${fa.global_information}: ${String(fa[kind])}`),
  isFull: () => expect(page.getByRole('progressbar').first()).toHaveAttribute('aria-valuenow', '100'),
})

/** The box in which the school's data arrive. */
export const syncBox = (page: Page) => ({
  ...list(page),
  retry: onView(page).button(fa.global_retry),
  done: onView(page).button(fa.global_done),
})

/** Where everything is sent: with a connection that begins as the page opens. */
export const syncScreen = (page: Page) => {
  const { button } = onView(page)
  return {
    ...list(page),
    open: () => home(page).unsent.click(),
    start: button(fa.global_sync),
    again: button(fa.global_sync_again),
    back: button(fa.global_back),
    files: page.getByRole('tab', { name: fa.global_files }),
    sendFiles: button(fa.send_files),
    /** One for each record that the service has refused. */
    discard: page.getByRole('button', { name: new RegExp(`^${fa.sync_discardRefused}: `) }),
    removeFile: (name: string) => button(`${fa.global_delete}: ${name}`),
    /** Waits until everything has been sent. */
    isSent: () => button(fa.global_sync_again).waitFor(),
  }
}

/** Leaves whatever is open, and sends what waits. */
export async function synchronise(page: Page) {
  const { button } = onView(page)
  while (await button(fa.global_back).count()) await button(fa.global_back).last().click()
  const screen = syncScreen(page)
  await screen.open()
  await screen.isSent()
  await screen.back.click()
  await expect(home(page).unsent).toBeHidden()
}

/** Everything comes anew, and no step fails. */
export async function fetchAll(page: Page) {
  await drawer(page).open()
  await drawer(page).getBaseData.click()
  await syncBox(page).done.waitFor()
  await expect(syncBox(page).retry).toBeHidden()
  await syncBox(page).done.click()
}
