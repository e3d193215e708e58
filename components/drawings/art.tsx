import type { ReactNode } from 'react'
import Svg from 'react-native-svg'

import type { Drawing } from './glyph'

/** Gives a shape its own colour, or the one colour that the caller asked for. */
export type Paint = (own: string) => string

/** A drawing of our own on a canvas of the given size. */
export function art(width: number, height: number, shapes: (paint: Paint) => ReactNode): Drawing {
  return function Artwork({ fill, style, ...frame }) {
    return (
      <Svg viewBox={`0 0 ${width} ${height}`} {...frame} style={[style]}>
        {shapes((own) => fill ?? own)}
      </Svg>
    )
  }
}
