/*
 * Lays out the labelled rows of a screen: a section's title with its action, a search box, a label
 * beside a field that opens a choice, and a card's title. None of them keeps state; values come in
 * as props and taps or typing go back out through callbacks. Where a caller may pass either a text
 * key or finished words, `wordsOf` settles that first, and the result goes down with
 * `isTranslate={false}` so that it isn't looked up a second time. The search box builds its
 * heading from the title row.
 */
import { memo, type ReactNode, type Ref } from 'react'
import {
  Keyboard,
  StyleSheet,
  View,
  type StyleProp,
  type TextInput,
  type TextStyle,
  type ViewStyle,
} from 'react-native'

import { colors } from '../config/colors'
import type { TextKey } from '../texts/fa'
import { wordsOf } from '../texts/translator'
import { Button } from './Button'
import { CardCustomize } from './Card'
import { Icon, iconsName, type IconName } from './Icon'
import { CustomizeInput, type CustomizeInputProps } from './Input'
import { space, tint, touch } from './styles'
import { TextComponent } from './Text'
import { Touchable } from './Touchable'

/**
 * The union at the end ties the title to its flag: `isTranslate: false` admits any string, while
 * leaving the flag out or setting it to true demands a `TextKey`.
 */
type TitleRowProps = {
  titleIcon?: IconName
  iconFill?: string
  iconStyle?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
  onPressTitle?: () => void
  /** The action at the left; without it the children stand there. */
  buttonText?: string
  onPress?: () => void
  /** Left out, `isTranslate` decides. */
  isTranslateButtonText?: boolean
  isLightColor?: boolean
  children?: ReactNode
  style?: StyleProp<ViewStyle>
} & ({ isTranslate?: true; title?: TextKey } | { isTranslate: false; title?: string })

/** The title of a section at the right, its one action at the left. */
export function TitleRow(props: TitleRowProps) {
  // The default applies only while `isTranslateButtonText` is undefined. A left out `isTranslate`
  // counts as true here, so a plain title makes the button's text a key as well; `isTranslate:
  // false` turns both into finished words, unless the button's own flag says otherwise.
  const { isLightColor, buttonText, isTranslateButtonText = props.isTranslate !== false } = props
  const title = wordsOf(props.title, props.isTranslate)
  // The icon takes this colour too, unless `iconFill` is given.
  const color = isLightColor ? colors.text_GrayDark : colors.text_Blue
  return (
    <View style={[styles.titleRow, props.style]}>
      <Touchable
        activeOpacity={1}
        onPress={props.onPressTitle && (() => props.onPressTitle?.())}
        role={props.onPressTitle ? 'button' : 'heading'}
        style={styles.title}
      >
        <TextComponent
          type={isLightColor ? 'labelMedium' : 'button'}
          color={color}
          isTranslate={false}
          numberOfLines={2}
          style={[styles.titleText, props.textStyle]}
        >
          {title}
        </TextComponent>
        {props.titleIcon && (
          <Icon name={props.titleIcon} width={20} height={20} fill={props.iconFill ?? color} style={props.iconStyle} />
        )}
      </Touchable>
      <View style={styles.free} />
      {buttonText ? (
        <Button
          type="darkColor_normalText"
          isTranslate={false}
          textStyle={isLightColor && styles.lightText}
          style={isLightColor && styles.light}
          onPress={() => props.onPress?.()}
        >
          {wordsOf(buttonText, isTranslateButtonText)}
        </Button>
      ) : (
        props.children
      )}
    </View>
  )
}

/**
 * Only these props of the field are open to callers; the return key and the line are settled
 * below.
 */
interface SearchInputProps extends Pick<
  CustomizeInputProps,
  'name' | 'value' | 'autoFocus' | 'onChangeText' | 'onFocus' | 'onBlur' | 'onSubmitEditing' | 'textAlign'
> {
  placeholder?: TextKey
  /** With it a title row stands above the box. */
  label?: TextKey
  /**
   * Drawn in the title row, so it has no effect without `label`, and the same goes for
   * `titleRowChildren`.
   */
  icon?: IconName
  titleRowChildren?: ReactNode
  setRef?: Ref<TextInput>
  /** Style of the text field. */
  style?: StyleProp<TextStyle>
  /** Style of the whole control. */
  styleComponent?: StyleProp<ViewStyle>
  /**
   * These stand before the field and take the place of the magnifier after it.
   */
  children?: ReactNode
}

