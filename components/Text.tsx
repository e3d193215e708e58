import type { ReactNode } from 'react'
import {
  StyleSheet,
  Text,
  View,
  type GestureResponderEvent,
  type StyleProp,
  type TextProps,
  type TextStyle,
  type ViewStyle,
} from 'react-native'

import { colors } from '../config/colors'
import { isBrowser, isiOS } from '../config/platform'
import { TEXT_SIZE } from '../config/sizes'
import type { TextKey } from '../texts/fa'
import { t } from '../texts/translator'
import { fromAddress } from '../utils/inAddress'
import { processFlags } from '../utils/processFlags'
import { inReadingOrder } from '../utils/readingOrder'
import { usePress } from '../utils/taps'
import { corner, fontPresets, inColor, space } from './styles'

export const textType = {
  headerTitle: 'headerTitle',
  title: 'title',
  subTitle: 'subTitle',
  button: 'button',
  label: 'label',
  labelMedium: 'labelMedium',
  tag_small: 'tag_small',
  hint_large: 'hint_large',
  description_large: 'description_large',
  switchText: 'switchText',
  description: 'description',
  item: 'item',
  date: 'date',
  error: 'error',
  noData: 'noData',
  CardButtonText: 'CardButtonText',
} as const

export type TextType = keyof typeof textType

const look = (color: string, fontSize: number, preset: keyof typeof fontPresets): TextStyle => ({
  ...fontPresets[preset],
  color,
  fontSize,
})

const looks: Record<TextType, TextStyle> = StyleSheet.create({
  headerTitle: look(colors.text_Header, TEXT_SIZE.HEADER, 'bold'),
  title: look(colors.colorPrimary, TEXT_SIZE.VERY_Big, 'bold'),
  subTitle: look(colors.text_Error, TEXT_SIZE.SMALL, 'bold'),
  button: look(colors.text_Blue, TEXT_SIZE.BIG, 'bold'),
  label: look(colors.text_Blue, TEXT_SIZE.LABEL, 'bold'),
  labelMedium: look(colors.text_Blue, TEXT_SIZE.LABEL, 'normal'),
  tag_small: look(colors.text_White, TEXT_SIZE.SMALL, 'normal'),
  hint_large: look(colors.text_GrayDark, TEXT_SIZE.VERY_Big, 'normal'),
  description_large: look(colors.text_Blue, TEXT_SIZE.BIG, 'normal'),
  switchText: look(colors.text_GrayDark, TEXT_SIZE.MEDIUM, 'bold'),
  description: look(colors.text_BlackLight, TEXT_SIZE.MEDIUM, 'normal'),
  item: look(colors.text_Blue, TEXT_SIZE.MEDIUM, 'bold'),
  date: look(colors.text_GrayDark, TEXT_SIZE.COUNTER, 'normal'),
  error: look(colors.text_Error, TEXT_SIZE.SMALL, 'normal'),
  noData: look(colors.text_Blue, TEXT_SIZE.BIG, 'normal'),
  CardButtonText: look(colors.text_BlackLight, TEXT_SIZE.SMALL, 'normal'),
})

/** A text key, looked up whenever it is drawn; with the lookup off the text itself: a name, a number, a server's words. */
type Wording = { isTranslate?: true; children?: TextKey } | { isTranslate: false; children?: ReactNode }

/** The same for controls that show one plain text. */
export type Caption = { isTranslate?: true; children?: TextKey } | { isTranslate: false; children?: string }

type TextComponentProps = Wording &
  Pick<
    TextProps,
    'numberOfLines' | 'ellipsizeMode' | 'onPress' | 'onLongPress' | 'role' | 'selectable' | 'aria-live'
  > & {
    type?: TextType
    color?: string
    style?: StyleProp<TextStyle>
  }

const plain = looks.description

const TextToPress = ({ onPress, ...rest }: TextProps) => <Text {...rest} onPress={usePress(onPress)} />

function draw({ type, color, style, ...rest }: TextComponentProps, last?: TextStyle) {
  const { isTranslate, children, ...others } = rest
  const text = isTranslate === false ? children : children && t(children)
  const base = type ? looks[type] : plain
  const Run = others.onPress ? TextToPress : Text
  return (
    <Run
      allowFontScaling={false}
      {...others}
      style={[base, styles.text, color ? inColor(color) : undefined, style, last]}
    >
      {typeof text === 'string' ? inReadingOrder(text) : text}
    </Run>
  )
}

/**
 * A text as a block. It is centred and gives way in a row; `textAlign: 'right'` in the caller's style makes it a line
 * of a Persian column.
 */
export function TextComponent(props: TextComponentProps) {
  // The demo school is read by people without Persian: the system's own font shows there, in the same weight.
  const systemFont = isiOS && processFlags.isEnglishSchoolForIOS !== false
  return draw(props, systemFont ? { fontFamily: undefined } : undefined)
}

/** The same text as a run inside another text: a red count, a name in bold. */
export const TextComponentWithoutView = (props: TextComponentProps) => draw(props)

type TypedTextProps = Pick<TextComponentProps, 'type' | 'color' | 'style' | 'onLongPress'> & {
  children: string
  /** Makes it a link. */
  href?: string
  onPress?: (href: string) => void
}

/** A run inside another text that keeps its digits and its direction: an address, the end of a file's name. */
export function TypedText({ children, href, onPress, style, ...rest }: TypedTextProps) {
  const link = href !== undefined && {
    role: 'link' as const,
    onPress(event: GestureResponderEvent) {
      event.preventDefault() // The browser would follow it by itself, too.
      onPress?.(href)
    },
  }
  return draw({
    ...rest,
    ...link,
    ...(isBrowser && { dir: 'ltr', href }),
    isTranslate: false,
    children: isBrowser ? children : `${leftToRight}${children}${leftToRight}`,
    style: [fontPresets.asTyped, style],
  })
}

/** Without these signs a phone draws the last slash of an address at its beginning. */
const leftToRight = '\u200e'

/** A file's name, which phones send as an address has it. Between Persian words its ending would stand before its number. */
export function FileName({
  children,
  ...rest
}: Omit<TextComponentProps, 'isTranslate' | 'children'> & { children: string }) {
  const name = fromAddress(children)
  const end = /[\w-][\w.-]*$/.exec(name)?.[0] ?? ''
  return (
    <TextComponent {...rest} isTranslate={false}>
      {name.slice(0, name.length - end.length)}
      {!!end && (
        <TypedText type={rest.type} color={rest.color}>
          {end}
        </TypedText>
      )}
    </TextComponent>
  )
}

/** A small label, such as the category over a news picture. */
export function Tag({ children, style }: { children?: string; style?: StyleProp<ViewStyle> }) {
  return (
    <View style={[styles.tag, style]}>
      <TextComponent type="tag_small" isTranslate={false} numberOfLines={1} ellipsizeMode="tail">
        {children}
      </TextComponent>
    </View>
  )
}

const styles = StyleSheet.create({
  text: { textAlign: 'center', flexShrink: 1 },
  tag: {
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: space.s,
    paddingVertical: 2,
    borderRadius: corner.s,
    backgroundColor: colors.tag_Blue,
  },
})
