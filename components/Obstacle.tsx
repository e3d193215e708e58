import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { colors } from '../config/colors'
import type { TextKey } from '../texts/fa'
import { Icon, iconsName } from './Icon'
import { space } from './styles'
import { TextComponent } from './Text'

/** Stands in place of a screen, or of the whole application, that can't be shown, and says why. Below come the ways out. */
export const Obstacle = ({ reason, children }: { reason: TextKey; children?: ReactNode }) => (
  <View style={styles.page}>
    <Icon name={iconsName.warning} width={64} height={64} fill={colors.text_BlueDark} />
    <TextComponent type="title" style={styles.text}>
      {reason}
    </TextComponent>
    {children}
  </View>
)

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignSelf: 'stretch',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.l,
    padding: space.xxl,
    backgroundColor: colors.colorBackgroundDark,
  },
  text: { textAlign: 'center' },
})
