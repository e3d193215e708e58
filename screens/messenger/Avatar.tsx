import { StyleSheet, View } from 'react-native'

import { CustomizeImage, Icon, iconsName } from '../../components'
import { colors } from '../../config/colors'
import { GetNormalisedSource_forFastImage } from '../../utils/files'

/** The round picture of a contact; a drawn person where there is none. */
export function Avatar({ address, size }: { address?: string; size: number }) {
  const round = { width: size, height: size, borderRadius: size / 2 }
  return GetNormalisedSource_forFastImage(address) ? (
    <CustomizeImage source={address} type="ok" resizeMode="cover" viewStyle={[styles.picture, round]} />
  ) : (
    <View style={[styles.picture, styles.nobody, round]}>
      <Icon name={iconsName.user} width={size * 0.56} height={size * 0.56} fill={colors.userIcon} />
    </View>
  )
}

const styles = StyleSheet.create({
  picture: { overflow: 'hidden', backgroundColor: colors.backgroundUserImage },
  nobody: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.reminderIcon },
})
