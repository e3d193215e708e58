import type { Locator } from '@playwright/test'

/** Whether every word of a text is on view: one that was cut to its first line still counts as visible. */
export const isWhole = (text: Locator) =>
  text.evaluate(
    ({ scrollWidth, clientWidth, scrollHeight, clientHeight }) =>
      scrollWidth <= clientWidth && scrollHeight <= clientHeight,
  )
