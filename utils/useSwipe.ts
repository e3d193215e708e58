import { useState } from 'react'
import { PanResponder } from 'react-native'

import { useStable } from './useStable'

/** A finger that goes aside, and neither up nor down. */
const isSideways = ({ dx, dy }: { dx: number; dy: number }) => Math.abs(dx) > 24 && Math.abs(dx) > 2 * Math.abs(dy)

/** Handlers for a view that is swiped aside: 1 leads to what lies at its right, -1 to what lies at its left. */
export function useSwipe(onSwipe: (step: 1 | -1) => void) {
  const answer = useStable(onSwipe)
  const [{ panHandlers }] = useState(() =>
    PanResponder.create({
      // Taken from the row under the finger, which then isn't pressed.
      onMoveShouldSetPanResponderCapture: (_, move) => isSideways(move),
      onPanResponderRelease: (_, { dx }) => answer(dx < 0 ? 1 : -1),
    }),
  )
  return panHandlers
}
