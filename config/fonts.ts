import { isBrowser, isiOS } from './platform'

export const FONT_WEIGHT = { BOLD: '700', LIGHT: '300', MEDIUM: '500', NORMAL: '400' } as const

/** The names under which the font files are registered. */
export const fontFamilies = {
  Bold: 'IRANSansMobile(FaNum)_Bold',
  Medium: 'IRANSansMobile(FaNum)_Medium',
  Light: 'IRANSansMobile(FaNum)_Light',
  Normal: 'IRANSansMobile(FaNum)',
} as const

/** A browser reads a family name with brackets only in quotes. */
const inStyle = (name: string) => (isBrowser ? `"${name}"` : name)

/** Family names as styles use them: a Persian sans-serif face with Persian digits, or in English builds with plain ones. */
export const FONT = {
  Bold: inStyle(fontFamilies.Bold),
  Medium: inStyle(fontFamilies.Medium),
  Light: inStyle(fontFamilies.Light),
  Normal: inStyle(fontFamilies.Normal),
}

/** Each cut is a family of its own. iPhones keep the weight beside it, for texts that show in the system's own face. */
const preset = (family: keyof typeof FONT, weight: (typeof FONT_WEIGHT)[keyof typeof FONT_WEIGHT]) => ({
  fontFamily: FONT[family],
  ...(isiOS && { fontWeight: weight }),
})

export const fontStyles = {
  bold: preset('Bold', FONT_WEIGHT.BOLD),
  medium: preset('Medium', FONT_WEIGHT.MEDIUM),
  light: preset('Light', FONT_WEIGHT.LIGHT),
  normal: preset('Normal', FONT_WEIGHT.NORMAL),
  /** The system's own face: digits look as they were typed, as addresses and names of files need it. */
  asTyped: { fontFamily: isiOS ? 'System' : 'sans-serif' },
}
