import { Image } from 'expo-image'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { Icon, iconsName, Touchable } from '../../components'
import { corner, touch } from '../../components/styles'
import { colors } from '../../config/colors'
import { screensKey } from '../../config/routes'
import { navigate } from '../../navigation/navigation'
import { AppVariable } from '../../stores/appVariable'
import { spoken_banner, spoken_close } from '../../texts/keys'
import { t } from '../../texts/translator'
import { column, rowGap } from './look'
import type { Home } from './useDashboard'

/** A picture of the service that leads to one of its pages. */
export function Banner({ isBannerShown, closeBanner, onGoBack }: Home) {
  const [banner] = useState(() => AppVariable.GetSliderTchrDataList()?.[0])
  if (!isBannerShown || !banner?.Img || !banner.Link) return null
  return (
    <View style={styles.banner}>
      <Touchable name={banner.Title || t(spoken_banner)} onPress={() => navigate(screensKey.ContentWebApp, { onGoBack })}>
        <Image source={banner.Img} contentFit="fill" style={styles.picture} />
      </Touchable>
      <Touchable name={t(spoken_close)} onPress={closeBanner} style={styles.closeArea}>
        <View style={styles.close}>
          <Icon name={iconsName.closeMessageEdit} width={16} height={16} fill={colors.colorWhite} />
        </View>
      </Touchable>
    </View>
  )
}

const height = 60

const styles = StyleSheet.create({
  banner: {
    alignSelf: 'center',
    width: column,
    height,
    marginVertical: rowGap,
    borderRadius: corner.s,
    borderWidth: 1,
    borderColor: colors.colorGray_v5,
    backgroundColor: colors.colorGray_v5,
    overflow: 'hidden',
  },
  picture: { width: '100%', height: '100%' },
  closeArea: { position: 'absolute', top: 0, left: 0, width: touch.least, height: touch.least },
  close: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.colorTransparentGray,
  },
})
