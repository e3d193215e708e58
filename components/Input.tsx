import { useState, type Ref } from 'react'
import {
  StyleSheet,
  TextInput,
  View,
  type StyleProp,
  type TextInputProps,
  type TextStyle,
  type ViewStyle,
} from 'react-native'

import { colors } from '../config/colors'
import { TEXT_SIZE } from '../config/sizes'
import { keepCursor, selectOnFocus } from '../platform/cursor'
import type { TextKey } from '../texts/fa'
import { global_confirm, global_forward } from '../texts/keys'
import { t, wordsOf } from '../texts/translator'
import { SnackBars } from '../utils/snackBars'
import { useIsOnTop } from '../utils/taps'
import { IconButton } from './IconButton'
import type { IconName } from './Icon'
import { field, fontPresets, space, touch } from './styles'
import { TextComponent, type Caption } from './Text'

type Passed =
  | 'value'
  | 'onChangeText'
  | 'secureTextEntry'
  | 'maxLength'
  | 'keyboardType'
  | 'returnKeyType'
  | 'multiline'
  | 'editable'
  | 'autoFocus'
  | 'submitBehavior'
  | 'pointerEvents'
  | 'onFocus'
  | 'onBlur'
  | 'onKeyPress'
  | 'onSubmitEditing'
  | 'onContentSizeChange'
  | 'selectTextOnFocus'
  | 'textAlign'
  | 'autoComplete'
  | 'textContentType'
  | 'autoCapitalize'

export type CustomizeInputProps = Pick<TextInputProps, Passed> & {
  /** What a screen reader says, in finished words; else the label, else the placeholder. */
  name?: string
  /** Receives the field, so that a screen can put the cursor into it. */
  setRef?: Ref<TextInput>
  /** False: no surface of its own, for a field inside a card or a bar. */
  hasLine?: boolean
  labelColor?: string
  leftIcon?: IconName
  iconPress?: () => void
  style?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
} & ({ isTranslateLabel?: true; label?: TextKey } | { isTranslateLabel: false; label?: string }) &
  ({ isTranslateValue?: true; placeholder?: TextKey | '' } | { isTranslateValue: false; placeholder?: string })

/** The text field of every form: the label above, at the right, the text on a soft surface that shows where the cursor is. */
export function CustomizeInput(props: CustomizeInputProps) {
  const { name, setRef, hasLine = true, labelColor, leftIcon, iconPress, style, textStyle, ...rest } = props
  const { isTranslateLabel, label, isTranslateValue, placeholder, onFocus, onBlur, onSubmitEditing, ...passed } = rest
  const [focused, setFocused] = useState(false)
  const isOnTop = useIsOnTop()
  const labelText = wordsOf(label, isTranslateLabel)
  const textAlign = passed.textAlign ?? (labelText ? 'right' : 'center')
  const hint = wordsOf(placeholder, isTranslateValue)
  const isLocked = passed.editable === false

  const submit: TextInputProps['onSubmitEditing'] = (event) => {
    if (!isOnTop()) return // The key of the keyboard and the button of a box may both be pressed.
    SnackBars.beginAttempt()
    onSubmitEditing?.(event)
  }

  return (
    <View style={[styles.control, style]}>
      {!!labelText && (
        <TextComponent type="label" color={labelColor ?? colors.text_Black} isTranslate={false} style={styles.label}>
          {labelText}
        </TextComponent>
      )}
      <View
        style={[
          styles.row,
          hasLine && styles.surface,
          hasLine && (isLocked ? styles.locked : focused && styles.focused),
        ]}
      >
        {leftIcon && (
          <IconButton icon={leftIcon} name={labelText ?? hint ?? ''} fill={colors.colorPrimary} onPress={iconPress} />
        )}
        <TextInput
          {...passed}
          onChange={keepCursor}
          textAlign={textAlign}
          ref={setRef}
          aria-label={name ?? (labelText || hint)}
          placeholder={hint}
          placeholderTextColor={colors.text_Gray}
          selectionColor={colors.colorPrimary}
          underlineColorAndroid="transparent"
          // Number pads of iOS lack a return key: this button stands above them.
          inputAccessoryViewButtonLabel={t(passed.returnKeyType === 'next' ? global_forward : global_confirm)}
          // A browser knows no `submitBehavior`. Left to itself it takes the cursor away a moment after the return key, when that may
          // have come back to this field; but only so does a field of several lines tell of the key.
          blurOnSubmit={passed.submitBehavior && (passed.multiline || passed.submitBehavior !== 'submit')}
          allowFontScaling={false}
          autoCorrect={false}
          // Left to itself a browser selects a moment later, and the second digit replaces the first one.
          selectTextOnFocus={passed.selectTextOnFocus && !selectOnFocus}
          onFocus={(event) => {
            if (passed.selectTextOnFocus) selectOnFocus?.(event.currentTarget)
            setFocused(true)
            onFocus?.(event)
          }}
          onBlur={(event) => {
            setFocused(false)
            onBlur?.(event)
          }}
          onSubmitEditing={onSubmitEditing && submit}
          style={[
            styles.text,
            isLocked && styles.lockedText,
            { textAlign },
            passed.multiline && styles.lines,
            textStyle,
          ]}
        />
      </View>
    </View>
  )
}

/** The line under a field that says what is wrong with it. */
export const ErrorInput = ({ isVisible, children, isTranslate }: Caption & { isVisible?: boolean }) =>
  isVisible ? (
    <TextComponent type="error" aria-live="polite" isTranslate={false} style={styles.error}>
      {wordsOf(children, isTranslate)}
    </TextComponent>
  ) : null

const styles = StyleSheet.create({
  control: { alignSelf: 'stretch', gap: space.xs },
  label: { alignSelf: 'flex-end', textAlign: 'right' },
  row: { flexDirection: 'row', alignItems: 'center' },
  surface: field,
  focused: { borderColor: colors.colorPrimary, backgroundColor: colors.colorWhite },
  locked: { borderColor: 'transparent', backgroundColor: colors.colorBackgroundDark },
  lockedText: { color: colors.text_GrayDark },
  text: {
    flex: 1,
    minWidth: 0,
    minHeight: touch.least,
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    // The box shows where the cursor is; the browser needs no frame of its own.
    outlineStyle: 'solid',
    outlineWidth: 0,
    ...fontPresets.normal,
    fontSize: TEXT_SIZE.BIG,
    color: colors.colorBlack,
  },
  error: { textAlign: 'right', paddingHorizontal: space.xs },
  lines: { minHeight: 96, textAlignVertical: 'top' },
})