/** A search box. It reports each change; the screen filters. */
export const SearchInput = memo(function SearchInput(props: SearchInputProps) {
  // Whatever isn't named here, `setRef` and `placeholder` included, travels in `field` to the
  // input. `style` has to be taken out, because it belongs to the text and is passed on as
  // `textStyle`. The spread comes first below, so the props written after it win. `memo` compares
  // props shallowly: a caller that creates `children` or a callback anew on each render makes the
  // box render again too.
  const { label, icon, titleRowChildren, style, styleComponent, children, textAlign = 'right', ...field } = props
  return (
    <View style={styleComponent}>
      {label && (
        <TitleRow title={label} titleIcon={icon}>
          {titleRowChildren}
        </TitleRow>
      )}
      <CardCustomize type="moreRadius" style={styles.search}>
        {children}
        <CustomizeInput
          {...field}
          hasLine={false}
          textAlign={textAlign}
          returnKeyType="search"
          onSubmitEditing={field.onSubmitEditing ?? (() => Keyboard.dismiss())}
          style={styles.searchField}
          textStyle={[styles.searchText, style]}
        />
        {!children && <Icon name={iconsName.search} width={20} height={20} fill={colors.text_Gray} />}
      </CardCustomize>
    </View>
  )
})

/**
 * Label and hint each have a flag of their own, so a translated label can stand beside a hint in
 * finished words, such as a name from data.
 */
type DropDownWithLabelRowProps = {
  onPress?: () => void
  /** What is to be chosen from is still on its way. */
  isLoading?: boolean
  labelStyle?: StyleProp<TextStyle>
  style?: StyleProp<ViewStyle>
} & ({ isTranslateLabel?: true; label?: TextKey } | { isTranslateLabel: false; label?: string }) &
  ({ isTranslateValue?: true; hint?: TextKey } | { isTranslateValue: false; hint?: string })

/** A label at the right and, beside it, the field that opens a choice. */
export function DropDownWithLabelRow(props: DropDownWithLabelRowProps) {
  const { onPress, isLoading, labelStyle, style } = props
  const label = wordsOf(props.label, props.isTranslateLabel)
  // The hint is both the button's text and part of its spoken name. Label 'Class' and hint '3B'
  // give 'Class: 3B'; if one of them is empty, `filter` drops it, and the other stands without a
  // stray colon.
  const hint = wordsOf(props.hint, props.isTranslateValue)
  return (
    <View style={[styles.pickerRow, style]}>
      <TextComponent
        type="label"
        color={colors.text_BlackLight}
        isTranslate={false}
        numberOfLines={2}
        style={[styles.pickerLabel, label ? labelStyle : undefined]}
      >
        {label}
      </TextComponent>
      <Button
        type="spinnerButton"
        isTranslate={false}
        name={[label, hint].filter(Boolean).join(': ')}
        isLoading={isLoading}
        onPress={() => onPress?.()}
        style={styles.picker}
      >
        {hint}
      </Button>
    </View>
  )
}

/** A title in the middle of a card. */
export const CardTitle = ({ title, style }: { title?: TextKey; style?: StyleProp<ViewStyle> }) => (
  <View style={[styles.cardTitle, style]}>
    <TextComponent type="title" role="heading">
      {title}
    </TextComponent>
  </View>
)

/**
 * `row-reverse` puts the first child at the right, so the order in the markup is the order from
 * right to left. In the title row `free` takes up the spare width and pushes the action to the far
 * left, while `title` may shrink so that a long one wraps instead of pushing the action out. In
 * the picker row label and field both have `flex: 1` and share the width evenly.
 */
const styles = StyleSheet.create({
  titleRow: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    alignSelf: 'stretch',
    gap: space.s,
    minHeight: touch.least,
  },
  free: { flex: 1 },
  titleText: { textAlign: 'right' },
  title: { flexDirection: 'row', alignItems: 'center', gap: space.s, minHeight: touch.least, flexShrink: 1 },
  light: { backgroundColor: tint(colors.colorPrimary, 0.08) },
  lightText: { color: colors.colorPrimary },
  search: { flexDirection: 'row', alignItems: 'center', paddingLeft: space.s, paddingRight: space.l },
  searchField: { flex: 1, alignSelf: 'center' },
  searchText: { paddingHorizontal: space.s },
  pickerRow: { flexDirection: 'row-reverse', alignItems: 'center', gap: space.m, paddingTop: space.l },
  picker: { flex: 1, minHeight: touch.main },
  pickerLabel: { flex: 1, textAlign: 'right' },
  cardTitle: { alignItems: 'center', justifyContent: 'center' },
})
