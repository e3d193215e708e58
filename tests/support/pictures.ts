import { join } from 'node:path'

import type { Page, Request } from '@playwright/test'

const folder = join(__dirname, '../../pictures')

/** Opening a screen takes a moment; scenarios run slowly enough for it while pictures are taken. */
const settled = 500

export const takePicture = (page: Page, name: string, phone: string) =>
  page.screenshot({ path: join(folder, `${name}-${phone}.png`) }).catch(() => undefined) // The scenario may be over.

/** The application reports every screen that it opens; each report leads to a picture of that name. */
export function followRoutes(page: Page, phone: string) {
  const picture = (name: string) => void setTimeout(() => void takePicture(page, name, phone), settled)
  page.on('load', () => picture('splash'))
  page.on('request', (request: Request) => {
    if (!request.url().endsWith('_standin/analytics')) return
    const { kind, screen_class } = JSON.parse(request.postData() ?? '{}') as { kind?: string; screen_class?: string }
    if (kind === 'screenView' && screen_class) picture(screen_class)
  })
}
