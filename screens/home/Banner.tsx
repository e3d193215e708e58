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
import { rowGap, side } from './look'
import type { Home } from './useDashboard'

/** A picture of the service that leads to one of its pages. Until the picture is there, only its place is kept. */
export function Banner({ home }: { home: Home }) {
  const [banner] = useState(() => AppVariable.GetSliderTchrDataList()?.[0])
  const [picture, setPicture] = useState<'loading' | 'shown' | 'missing'>('loading')
  if (!home.isBannerShown || !banner?.Img || !banner.Link || picture === 'missing') return null
  return (
    <View aria-hidden={picture === 'loading'} style={[styles.banner, picture === 'loading' && styles.hidden]}>
      <Touchable
        name={banner.Title || t(spoken_banner)}
        onPress={() => navigate(screensKey.ContentWebApp)}
        style={styles.picture}
      >
        <Image
          accessibilityLabel=""
          source={banner.Img}
          contentFit="fill"
          onLoad={() => setPicture('shown')}
          onError={() => setPicture('missing')}
          style={styles.picture}
        />
      </Touchable>
      <Touchable name={t(spoken_close)} onPress={home.closeBanner} style={styles.closeArea}>
        <View style={styles.close}>
          <Icon name={iconsName.closeMessageEdit} width={14} height={14} fill={colors.colorWhite} />
        </View>
      </Touchable>
    </View>
  )
}

const styles = StyleSheet.create({
  banner: {
    height: 60,
    marginHorizontal: side,
    marginBottom: rowGap,
    borderRadius: corner.s,
    borderWidth: 1,
    borderColor: colors.colorGray_v5,
    backgroundColor: colors.colorGray_v5,
    overflow: 'hidden',
  },
  hidden: { opacity: 0, pointerEvents: 'none' },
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
