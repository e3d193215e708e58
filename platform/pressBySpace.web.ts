import type { KeyboardEvent } from 'react'

/** By itself the space bar presses buttons only; ticks, tabs and choices wait for it just as well. */
export const pressBySpace = {
  onKeyDown(event: KeyboardEvent<HTMLElement>) {
    const { currentTarget, target, key } = event
    if (key !== ' ' || target !== currentTarget || currentTarget.tagName === 'BUTTON') return
    event.preventDefault() // Else the page would scroll.
    if (!event.repeat) currentTarget.click()
  },
}
