/*
 * Puts a pressable area with an optional icon and caption inside a card surface. The button's
 * `type` picks an entry of `looks`, which sets the surface, the colours and sometimes a box size.
 * That look goes to `CardCustomize` for the outside and to the icon and caption for the inside.
 * Outer size and background belong to the card, while the press and the content's layout belong to
 * the `Touchable` within it.
 */
import { StyleSheet, View, type ViewStyle } from 'react-native'

import { colors } from '../config/colors'
import { BUTTON, SCREEN } from '../config/sizes'
import { wordsOf } from '../texts/translator'
import { buttonType, type CardButtonKey } from './buttonLooks'
import type { ButtonExtras } from './buttonProps'
import { CardCustomize, type CardType } from './Card'
import { Icon, iconsName } from './Icon'
import { corner, space } from './styles'
import { TextComponent, type Caption } from './Text'
import { Touchable } from './Touchable'

/** How a card button that is used directly lays out its icon and caption. */
export const cardButtonType = { row: 'row', column: 'column' } as const

type CardButtonProps = Caption &
  ButtonExtras & {
    /**
     * `row` changes the layout; `column` has no branch or look of its own and draws like a button
     * without a type.
     */
    type?: CardButtonKey | keyof typeof cardButtonType
    /** False leaves the icon in its own colours. */
    isChangeIconColor?: boolean
  }

const { grade_process_without_icon, examQualitativeScore, viewPager } = buttonType.cardButton

/**
 * `card` is handed on as the kind of `CardCustomize`; `color` serves the caption and, unless
 * `fill` or `isChangeIconColor` says otherwise, the icon.
 */
interface Look {
  card?: CardType
  background: string
  color: string
  box?: ViewStyle
}

const other: Look = { background: colors.colorBackground, color: colors.text_BlackLight }
const looks: Partial<Record<NonNullable<CardButtonProps['type']>, Look>> = {
  [grade_process_without_icon]: { ...other, card: 'card_with_Top_Tag' },
  [examQualitativeScore]: {
    card: 'card_with_Right_Left_Tag',
    background: colors.colorBackgroundDark,
    color: colors.colorBlack,
    box: { height: BUTTON.HEIGHT.medium, minWidth: BUTTON.WIDTH.big },
  },
  [viewPager]: { background: colors.colorBackground, color: colors.colorBlack },
}

/** A card that is pressed: a grade to choose, an arrow of a pager, a report. */
export function CardButton(props: CardButtonProps) {
  const { type, fill, iconSize = 22 } = props
  // A missing type and a type without an entry in `looks` both end at `other`.
  const look = (type && looks[type]) ?? other
  // Resolved once here because the text is both the caption and the fallback for the spoken name;
  // the caption below therefore turns translation off.
  const text = wordsOf(props.children, props.isTranslate)
  const isPager = type === viewPager
  const isRow = type === cardButtonType.row
  // A caller's icon beats the pager's arrow; outside a pager there is no default icon.
  const icon = props.icon ?? (isPager ? (props.isRight ? iconsName.arrowRight : iconsName.arrowLeft) : undefined)
  // With a `SCREEN.WIDTH` of 400 a pager arrow is 40 wide and 140 high, or 240 high if
  // `isQualitative`. It comes after `styles.card` in the style list and so replaces that height,
  // yet `props.style` can still override it.
  const pagerBox = isPager && { width: SCREEN.WIDTH * 0.1, height: SCREEN.WIDTH * (props.isQualitative ? 0.6 : 0.35) }
  return (
    <CardCustomize
      type={look.card}
      colorTag={props.colorTag}
      style={[
        styles.card,
        !isPager && styles.stretching,
        { backgroundColor: look.background },
        look.box,
        pagerBox,
        props.style,
      ]}
    >
      <Touchable
        {...props.helpProps}
        name={props.name ?? text}
        onPress={props.onPress}
        disabled={props.disabled}
        activeOpacity={props.activeOpacity}
        style={[styles.content, look.card && styles.cut, isRow && styles.row, props.cardStyle]}
      >
        {icon && (
          <View style={isRow && styles.half}>
            <Icon
              name={icon}
              width={iconSize}
              height={iconSize}
              fill={fill ?? (props.isChangeIconColor === false ? undefined : look.color)}
              style={props.iconStyle}
            />
          </View>
        )}
        {!!text && (
          <View style={isRow && styles.lowerHalf}>
            <TextComponent type="CardButtonText" color={look.color} isTranslate={false} style={props.textStyle}>
              {text}
            </TextComponent>
          </View>
        )}
      </Touchable>
    </CardCustomize>
  )
}

const styles = StyleSheet.create({
  card: { height: BUTTON.CARD_BUTTON.HEIGHT.small },
  stretching: { flex: 1, minWidth: 0 },
  content: {
    flex: 1,
    alignSelf: 'stretch',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.xs,
    borderRadius: corner.l,
  },
  // A card with colour tags cuts its content itself.
  cut: { borderRadius: 0 },
  row: { flexDirection: 'row', padding: SCREEN.WIDTH * 0.05 },
  half: { flex: 1, alignItems: 'center' },
  lowerHalf: { flex: 1, alignSelf: 'flex-end' },
})
