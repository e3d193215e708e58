/*
 * Draws the square form of a button, with its icon above its caption. The type picks a row of
 * `looks`, which supplies colours, icon size and box; props of the caller then override single
 * parts of it. The caption is resolved once and serves both as visible text and as the spoken
 * name.
 */
import { StyleSheet, type ViewStyle } from 'react-native'

import { colors } from '../config/colors'
import { BUTTON } from '../config/sizes'
import { wordsOf } from '../texts/translator'
import { buttonType, type SquareButtonType } from './buttonLooks'
import type { ButtonProps } from './buttonProps'
import { Icon } from './Icon'
import { corner, shadow, space } from './styles'
import { TextComponent, type TextType } from './Text'
import { Touchable } from './Touchable'

/**
 * Taken from `buttonType` so that the keys of the table below are the very values callers pass as
 * `type`.
 */
const { darkColor_boldText, transparent_icon_Text, transparent_withBorder, circle } = buttonType.squareButton

const looks: Record<SquareButtonType, { caption: TextType; color: string; iconSize: number; box: ViewStyle }> = {
  [darkColor_boldText]: {
    caption: 'switchText',
    color: colors.text_White,
    iconSize: 24,
    box: { backgroundColor: colors.button_Blue, borderRadius: corner.l },
  },
  [transparent_icon_Text]: {
    caption: 'description',
    color: colors.text_Blue,
    iconSize: 22,
    box: { borderRadius: corner.m },
  },
  [transparent_withBorder]: {
    caption: 'description',
    color: colors.text_Black,
    iconSize: 24,
    box: { backgroundColor: colors.colorWhite, borderRadius: corner.l, ...shadow.low },
  },
  [circle]: {
    caption: 'description',
    color: colors.text_Black,
    iconSize: 28,
    box: { backgroundColor: colors.button_Yellow, borderRadius: corner.round },
  },
}

/** A tile: the icon above the caption. Reached through `Button`. */
export function SquareButton(props: ButtonProps & { type: SquareButtonType }) {
  // `fill` recolours the icon alone; the caption keeps the look's colour unless `textStyle`
  // changes it.
  const look = looks[props.type]
  // Needed for the circle as well: it draws no caption, but a screen reader still gets the text,
  // unless `name` is given.
  const text = wordsOf(props.children, props.isTranslate)
  const size = props.iconSize ?? look.iconSize
  return (
    <Touchable
      {...props.helpProps}
      name={props.name ?? text}
      onPress={props.onPress}
      disabled={props.isLoading || props.disabled}
      activeOpacity={props.activeOpacity}
      style={[styles.square, look.box, props.style]}
    >
      {props.icon && (
        <Icon name={props.icon} fill={props.fill ?? look.color} width={size} height={size} style={props.iconStyle} />
      )}
      {!!text && props.type !== circle && (
        <TextComponent type={look.caption} color={look.color} isTranslate={false} style={props.textStyle}>
          {text}
        </TextComponent>
      )}
    </Touchable>
  )
}

/**
 * `props.style` comes last in the list above, so a caller can change even width and height.
 */
const styles = StyleSheet.create({
  square: {
    width: BUTTON.HEIGHT.veryBig,
    height: BUTTON.HEIGHT.veryBig,
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.xs,
  },
})
