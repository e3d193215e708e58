import { expect, test, type Locator, type Page } from '@playwright/test'

import { box } from '../pages/box'

/**
 * Two taps at one spot, as people do who know it from their computer; the second one lands on whatever stands there by
 * then. By a finger, or by a mouse, whose second click counts as such.
 */
export async function doubleTap(
  control: Locator,
  { gap = 80, by = 'finger' }: { gap?: number; by?: 'finger' | 'mouse' } = {},
) {
  const page = control.page()
  await control.click({ trial: true }) // It stands still, and nothing covers it.
  const { x, y, width, height } = (await control.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 }
  const spot = [x + width / 2, y + height / 2] as const
  const tap = async (clickCount: number) => {
    if (by === 'finger') return page.touchscreen.tap(...spot)
    await page.mouse.down({ clickCount })
    await page.mouse.up({ clickCount })
  }
  if (by === 'mouse') await page.mouse.move(...spot)
  const first = tap(1) // Done only when the application has answered it: a finger doesn't wait for that.
  if (!process.env.PICTURES) {
    // Pictures are taken so slowly that a second tap would stand for itself.
    await new Promise((resolve) => setTimeout(resolve, gap))
    await tap(2)
  }
  await first
}

/** From a quick double tap to a slow one, in milliseconds. */
export const gaps = [90, 150, 250]

interface Case {
  /** Leads to the control that is tapped twice. */
  open: (round: number) => Promise<Locator>
  /** How often it has had its effect so far; not for what only opens a box. */
  count?: () => Promise<number> | number
  /** What is on view afterwards: nothing else has opened, and nothing more has closed. */
  leavesAt: Locator
  /** The boxes that stand open then. */
  boxes?: number
}

export async function closeBox(page: Page) {
  const { dialog } = box(page)
  if (await dialog.isVisible()) await page.keyboard.press('Escape')
  await dialog.waitFor({ state: 'hidden' })
}

/** Each case is tried with every gap, one after the other in the same application. */
export async function expectOneEffectEach(page: Page, cases: Record<string, Case>) {
  for (const [name, { open, count, leavesAt, boxes = 0 }] of Object.entries(cases)) {
    for (const [round, gap] of gaps.entries()) {
      await test.step(`${name}, ${gap} ms`, async () => {
        const before = await count?.()
        const control = await open(round)
        await page.waitForTimeout(500) // What has just opened takes no tap where the last one was.
        await doubleTap(control, { gap })
        if (count) await expect.poll(count).toBeGreaterThan(Number(before))
        await page.waitForTimeout(400) // What the second tap has opened or sent would be there.
        if (count) expect(await count()).toBe(Number(before) + 1)
        await expect(page.getByRole('dialog')).toHaveCount(boxes)
        await expect(leavesAt).toBeVisible()
      })
    }
  }
}
