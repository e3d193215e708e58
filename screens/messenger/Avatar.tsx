/*
 * Shows a contact's picture cut to a circle, or an icon on a coloured disc of the same size when
 * the address yields no source.
 */
import { Image } from 'expo-image'
import { StyleSheet, View } from 'react-native'

import { Icon, iconsName } from '../../components'
import { colors } from '../../config/colors'
import { GetNormalisedSource_forFastImage } from '../../utils/files'

/** The round picture of a contact; a drawn person where there is none. */
export function Avatar({ address, size }: { address?: string; size: number }) {
  // Half the size as radius makes the circle: 40 gives 20, and an icon of 22.4.
  const round = { width: size, height: size, borderRadius: size / 2 }
  const source = GetNormalisedSource_forFastImage(address)
  return source ? (
    <Image accessibilityLabel="" source={source} contentFit="cover" style={[styles.picture, round]} />
  ) : (
    <View style={[styles.picture, styles.nobody, round]}>
      <Icon name={iconsName.user} width={size * 0.56} height={size * 0.56} fill={colors.userIcon} />
    </View>
  )
}

/**
 * nobody follows picture in the style list, so its background colour wins.
 */
const styles = StyleSheet.create({
  picture: { backgroundColor: colors.backgroundUserImage },
  nobody: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.reminderIcon },
})
