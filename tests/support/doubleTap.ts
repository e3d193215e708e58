import type { Locator } from '@playwright/test'

/**
 * Two taps at one spot, as people do who know it from their computer; the second one lands on whatever stands there by
 * then. By a finger, or by a mouse, whose second click counts as such.
 */
export async function doubleTap(control: Locator, { gap = 80, by = 'finger' }: { gap?: number; by?: 'finger' | 'mouse' } = {}) {
  const page = control.page()
  await control.click({ trial: true }) // It stands still, and nothing covers it.
  const { x, y, width, height } = (await control.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 }
  const spot = [x + width / 2, y + height / 2] as const
  for (const clickCount of [1, 2]) {
    if (by === 'finger') {
      await page.touchscreen.tap(...spot)
    } else {
      await page.mouse.move(...spot)
      await page.mouse.down({ clickCount })
      await page.mouse.up({ clickCount })
    }
    if (clickCount === 1) await page.waitForTimeout(gap)
  }
}
