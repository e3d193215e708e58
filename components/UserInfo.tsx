/*
 * Draws a person as a header row, as a card in a list, or as the row that opens into a form for
 * adding one. `UserInfo` picks the layout by `type` and hands the texts to `Line` and the picture
 * to `Avatar`, which share their styles across the layouts. Whether the form is open is decided by
 * the caller; the component itself only keeps track of a photo that failed to load. Rows run in
 * `row-reverse`, so the first child in the code stands at the right.
 */
import { Image, type ImageStyle } from 'expo-image'
import type { ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'

import { colors } from '../config/colors'
import { CARD } from '../config/sizes'
import { spoken_close } from '../texts/keys'
import { t } from '../texts/translator'
import { GetNormalisedSource_forFastImage } from '../utils/files'
import { CardCustomize } from './Card'
import { Icon, iconsName } from './Icon'
import { IconButton } from './IconButton'
import { space } from './styles'
import { TextComponent, type TextType } from './Text'
import { usePhotoTry } from './usePhotoTry'

/**
 * Each value repeats its key: the `type` prop is typed by the keys, while the switch below
 * compares it with the values.
 */
export const userInfo_type = {
  item: 'item',
  header: 'header',
  headerWithoutImage: 'headerWithoutImage',
  itemWithoutText: 'itemWithoutText',
  addStudent: 'addStudent',
} as const

interface UserInfoProps {
  type: keyof typeof userInfo_type
  firstText?: string | null
  secondText?: string | null
  imageUrl?: string | null
  onPress?: () => void
  /** Stand at the left: buttons, a grade, a mark. */
  children?: ReactNode
  /**
   * Goes to the outermost box: the row of a header, the card of an item, the plain view around the
   * card in `addStudent`.
   */
  style?: StyleProp<ViewStyle>
  /** These two only in `item`: the name takes the picture's place; a line below it says whose list the person is from. */
  isWithoutImage?: boolean
  /**
   * Any text here also tightens the line height and padding of the whole card.
   */
  thirdText?: string
  /** These four only in `header`. */
  firstTextType?: TextType
  secondTextType?: TextType
  /**
   * Reaches both lines of the header.
   */
  textStyle?: StyleProp<TextStyle>
  /**
   * Comes after the disc's own size and can override it; the icon shown without a photo keeps the
   * size worked out from the disc.
   */
  imageCustomStyle?: StyleProp<ImageStyle>
  /** These two only in `addStudent`. */
  isOpen?: boolean
  titleView?: ReactNode
  /** What a screen reader says of `addStudent`, in finished words; people are called by their texts. */
  name?: string
}

/** A person: the picture at the right, two lines of name, and what belongs to them at the left. */
export function UserInfo(props: UserInfoProps) {
  const { type, firstText, secondText, thirdText, imageUrl, onPress, children, style } = props
  // Serves both as a flag and as a style: it is the style when there is a third text and otherwise
  // a falsy value, which React Native skips in a style list.
  const dense = !!thirdText && styles.denseLine
  switch (type) {
    case userInfo_type.header:
    case userInfo_type.headerWithoutImage: {
      const withImage = type === userInfo_type.header
      // Without the picture the caller's text style is dropped, and so are both text types, which
      // fall back to `button` and `description`.
      const extra = withImage && props.textStyle
      return (
        <View style={[styles.header, style]}>
          {withImage && <Avatar address={imageUrl} disc={discs.header} style={props.imageCustomStyle} />}
          <View style={styles.texts}>
            <Line
              lines={2}
              role="heading"
              type={(withImage && props.firstTextType) || 'button'}
              color={colors.text_Black}
              style={extra}
            >
              {firstText}
            </Line>
            {!!secondText && (
              <Line
                type={(withImage && props.secondTextType) || 'description'}
                color={colors.text_BlackLight}
                style={extra}
              >
                {secondText}
              </Line>
            )}
          </View>
          {children}
        </View>
      )
    }
    case userInfo_type.item:
    case userInfo_type.itemWithoutText: {
      // `itemWithoutText` gets the text column after all once either text is not null. An empty
      // string counts as a text here, so it keeps its line, while null for both leaves the whole
      // width to the children.
      const withTexts = type === userInfo_type.item || firstText != null || secondText != null
      return (
        <CardCustomize
          type="rightMoreRadius"
          onPress={onPress}
          style={[styles.item, dense && styles.dense, props.isWithoutImage && styles.itemText, style]}
        >
          {!props.isWithoutImage && <Avatar address={imageUrl} disc={discs.item} />}
          {withTexts && (
            <View style={[styles.texts, dense && styles.denseTexts]}>
              {(!!firstText || type === userInfo_type.itemWithoutText) && (
                <Line type="tag_small" color={colors.text_BlackLight} style={dense}>
                  {firstText}
                </Line>
              )}
              <Line type="switchText" color={colors.text_Black} style={dense}>
                {secondText}
              </Line>
              {!!thirdText && (
                <Line type="date" color={colors.text_GrayDark} style={dense}>
                  {thirdText}
                </Line>
              )}
            </View>
          )}
          {withTexts ? children : <View style={styles.free}>{children}</View>}
        </CardCustomize>
      )
    }
    case userInfo_type.addStudent:
      // Both take the same `onPress`: in the closed row it sits on the card, in the open form on
      // the close button, so the caller can use one handler to toggle `isOpen`.
      return props.isOpen ? <OpenForm {...props} /> : <AddRow {...props} />
    default:
      return null
  }
}

/**
 * The plus sits in the same disc as the pictures of `item`, so this row lines up with the people
 * in a list.
 */
const AddRow = ({ onPress, children, style, name = '' }: UserInfoProps) => (
  <View style={style}>
    <CardCustomize type="rightMoreRadius" name={name} onPress={onPress} style={styles.item}>
      <View style={[discs.item, styles.add]}>
        <Icon name={iconsName.add} width={24} height={24} fill={colors.colorWhite} />
      </View>
      <View style={styles.free}>{children}</View>
    </CardCustomize>
  </View>
)

/**
 * The card gets no `onPress` here, or a touch between the fields would close the form. The title
 * row runs in plain `row`, which puts the close button last and so at the right, where the plus
 * was.
 */
const OpenForm = ({ onPress, children, style, titleView }: UserInfoProps) => (
  <View style={style}>
    <CardCustomize type="rightMoreRadius" style={styles.form}>
      <View style={styles.formTitle}>
        <View style={styles.free}>{titleView}</View>
        <IconButton
          icon={iconsName.close}
          name={t(spoken_close)}
          size={20}
          fill={colors.colorWhite}
          onPress={onPress}
          style={styles.close}
        />
      </View>
      {children}
    </CardCustomize>
  </View>
)

interface LineProps {
  type: TextType
  color: string
  style?: StyleProp<TextStyle>
  role?: 'heading'
  lines?: number
  children?: string | null
}

/**
 * Names are finished texts, hence no lookup. `TextComponent` centres by default and applies the
 * caller's style later, so `styles.line` wins and sets the text to the right.
 */
const Line = ({ type, color, style, role, lines = 1, children }: LineProps) => (
  <TextComponent
    type={type}
    color={color}
    role={role}
    isTranslate={false}
    numberOfLines={lines}
    ellipsizeMode="tail"
    style={[styles.line, style]}
  >
    {children}
  </TextComponent>
)

/**
 * Half the side as radius makes a circle: 48 gives 24.
 */
const discOf = (size: number) => ({ width: size, height: size, borderRadius: size / 2 })
const discs = StyleSheet.create({ header: discOf(CARD.height.userInfoHeaderImage), item: discOf(48) })

interface AvatarProps {
  address?: string | null
  disc: ReturnType<typeof discOf>
  style?: StyleProp<ImageStyle>
}

/**
 * Shows the person icon both when the address yields no source and when loading has failed; `fail`
 * reports the error and `isFailed` brings the icon on the next drawing.
 */
function Avatar({ address, disc, style }: AvatarProps) {
  const source = GetNormalisedSource_forFastImage(address)
  // Has to stay above the branch: a hook must run on every drawing, with or without a picture.
  const { isFailed, fail } = usePhotoTry(address)
  if (source && !isFailed) {
    const look = [styles.avatar, disc, style]
    return (
      <Image accessibilityLabel="" source={source} contentFit="cover" transition={150} onError={fail} style={look} />
    )
  }
  // Follows the disc, so the icon keeps its proportion in both sizes: a disc of 48 gives 26.88.
  const icon = disc.width * 0.56
  return (
    <View style={[styles.avatar, styles.nobody, disc, style]}>
      <Icon name={iconsName.user} width={icon} height={icon} fill={colors.userIcon} />
    </View>
  )
}

/**
 * The dense numbers belong together: three lines of 18 plus twice 3 of padding make 60, exactly
 * the `minHeight` of `item`. The usual padding of 6 fits the picture in the same way, 48 + 12 =
 * 60. `dense` has to name `paddingVertical` again, since that key outranks `padding`.
 */
const styles = StyleSheet.create({
  header: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    gap: space.m,
    minHeight: CARD.height.userInfoHeader,
    paddingHorizontal: space.m,
  },
  item: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    gap: space.m,
    minHeight: 60,
    padding: space.s,
    paddingVertical: 6,
  },
  itemText: { paddingRight: space.l },
  texts: { flex: 1, minWidth: 0, alignItems: 'flex-end', gap: 2 },
  line: { textAlign: 'right' },
  /** Three lines make the card no higher than two. */
  dense: { paddingVertical: 3 },
  denseTexts: { gap: 0 },
  denseLine: { lineHeight: 18 },
  free: { flex: 1, minWidth: 0 },
  avatar: { backgroundColor: colors.backgroundUserImage },
  nobody: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.reminderIcon },
  add: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.text_Blue },
  form: { padding: space.m, gap: space.m, borderTopRightRadius: 35, borderBottomRightRadius: 35 },
  formTitle: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  close: { backgroundColor: colors.text_Blue },
})
