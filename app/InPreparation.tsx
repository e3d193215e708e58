import { Pressable, StyleSheet, Text, View } from 'react-native'

import { colors } from '../config/colors'
import { fontStyles } from '../config/fonts'
import { TEXT_SIZE } from '../config/sizes'
import { goBack } from '../navigation/navigation'
import { global_back } from '../texts/keys'
import { t } from '../texts/translator'

/** Stands in for screens that this version doesn't have yet. */
export const InPreparation = () => (
  <View style={styles.page}>
    <Text style={styles.text}>{t('global_comingSoon')}</Text>
    <Pressable accessibilityRole="button" onPress={goBack} style={styles.button}>
      <Text style={styles.buttonText}>{t(global_back)}</Text>
    </Pressable>
  </View>
)

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 24, backgroundColor: colors.colorBackgroundMedium },
  text: { ...fontStyles.medium, fontSize: TEXT_SIZE.BIG, color: colors.text_BlueDark },
  button: { paddingVertical: 12, paddingHorizontal: 32, borderRadius: 30, backgroundColor: colors.button_Blue },
  buttonText: { ...fontStyles.medium, fontSize: TEXT_SIZE.MEDIUM, color: colors.colorWhite },
})
