/*
 * Draws the application's buttons by sending each type to the component that can show it. Square
 * and card types go to components of their own; all others, and a button without a type, are drawn
 * by `PlainButton` from a table of looks. There the caller's props win over the look, while the
 * disabled state wins over both in colour and background.
 */
import { StyleSheet, View } from 'react-native'

import { colors } from '../config/colors'
import { wordsOf } from '../texts/translator'
import {
  buttonSwitchStatus,
  buttonType,
  plainLooks,
  switchOff,
  type ButtonType,
  type CardButtonKey,
  type PlainButtonType,
  type SquareButtonType,
} from './buttonLooks'
import type { ButtonProps } from './buttonProps'
import { CardCustomize } from './Card'
import { CardButton } from './CardButton'
import { blueGradient, Gradient } from './Gradient'
import { Icon } from './Icon'
import { useKeptClear } from './keptClear'
import { Spinner } from './Spinner'
import { SquareButton } from './SquareButton'
import { space, tint } from './styles'
import { TextComponent } from './Text'
import { Touchable } from './Touchable'

export { buttonSwitchStatus, buttonType, type ButtonType } from './buttonLooks'
export type { ButtonProps } from './buttonProps'
export { CardButton, cardButtonType } from './CardButton'

/**
 * The list is widened to `string | undefined` so that a missing type can be looked up too. It
 * isn't found, so a button without a type counts as neither square nor card.
 */
const isSquare = (type?: ButtonType): type is SquareButtonType =>
  Object.values<string | undefined>(buttonType.squareButton).includes(type)
const isCard = (type?: ButtonType): type is CardButtonKey =>
  Object.values<string | undefined>(buttonType.cardButton).includes(type)

/** Every button of the application. The type fixes its look, the caller's styles are laid over it. */
export function Button(props: ButtonProps) {
  const { type } = props
  // Passing `type` again after the spread hands on the narrowed type; the one inside `props` is
  // still the wide one.
  if (isSquare(type)) return <SquareButton {...props} type={type} />
  if (isCard(type)) return <CardButton {...props} type={type} />
  return <PlainButton {...props} type={type} />
}

function PlainButton(props: ButtonProps & { type?: PlainButtonType }) {
  const { type, isLoading = false, disabled = false, style, status, activeOpacity, helpProps, description } = props
  // Called for every plain button because hooks must run in the same order on each render; only
  // the main types attach the ref.
  const keptClear = useKeptClear()
  const isMain = type === buttonType.submitOrSave || type === buttonType.gradientColor_lowRadius
  // Translated once here, since the text is both caption and spoken name. The caption therefore
  // sets `isTranslate` to false, or it would be looked up a second time.
  const text = wordsOf(props.children, props.isTranslate)
  // Only an explicit `off` makes a switch off; one without a status is drawn and announced as on.
  const isOff = type === buttonType.switchButton && status === buttonSwitchStatus.off
  const look = isOff ? switchOff : plainLooks[type ?? 'other']
  const color = disabled ? colors.text_GrayDark : look.color

  const caption = !!text && (
    <TextComponent
      type={props.textType ?? look.caption}
      color={color}
      isTranslate={false}
      numberOfLines={props.numberOfLines ?? 1}
      ellipsizeMode="tail"
      style={[styles.caption, props.textStyle]}
    >
      {text}
    </TextComponent>
  )
  const iconName = props.icon ?? look.icon
  const iconSize = props.iconSize ?? look.iconSize ?? 20
  // A look with `ownIconColor` passes no fill, so the caption's colour isn't forced on the icon. A
  // fill from the caller goes before both.
  const icon = iconName && (
    <Icon
      name={iconName}
      fill={props.fill ?? (look.ownIconColor ? undefined : color)}
      width={iconSize}
      height={iconSize}
      style={props.iconStyle}
    />
  )

  // The style may be a nested list, so it is flattened to find the background that finally
  // applies.
  const ownBackground = StyleSheet.flatten(style)?.backgroundColor
  const given = props.gradientColors ?? []
  // A gradient needs at least two colours, so a single one is ignored. Then a background from the
  // caller turns the gradient off, and without one the blue gradient is used.
  const shades = given.length > 1 ? given : ownBackground ? undefined : blueGradient

  // Loading blocks presses just as `disabled` does but keeps the normal look, and the name stays
  // readable while the spinner replaces the caption. The disabled style comes last, so it covers
  // the caller's background. A button 32 high gets 6 more on each side, which makes 44 to touch;
  // the others get 2.
  return (
    <Touchable
      ref={isMain ? keptClear : undefined}
      {...helpProps}
      name={props.name ?? text}
      onPress={props.onPress}
      disabled={isLoading || disabled}
      aria-busy={isLoading}
      hitSlop={look.box.minHeight === 32 ? 6 : 2}
      activeOpacity={activeOpacity}
      aria-checked={type === buttonType.switchButton ? !isOff : undefined}
      role={type === buttonType.switchButton ? 'radio' : 'button'}
      style={[styles.button, look.box, style, disabled && styles.disabled]}
    >
      {look.gradient && shades && !disabled && <Gradient shades={shades} />}
      {type === buttonType.help && <CardCustomize type="gradientGreen" style={StyleSheet.absoluteFill} />}
      {isLoading ? (
        <Spinner size={20} color={look.color} />
      ) : type === buttonType.spinnerButton ? (
        <>
          {icon}
          <View style={styles.toTheRight}>{caption}</View>
        </>
      ) : description ? (
        <View style={styles.lines}>
          <View style={styles.line}>
            {caption}
            {icon}
          </View>
          <TextComponent type="description" color={color} isTranslate={false}>
            {wordsOf(description, props.isTranslate)}
          </TextComponent>
        </View>
      ) : (
        <>
          {caption}
          {icon}
        </>
      )}
    </Touchable>
  )
}

/**
 * The help card fills the button from within, so `overflow: 'hidden'` keeps it inside the button's
 * corners. A shrinking caption lets a long text end in an ellipsis instead of pushing the icon
 * out.
 */
const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.s,
    paddingHorizontal: space.l,
    overflow: 'hidden',
  },
  disabled: { backgroundColor: tint(colors.text_BlueDark, 0.12), borderColor: 'transparent' },
  caption: { flexShrink: 1 },
  toTheRight: { flex: 1, alignItems: 'flex-end' },
  lines: { alignItems: 'center', paddingVertical: space.s, flexShrink: 1 },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.s },
})
