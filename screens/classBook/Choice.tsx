import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native'

import { Button } from '../../components'
import { space } from '../../components/styles'
import { colors } from '../../config/colors'
import type { TextKey } from '../../texts/fa'
import { t } from '../../texts/translator'

interface ChoiceProps {
  /** Said by a screen reader before the value; the value speaks for itself to the eye. */
  label: TextKey
  value: string
  onPress: () => void
  /** Where the press unfolds something below. */
  isOpen?: boolean
  style?: StyleProp<ViewStyle>
}

/** What the lesson is about, and the way to change it. A long name goes on in a second line. */
export const Choice = ({ label, value, onPress, isOpen, style }: ChoiceProps) => (
  <Button
    type="spinnerButton"
    isTranslate={false}
    name={`${t(label)}: ${value}`}
    helpProps={{ 'aria-expanded': isOpen }}
    numberOfLines={2}
    onPress={onPress}
    style={[styles.choice, style]}
    textStyle={styles.value}
  >
    {value}
  </Button>
)

const styles = StyleSheet.create({
  choice: { flex: 1, paddingHorizontal: space.m, backgroundColor: colors.colorWhite },
  value: { textAlign: 'right', lineHeight: 19 },
})
