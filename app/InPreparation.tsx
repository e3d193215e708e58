/*
 * Shows a centred notice that something is still to come, above a button that calls goBack. The
 * button is the page's own way out, because the stacks draw their screens without a header that
 * could offer one.
 */
import { StyleSheet, View } from 'react-native'

import { Button, TextComponent } from '../components'
import { space } from '../components/styles'
import { colors } from '../config/colors'
import { goBack } from '../navigation/navigation'
import { global_back, global_comingSoon } from '../texts/keys'

/** Stands in for screens that this version doesn't have yet. */
export const InPreparation = () => (
  <View style={styles.page}>
    <TextComponent type="title">{global_comingSoon}</TextComponent>
    <Button type="transparent_boldText_withBorder" onPress={goBack} style={styles.back}>
      {global_back}
    </Button>
  </View>
)

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.xl, backgroundColor: colors.colorBackgroundMedium },
  back: { paddingHorizontal: space.xxl },
})
