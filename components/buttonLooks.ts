/*
 * Maps the name of a plain button to its look: text type, colour, box and icon. `buttonType` is
 * the one list of names, and the types are derived from it, so a plain name added there without a
 * look in `plainLooks` fails to compile. The square and card groups have only their names here.
 * The looks are built by spreading a few base boxes and overriding single entries, so the order
 * within each object matters.
 */
import type { ViewStyle } from 'react-native'

import { colors } from '../config/colors'
import { iconsName, type IconName } from './Icon'
import { corner, field, tint, touch } from './styles'
import type { TextType } from './Text'

/**
 * Plain names enter the types by their key and grouped ones by their value, so a plain value has
 * to equal its key. A grouped value must differ from all plain ones, or the two kinds merge into
 * one string: hence `darkColor_boldText2` beside the plain `darkColor_boldText`.
 */
export const buttonType = {
  submitOrSave: 'submitOrSave',
  submitOrSaveNoGradient: 'submitOrSaveNoGradient',
  help: 'help',
  gradientColor_lowRadius: 'gradientColor_lowRadius',
  darkColor_boldText: 'darkColor_boldText',
  darkColor_normalText: 'darkColor_normalText',
  noDataCard: 'noDataCard',
  iconWithBorder: 'iconWithBorder',
  lightColor_normalText: 'lightColor_normalText',
  lightColor_normalText_withoutIcon: 'lightColor_normalText_withoutIcon',
  transparent_boldText: 'transparent_boldText',
  transparent_smallText: 'transparent_smallText',
  transparent_boldText_withBorder: 'transparent_boldText_withBorder',
  transparent_normalText: 'transparent_normalText',
  transparent_dark: 'transparent_dark',
  switchButton: 'switchButton',
  spinnerButton: 'spinnerButton',
  classOrCourseChoose: 'classOrCourseChoose',
  squareButton: {
    darkColor_boldText: 'darkColor_boldText2',
    transparent_icon_Text: 'transparent_icon_Text',
    transparent_withBorder: 'transparent_withBorder',
    circle: 'circle',
  },
  cardButton: {
    grade_process_without_icon: 'grade_process_without_icon',
    examQualitativeScore: 'examQualitativeScore',
    viewPager: 'viewPager',
  },
} as const

export const buttonSwitchStatus = { on: 'on', off: 'off' } as const

/**
 * Takes the values, not the keys: the member is `darkColor_boldText2`, not `darkColor_boldText`.
 */
export type SquareButtonType = (typeof buttonType.squareButton)[keyof typeof buttonType.squareButton]
export type CardButtonKey = (typeof buttonType.cardButton)[keyof typeof buttonType.cardButton]
/**
 * A new group has to be excluded here too, or its name would count as a plain button and demand a
 * look.
 */
export type PlainButtonType = Exclude<keyof typeof buttonType, 'squareButton' | 'cardButton'>
export type ButtonType = PlainButtonType | SquareButtonType | CardButtonKey

interface PlainLook {
  /**
   * Gives font and size; `color` then replaces the colour that comes with the type. A `button`
   * caption is blue by itself and turns white in `submitOrSave`.
   */
  caption: TextType
  color: string
  box: ViewStyle
  icon?: IconName
  iconSize?: number
  /** The icon keeps its own colours. */
  ownIconColor?: boolean
  /**
   * The looks that set this leave `backgroundColor` out of their box.
   */
  gradient?: boolean
}

const white = colors.text_White
/**
 * These boxes are shared: several looks use `main` or `normal` itself, not a copy, so changing one
 * in place would change them all. Looks that differ spread the box first and put their own entries
 * after it.
 */
const main: ViewStyle = { minHeight: touch.main, borderRadius: corner.m }
const normal: ViewStyle = { minHeight: touch.least, borderRadius: corner.m }
const small: ViewStyle = { minHeight: 40, borderRadius: corner.m }
/**
 * Rounder and lower than the others, with its own side padding because the caption would otherwise
 * touch the round ends.
 */
