import { StyleSheet, View } from 'react-native'

import { Icon, iconsName, TextComponent } from '../components'
import { space } from '../components/styles'
import { colors } from '../config/colors'
import type { TextKey } from '../texts/fa'

/** Stands in place of the application where it can't have the records, and says why. */
export const WithoutRecords = ({ reason }: { reason: TextKey }) => (
  <View style={styles.page}>
    <Icon name={iconsName.warning} width={64} height={64} fill={colors.text_BlueDark} />
    <TextComponent type="title" style={styles.text}>
      {reason}
    </TextComponent>
  </View>
)

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.l, padding: space.xxl },
  text: { textAlign: 'center' },
})
