import { StyleSheet, type TextStyle } from 'react-native'

import { colors } from '../config/colors'
import { fontStyles } from '../config/fonts'
import { SCREEN } from '../config/sizes'

/** The one system of distances. Whatever stands beside something else keeps one of them. */
export const space = { xs: 4, s: 8, m: 12, l: 16, xl: 24, xxl: 32 } as const

/** Corners: small marks, controls, cards, sheets, and whatever ends in half a circle. */
export const corner = { s: 8, m: 12, l: 16, xl: 24, round: 999 } as const

/** A finger needs this much; the main action of a screen gets a little more. */
export const touch = { least: 44, main: 48 } as const

/** The bar at the top of a screen, without the phone's own status bar. */
export const headerHeight = 56

/** Surfaces lift off the page by a soft shadow, never by a drawn border. */
export const shadow = {
  low: { boxShadow: '0px 1px 4px rgba(20, 49, 73, 0.08)' },
  high: { boxShadow: '0px 4px 16px rgba(20, 49, 73, 0.16)' },
} as const

/** What can be filled in or opened: a shade that stands out on a white card and on the page alike. */
export const field = {
  borderRadius: corner.m,
  borderWidth: 1,
  borderColor: 'rgba(52, 73, 94, 0.12)',
  backgroundColor: colors.colorBackgroundMedium,
} as const

/** A colour of the palette as a soft surface: the same hue, mostly see-through. Takes "#rrggbb". */
export const tint = (color: string, share = 0.1) =>
  color +
  Math.round(share * 255)
    .toString(16)
    .padStart(2, '0')

export const fontPresets: Record<keyof typeof fontStyles, TextStyle> = fontStyles

export const globalStyles = StyleSheet.create({
  /** The outermost area of a screen. */
  safeArea: { flex: 1, backgroundColor: colors.colorBackgroundDark },
  /** Mirrors a strip so that it starts on the right; each of its items carries the same mirror and reads normally. */
  reverse: { transform: [{ scaleX: -1 }] },
  processContainer: {
    flex: 1,
    paddingHorizontal: SCREEN.WIDTH * 0.02,
    paddingBottom: SCREEN.WIDTH * 0.02,
  },
})

/** One lasting style for each colour: a browser draws it sooner than one that is made anew with each drawing. */
function eachColor<Style extends object>(styleOf: (color: string) => Style) {
  const made = new Map<string, Style>()
  return (color: string) => {
    const style = made.get(color) ?? StyleSheet.create({ style: styleOf(color) }).style
    made.set(color, style)
    return style
  }
}
export const inColor = eachColor((color) => ({ color }))
export const onColor = eachColor((backgroundColor) => ({ backgroundColor }))
