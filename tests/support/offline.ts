import type { Page } from '@playwright/test'

/** After this the application opens without a network. */
export const waitForOfflineCopy = (page: Page) =>
  page.evaluate(async () => {
    await navigator.serviceWorker.ready
    const page = async () => (await (await caches.open('application')).keys()).length
    while ((await page()) < 3) await new Promise((resolve) => setTimeout(resolve, 100))
  })
