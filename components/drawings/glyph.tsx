import type { ComponentType } from 'react'
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native'

import { colors } from '../../config/colors'

export interface DrawingProps {
  width?: number
  height?: number
  /** The one colour of all shapes; without it the drawing keeps its own. */
  fill?: string
  style?: StyleProp<ViewStyle>
}

export type Drawing = ComponentType<DrawingProps>

/** An icon of the set, as far as it matters here. */
type Lines = ComponentType<DrawingProps & { color?: string; strokeWidth?: number }>

/** A line drawing of the icon set; "solid" fills its shape, "flipped" turns it towards the left, where Persian reads on. */
export function glyph(Lines: Lines, own: string = colors.text_BlackLight, form?: 'solid' | 'flipped'): Drawing {
  return function Glyph({ fill = own, width, height, style }) {
    return (
      <Lines
        color={fill}
        width={width}
        height={height}
        strokeWidth={2}
        fill={form === 'solid' ? fill : 'none'}
        style={[style, form === 'flipped' && styles.flipped]}
      />
    )
  }
}

const styles = StyleSheet.create({ flipped: { transform: [{ scaleX: -1 }] } })
