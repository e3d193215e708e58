/*
 * Draws a small blue disc with an icon, pinned to the lower right corner of its parent.
 */
import { StyleSheet, View } from 'react-native'

import { colors } from '../config/colors'
import { Icon, type IconName } from './Icon'

/** At the foot of a round picture: a press changes it. */
export const ChangeMark = ({ icon }: { icon: IconName }) => (
  <View style={styles.mark}>
    <Icon name={icon} width={18} height={18} fill={colors.colorWhite} />
  </View>
)

/**
 * Reaches 2 points beyond the parent's edges, so a parent that clips its content would cut it.
 */
const styles = StyleSheet.create({
  mark: {
    position: 'absolute',
    right: -2,
    bottom: -2,
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 16,
    borderWidth: 2,
    borderColor: colors.colorWhite,
    backgroundColor: colors.button_Blue,
  },
})
