import { join } from 'node:path'

import type { Page, Request } from '@playwright/test'

const folder = join(__dirname, '../../pictures')

/** Opening a screen takes a moment; scenarios run slowly enough for it while pictures are taken. */
const settled = 500

export async function takePicture(page: Page, name: string, phone: string) {
  await page.screenshot({ path: join(folder, `${name}-${phone}.png`) })
}

/** The application reports every screen that it opens; each report leads to a picture of that name. */
export function followRoutes(page: Page, phone: string) {
  const picture = (name: string) => {
    if (new URL(page.url()).searchParams.has('kit')) return // The gallery's scenario takes its own.
    // By then the scenario may be over, and the page closed.
    setTimeout(() => void takePicture(page, name, phone).catch(() => undefined), settled)
  }
  page.on('load', () => picture('splash'))
  page.on('request', (request: Request) => {
    if (!request.url().endsWith('_standin/analytics')) return
    const { kind, screen_class } = JSON.parse(request.postData() ?? '{}') as { kind?: string; screen_class?: string }
    if (kind === 'screenView' && screen_class) picture(screen_class)
  })
}
