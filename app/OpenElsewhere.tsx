import { StyleSheet, View } from 'react-native'

import { Icon, iconsName, TextComponent, textType } from '../components'
import { space } from '../components/styles'
import { colors } from '../config/colors'
import { global_openElsewhere } from '../texts/keys'

/** Two tabs of one browser must not write the same records: the second one waits until the first is closed. */
export const OpenElsewhere = () => (
  <View style={styles.page}>
    <Icon name={iconsName.warning} width={64} height={64} fill={colors.text_BlueDark} />
    <TextComponent type={textType.title} style={styles.text}>
      {global_openElsewhere}
    </TextComponent>
  </View>
)

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.l, padding: space.xxl },
  text: { textAlign: 'center' },
})
