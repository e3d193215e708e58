/*
 * Draws a button with the look of an input field, which shares its row by flex and lets a long
 * text run into a second line.
 */
import { StyleSheet } from 'react-native'

import { Button } from '../../components'
import { field, space } from '../../components/styles'
import { colors } from '../../config/colors'
import type { TextKey } from '../../texts/fa'

interface HeadButtonProps {
  onPress: () => void
  /**
   * A key, not a finished text: unlike FootButton, this one leaves the translating to Button.
   */
  children: TextKey
}

/** What a tab offers for the whole class, beside its name. */
export const HeadButton = ({ onPress, children }: HeadButtonProps) => (
  <Button
    type="transparent_boldText"
    textType="switchText"
    numberOfLines={2}
    onPress={onPress}
    style={styles.button}
    textStyle={styles.text}
  >
    {children}
  </Button>
)

const styles = StyleSheet.create({
  button: { ...field, flex: 1, paddingHorizontal: space.s, backgroundColor: colors.colorWhite },
  text: { lineHeight: 19 },
})
