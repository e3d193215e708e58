import { memo } from 'react'
import { StyleSheet } from 'react-native'

import { colors } from '../config/colors'
import type { TextKey } from '../texts/fa'
import { t } from '../texts/translator'
import { Button } from './Button'
import { space } from './styles'

interface ChoiceProps {
  /** Said by a screen reader before the value; the value speaks for itself to the eye. */
  label: TextKey
  value: string
  onPress: () => void
  /** There is nothing to choose from. */
  disabled?: boolean
  /** Where the press unfolds something below. */
  isOpen?: boolean
}

/** What a list is about, and the way to change it; a long name takes two lines. A change below doesn't draw it again. */
export const Choice = memo(function Choice({ label, value, onPress, disabled, isOpen }: ChoiceProps) {
  return (
    <Button
      type="spinnerButton"
      isTranslate={false}
      name={`${t(label)}: ${value}`}
      helpProps={{ 'aria-expanded': isOpen }}
      numberOfLines={2}
      onPress={onPress}
      disabled={disabled}
      style={styles.choice}
      textStyle={styles.value}
    >
      {value}
    </Button>
  )
})

const styles = StyleSheet.create({
  choice: { flex: 1, paddingHorizontal: space.m, backgroundColor: colors.colorWhite },
  value: { textAlign: 'right', lineHeight: 19 },
})
