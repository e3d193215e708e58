import { useId } from 'react'
import { StyleSheet } from 'react-native'
import Svg, { LinearGradient, Rect, Stop } from 'react-native-svg'

import { colors } from '../config/colors'

export const blueGradient: readonly string[] = [colors.button_Blue, colors.button_BlueMedium, colors.button_BlueLight]
export const greenGradient: readonly string[] = [colors.button_green2, colors.button_green]

/** Fills its parent from left to right; the parent cuts the corners. */
export function Gradient({ shades }: { shades: readonly string[] }) {
  const id = useId()
  return (
    <Svg style={[styles.fill]} width="100%" height="100%" preserveAspectRatio="none" pointerEvents="none" aria-hidden>
      <LinearGradient id={id} x1="0" y1="0" x2="1" y2="0">
        {shades.map((shade, place) => (
          <Stop key={place} offset={place / Math.max(1, shades.length - 1)} stopColor={shade} />
        ))}
      </LinearGradient>
      <Rect width="100%" height="100%" fill={`url(#${id})`} />
    </Svg>
  )
}

// In a browser what is laid out over the parent would also cover plain drawings beside it.
const styles = StyleSheet.create({ fill: { ...StyleSheet.absoluteFill, zIndex: -1 } })
