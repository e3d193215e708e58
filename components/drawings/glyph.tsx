import type { LucideIconData } from 'lucide-react-native'
import type { ComponentType } from 'react'
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native'
import Svg, { Path } from 'react-native-svg'

import { colors } from '../../config/colors'

export interface DrawingProps {
  width?: number
  height?: number
  /** The one colour of all shapes; without it the drawing keeps its own. */
  fill?: string
  style?: StyleProp<ViewStyle>
}

export type Drawing = ComponentType<DrawingProps>

/** A shape of the icon set in the words of a path. */
function pathOf([shape, attributes]: LucideIconData['node'][number]): string {
  if (shape === 'path') return `M0 0${String(attributes.d)}` // It may begin relative to the origin.
  const of = (name: string) => Number(attributes[name] ?? 0)
  if (shape === 'line') return `M${of('x1')} ${of('y1')}L${of('x2')} ${of('y2')}`
  if (shape === 'circle') {
    const [r, width] = [of('r'), 2 * of('r')]
    return `M${of('cx') - r} ${of('cy')}a${r} ${r} 0 1 0 ${width} 0a${r} ${r} 0 1 0 ${-width} 0z`
  }
  const r = of('rx')
  const [across, down] = [of('width') - 2 * r, of('height') - 2 * r]
  const corner = (x: number, y: number) => `a${r} ${r} 0 0 1 ${x} ${y}`
  return `M${of('x') + r} ${of('y')}h${across}${corner(r, r)}v${down}${corner(-r, r)}h${-across}${corner(-r, -r)}v${-down}${corner(r, -r)}z`
}

/**
 * A line drawing of the icon set; "solid" fills its shape, "flipped" turns it towards the left, where Persian reads on.
 * All its lines are one path: each shape more is a view more on a phone, and lists are full of icons.
 */
export function glyph(
  { node }: LucideIconData,
  own: string = colors.text_BlackLight,
  form?: 'solid' | 'flipped',
): Drawing {
  const lines = node.map(pathOf).join('')
  return function Glyph({ fill = own, width = 24, height = 24, style }) {
    return (
      <Svg viewBox="0 0 24 24" width={width} height={height} style={[style, form === 'flipped' && styles.flipped]}>
        <Path
          d={lines}
          stroke={fill}
          strokeWidth={2}
          strokeLinecap="round"
          strokeLinejoin="round"
          fill={form === 'solid' ? fill : 'none'}
        />
      </Svg>
    )
  }
}

const styles = StyleSheet.create({ flipped: { transform: [{ scaleX: -1 }] } })
