/*
 * Draws the surfaces that hold screen content: a plain white card, variants picked by kind, a
 * lined row and a separator. `CardCustomize` switches on `type` and arranges the small private
 * pieces (arrow, coloured strip, two-layer stack) around the caller's children, falling back to
 * the plain `Card`. Nothing here holds state, so the output follows from the props. In a style
 * array later entries win, and the place of the caller's `style` differs by kind; that place
 * decides what a caller can override.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { colors } from '../config/colors'
import type { TextKey } from '../texts/fa'
import { blueGradient, Gradient, greenGradient } from './Gradient'
import { Icon, iconsName, type IconName } from './Icon'
import { corner, shadow, space } from './styles'
import { TextComponent } from './Text'
import { Touchable } from './Touchable'

/**
 * Each value repeats its key, so callers can pass `cardType.gray` or the plain string 'gray'. A
 * key added here without a case in `CardCustomize` still compiles and draws the default card.
 */
export const cardType = {
  doubleCard: 'doubleCard',
  doubleCard_withIcon: 'doubleCard_withIcon',
  card_with_IconAndColorTag: 'card_with_IconAndColorTag',
  card_with_Icon: 'card_with_Icon',
  card_with_Top_Tag: 'card_with_Top_Tag',
  card_with_Right_Left_Tag: 'card_with_Right_Left_Tag',
  dark_with_title: 'dark_with_title',
  gradient: 'gradient',
  gradientTwoCornerRadius: 'gradientTwoCornerRadius',
  gradientGreen: 'gradientGreen',
  white_with_line: 'white_with_line',
  moreRadius: 'moreRadius',
  rightMoreRadius: 'rightMoreRadius',
  gray: 'gray',
  white: 'white',
} as const

export type CardType = keyof typeof cardType

