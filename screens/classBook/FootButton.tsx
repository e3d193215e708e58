import { StyleSheet, View } from 'react-native'

import { Button } from '../../components'
import { shadow, space } from '../../components/styles'
import { colors } from '../../config/colors'

interface FootButtonProps {
  onPress: () => void
  isLoading?: boolean
  /** A finished text. */
  children: string
}

/** What completes the work of a tab. It stands below the list, above a keyboard too. */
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