const chip: ViewStyle = { minHeight: 32, borderRadius: corner.round, paddingHorizontal: 12 }
/**
 * `flex-end` means the right only in a plain `row`; in `row-reverse` it would push the content to
 * the left.
 */
const toTheRight: ViewStyle = { justifyContent: 'flex-end' }

/** A colour that means "press me" fills the button; everything else stays quiet. */
export const plainLooks: Record<PlainButtonType | 'other', PlainLook> = {
  submitOrSave: { caption: 'button', color: white, box: main, gradient: true },
  submitOrSaveNoGradient: { caption: 'switchText', color: white, box: normal },
  gradientColor_lowRadius: { caption: 'button', color: white, box: main, gradient: true },
  darkColor_boldText: { caption: 'button', color: white, box: { ...normal, backgroundColor: colors.button_BlueDark } },
  darkColor_normalText: {
    caption: 'tag_small',
    color: white,
    box: { ...chip, backgroundColor: colors.button_Blue },
    iconSize: 14,
  },
  noDataCard: {
    caption: 'switchText',
    color: white,
    box: { ...normal, paddingHorizontal: 24, backgroundColor: colors.button_Blue },
    iconSize: 16,
  },
  iconWithBorder: {
    caption: 'description',
    color: colors.text_BlackLight,
    box: { ...normal, borderWidth: 1, borderColor: colors.colorGray_v4 },
    ownIconColor: true,
  },
  lightColor_normalText: {
    caption: 'description_large',
    color: colors.text_Black,
    box: { ...small, ...toTheRight, ...field },
  },
  lightColor_normalText_withoutIcon: {
    caption: 'description',
    color: colors.text_Black,
    box: { ...small, backgroundColor: colors.colorWhite },
  },
  transparent_boldText: { caption: 'button', color: colors.text_Blue, box: normal },
  transparent_smallText: { caption: 'labelMedium', color: colors.text_GrayDark, box: small, iconSize: 18 },
  transparent_boldText_withBorder: {
    caption: 'button',
    color: colors.text_BlueDark,
    box: { ...normal, borderWidth: 1, borderColor: colors.text_BlueDark },
    iconSize: 24,
  },
  transparent_normalText: { caption: 'tag_small', color: colors.text_Blue, box: { ...small, paddingHorizontal: 8 } },
  transparent_dark: { caption: 'button', color: white, box: { ...normal, backgroundColor: colors.button_transparent } },
  switchButton: {
    caption: 'switchText',
    color: white,
    box: { ...small, ...toTheRight, borderRadius: corner.round, backgroundColor: colors.colorRed },
    icon: iconsName.circleCheck,
  },
  spinnerButton: {
    caption: 'switchText',
    color: colors.text_BlackLight,
    box: { ...normal, ...field },
    icon: iconsName.triangle,
    iconSize: 18,
  },
  classOrCourseChoose: {
    caption: 'item',
    color: white,
    box: { ...small, ...toTheRight, backgroundColor: colors.colorPrimary },
    icon: iconsName.triangle,
    iconSize: 18,
  },
  help: { caption: 'button', color: white, box: normal },
  other: { caption: 'title', color: white, box: { ...main, backgroundColor: colors.button_Blue } },
}

/**
 * Built from the switched-on look, so caption type, height, radius and alignment stay equal and
 * the button doesn't jump when it is switched. The box needs a spread of its own: the outer one is
 * shallow, and a `box` with only a background would lose the `minHeight` of 40 and the rest. The
 * new background stands after that spread, or the red would remain.
 */
export const switchOff: PlainLook = {
  ...plainLooks.switchButton,
  color: colors.text_Black,
  box: { ...plainLooks.switchButton.box, backgroundColor: tint(colors.text_Black, 0.08) },
  icon: iconsName.circle,
}
