import { useCallback, useId } from 'react'
import type { View } from 'react-native'

import { createChannel } from '../utils/channel'
import { useIsOnTop } from '../utils/taps'

interface Strip {
  top: number
  bottom: number
}

/** By the control that holds the reference: a view that stayed here would keep its whole closed screen in memory. */
const kept = new Map<string, { view: View; isOnTop: () => boolean }>()

const additions = createChannel()
/** Tells when something more must not be hidden, until the returned function is called. */
export const followKeptClear = additions.listen

/** The reference for what no short message may hide: titles, the buttons that complete a screen or a box, and what a message asks for. */
export function useKeptClear() {
  const isOnTop = useIsOnTop()
  const id = useId()
  return useCallback(
    (view: View | null) => {
      if (!view) return void kept.delete(id)
      kept.set(id, { view, isOnTop })
      additions.send()
    },
    [id, isOnTop],
  )
}

const stripOf = (view: View, windowWidth: number) =>
  new Promise<Strip | undefined>((resolve) =>
    view.measureInWindow((x, top, width, height) => {
      const isOnView = width > 0 && x < windowWidth && x + width > 0 // The pages of other tabs stand beside the window.
      resolve(isOnView ? { top, bottom: top + height } : undefined)
    }),
  )

/** Where a message of some height hides nothing of that: its lower edge, as near to `lowest` as there is room. */
export async function findClearPlace(height: number, lowest: number, windowWidth: number) {
  const onTop = [...kept.values()].filter(({ isOnTop }) => isOnTop())
  const strips = (await Promise.all(onTop.map(({ view }) => stripOf(view, windowWidth)))).filter(
    (strip) => strip !== undefined,
  )
  const place = strips
    .sort((one, other) => other.bottom - one.bottom)
    .reduce((edge, { top, bottom }) => (bottom > edge - height && top < edge ? top : edge), lowest)
  return place - height < 0 ? lowest : place
}
