import type { KeyboardEvent } from 'react'

/**
 * By themselves the space bar and the return key press buttons well; ticks, tabs and choices would miss the one, and hear of the
 * other without a place or time.
 */
export const pressByKey = {
  onKeyDownCapture(event: KeyboardEvent<HTMLElement>) {
    const { currentTarget, target, key } = event
    if ((key !== ' ' && key !== 'Enter') || target !== currentTarget || currentTarget.tagName === 'BUTTON') return
    event.preventDefault() // Else the page would scroll.
    event.stopPropagation()
    if (!event.repeat) currentTarget.click()
  },
}
