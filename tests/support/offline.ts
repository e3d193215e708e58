import type { Page } from '@playwright/test'

/** After this the application opens without a network. The worker is ready once it has all files. */
export const waitForOfflineCopy = (page: Page) =>
  page.evaluate(async () => {
    await navigator.serviceWorker.ready
    while (!(await caches.match('/'))) await new Promise((resolve) => setTimeout(resolve, 100))
  })
