import { mkdir, writeFile } from 'node:fs/promises'
import { join } from 'node:path'

import type { Page, Request } from '@playwright/test'

const folder = join(__dirname, '../../pictures')

/** Opening a screen takes a moment; scenarios run slowly enough for it while pictures are taken. */
const settled = 500

export async function takePicture(page: Page, name: string, phone: string) {
  const path = join(folder, `${name}-${phone}.png`)
  // This waits for the page's next frame, which a stopped clock never brings.
  await page.screenshot({ path, timeout: 5000 }).catch(() => askBrowser(page, path))
}

/** The browser itself doesn't wait, but it takes the page back online. */
async function askBrowser(page: Page, path: string) {
  const browser = await page.context().newCDPSession(page)
  const { width = 0, height = 0 } = page.viewportSize() ?? {}
  const { data } = await browser.send('Page.captureScreenshot', { clip: { x: 0, y: 0, width, height, scale: 2 } })
  await browser.detach()
  await mkdir(folder, { recursive: true })
  await writeFile(path, data, 'base64')
}

/** The application reports every screen that it opens; each report leads to a picture of that name. */
export function followRoutes(page: Page, phone: string) {
  const picture = (name: string) => {
    if (new URL(page.url()).searchParams.has('kit')) return // The kit's scenario takes its own.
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
