/*
 * Checks that a view kept clear moves a message up to its top edge, and that a null reference
 * makes the place free again.
 */
import { renderHook } from '@testing-library/react-native'

import { findClearPlace, useKeptClear } from './keptClear'

test('a control that has gone is forgotten', async () => {
  const button = { measureInWindow: (tell: (...strip: number[]) => void) => tell(0, 500, 360, 100) } as never
  const { result } = await renderHook(useKeptClear)
  result.current(button)
  // The strip ends at 600, below 640 - 50 = 590, so its top becomes the edge.
  expect(await findClearPlace(50, 640, 360)).toBe(500)
  result.current(null) // All that a browser's view tells when it goes.
  expect(await findClearPlace(50, 640, 360)).toBe(640)
})
