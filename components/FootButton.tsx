import { StyleSheet, View } from 'react-native'

import { colors } from '../config/colors'
import { Button } from './Button'
import { shadow, space } from './styles'

interface FootButtonProps {
  onPress: () => void
  isLoading?: boolean
  /** A finished text. */
  children: string
}

/** What completes the work of a screen or a tab. It stands below what scrolls, above a keyboard too. */
export const FootButton = ({ onPress, isLoading, children }: FootButtonProps) => (
  <View style={styles.foot}>
    <Button type="submitOrSave" isTranslate={false} isLoading={isLoading} onPress={onPress} style={styles.button}>
      {children}
    </Button>
  </View>
)

const styles = StyleSheet.create({
  foot: { paddingHorizontal: space.m, paddingVertical: space.s, backgroundColor: colors.colorWhite, ...shadow.high },
  button: { backgroundColor: colors.colorGreen_v4 },
})