interface BoxProps {
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/**
 * The extra props are each read by only some kinds and ignored by the others; the compiler doesn't
 * tie them to `type`.
 */
interface CardProps extends BoxProps {
  type?: CardType
  /** Title row of `dark_with_title`. */
  title?: TextKey
  icon?: IconName
  renderButton?: () => ReactNode
  /** `white_with_line` without its line. */
  hideLine?: boolean
  /**
   * Colours the strips of `card_with_Top_Tag` and `card_with_Right_Left_Tag`; the strip of
   * `card_with_IconAndColorTag` has a fixed blue.
   */
  colorTag?: string
  /** Only a `rightMoreRadius` card can be pressed. */
  onPress?: () => void
  /** False leaves out the arrow of `card_with_Icon`. */
  hasIcon?: boolean
  /** What a screen reader says of a pressable card, in finished words. */
  name?: string
}

/** A white surface on the page. */
export const Card = ({ style, children }: BoxProps) => <View style={[styles.card, style]}>{children}</View>

const OpenMark = () => (
  <Icon name={iconsName.arrowLeft} width={20} height={20} fill={colors.text_GrayLight} style={styles.openMark} />
)

/**
 * Without a colour the strip is transparent but still takes up its 6 points.
 */
const TagBar = ({ color, style }: { color?: string; style: ViewStyle }) => (
  <View style={[style, { backgroundColor: color }]} />
)

/**
 * The back layer comes first, so the front card is painted over it. The front needs at least 52
 * and the bottom padding adds 8, which makes a stack of 60 or more; of the back's 32 points only
 * the lowest 8 show.
 */
const Stacked = ({ style, children }: BoxProps) => (
  <View style={[styles.stack, style]}>
    <View style={styles.stackBack} />
    <Card style={styles.stackFront}>{children}</Card>
  </View>
)

/** The surfaces on which screens lay out their content, by kind. */
export function CardCustomize({ type, style, children, colorTag, ...rest }: CardProps) {
  switch (type) {
    case cardType.doubleCard:
      return <Stacked style={style}>{children}</Stacked>
    case cardType.doubleCard_withIcon:
      return (
        <Stacked style={style}>
          <View style={styles.row}>
            <OpenMark />
            {children}
          </View>
        </Stacked>
      )
    // `style` stands before `row` and `cut`, so a caller can't undo the row or the clipping, which
    // trims the strip to the card's rounded corners.
    case cardType.card_with_IconAndColorTag:
      return (
        <Card style={[style, styles.row, styles.cut]}>
          <OpenMark />
          {children}
          <TagBar style={styles.sideTag} color={colors.card_Blue} />
        </Card>
      )
    case cardType.card_with_Icon:
      return (
        <Card style={[style, styles.row]}>
          {rest.hasIcon !== false && <OpenMark />}
          {children}
        </Card>
      )
    // `topTagged` follows the caller's style, so its zero `marginTop` and its `corner.m` radius
    // win over the same properties given from outside.
    case cardType.card_with_Top_Tag:
      return (
        <Card style={[style, styles.cut, styles.topTagged]}>
          <TagBar style={styles.topTag} color={colorTag} />
          {children}
        </Card>
      )
    case cardType.card_with_Right_Left_Tag:
      return (
        <Card style={[style, styles.row, styles.cut]}>
          <TagBar style={styles.sideTag} color={colorTag} />
          {children}
          <TagBar style={styles.sideTag} color={colorTag} />
        </Card>
      )
    // Here `style` comes last, so a caller can change the padding or background. The button, if
    // there is one, stands before the title, and the icon closes the row.
    case cardType.dark_with_title:
      return (
        <View style={[styles.dark, style]}>
          <View style={styles.darkTitle}>
            {rest.renderButton?.()}
            <TextComponent type="title" color={colors.text_White} numberOfLines={1}>
              {rest.title}
            </TextComponent>
            <Icon name={rest.icon ?? iconsName.note} width={22} height={22} fill={colors.text_White} />
          </View>
          {children}
        </View>
      )
    // `styles[type]` works because these three kinds have style entries of the same name; renaming
    // one side alone breaks the lookup. The gradient comes before the children so that they are
    // painted over it.
    case cardType.gradient:
    case cardType.gradientTwoCornerRadius:
    case cardType.gradientGreen:
      return (
        <View style={[styles[type], styles.cut, style]}>
          <Gradient shades={type === cardType.gradientGreen ? greenGradient : blueGradient} />
          {children}
        </View>
      )
    case cardType.white_with_line:
      return (
        <View style={[styles.wide, style]}>
          {children}
          {!rest.hideLine && (
            <View style={styles.blueLine}>
              <Gradient shades={blueGradient} />
            </View>
          )}
        </View>
      )
    case cardType.moreRadius:
      return <Card style={[style, styles.moreRadius]}>{children}</Card>
    // Both branches share `looks`, so the card has the same shape whether or not it can be
    // pressed. The radius of 50 replaces `corner.l` at the right corners only, as a single
    // corner's radius beats the general one.
    case cardType.rightMoreRadius: {
      const looks = [styles.card, styles.rightMoreRadius, style]
      return rest.onPress ? (
        <Touchable name={rest.name} onPress={rest.onPress} style={looks}>
          {children}
        </Touchable>
      ) : (
        <View style={looks}>{children}</View>
      )
    }
    // `field` gives both kinds their corners; the entry named after the kind adds the background
    // and, for gray, a minimum height of 56.
    case cardType.gray:
    case cardType.white:
      return <View style={[styles.field, styles[type], style]}>{children}</View>
    // Also reached when `type` is undefined, which is what `CardButton` passes for a look without
    // a card kind.
    default:
      return <Card style={style}>{children}</Card>
  }
}

/** A white row with a thin line below. */
export const CardSection = ({ style, children }: BoxProps) => <View style={[styles.section, style]}>{children}</View>

/** Separates the parts of a light box or of a list. */
export const Line = ({ style }: { style?: StyleProp<ViewStyle> }) => <View style={[styles.line, style]} />

const styles = StyleSheet.create({
  card: { backgroundColor: colors.colorWhite, borderRadius: corner.l, ...shadow.low },
  row: { flexDirection: 'row', alignItems: 'center' },
  cut: { overflow: 'hidden' },
  openMark: { marginHorizontal: space.s, alignSelf: 'center' },
  stack: { minHeight: 56, paddingBottom: 8 },
  stackFront: { flexGrow: 1, minHeight: 52 },
  stackBack: {
    position: 'absolute',
    left: '3%',
    right: '3%',
    bottom: 0,
    height: 32,
    borderRadius: corner.l,
    backgroundColor: colors.colorGray_v9,
  },
  sideTag: { alignSelf: 'stretch', width: 6 },
  topTagged: { marginTop: 0, borderRadius: corner.m },
  topTag: { height: 6 },
  dark: { width: '100%', padding: space.l, backgroundColor: colors.card_darkBlue },
  darkTitle: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: space.s,
    marginBottom: space.m,
  },
  gradient: { borderRadius: corner.l },
  gradientTwoCornerRadius: { borderTopLeftRadius: corner.xl, borderTopRightRadius: corner.xl },
  gradientGreen: { borderBottomLeftRadius: corner.l, borderBottomRightRadius: corner.l },
  wide: { width: '100%', backgroundColor: colors.colorWhite },
  blueLine: { height: 3, overflow: 'hidden' },
  moreRadius: { borderRadius: 40 },
  rightMoreRadius: { borderTopRightRadius: 50, borderBottomRightRadius: 50 },
  field: { borderRadius: corner.m },
  gray: { minHeight: 56, backgroundColor: colors.colorBackgroundMedium },
  white: { backgroundColor: colors.colorWhite },
  section: {
    flexDirection: 'row',
    backgroundColor: colors.colorWhite,
    borderBottomWidth: 1,
    borderBottomColor: colors.colorGray_v5,
  },
  line: { alignSelf: 'center', width: '90%', height: 2, borderRadius: 1, backgroundColor: colors.colorGray_v7 },
})
