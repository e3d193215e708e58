import { useContext } from 'react'
import { Image, StyleSheet, View } from 'react-native'
import { SafeAreaInsetsContext } from 'react-native-safe-area-context'

import { IsDebugMode, Spinner, TextComponent } from '../../../components'
import { Gradient } from '../../../components/Gradient'
import { splashPicture } from '../../../components/pictures'
import { space } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { appVersionName } from '../../../config/constants'
import { splash_title } from '../../../texts/keys'
import { useStartUp } from './useStartUp'

const edge = [colors.colorBlue_v11, colors.colorGreen, colors.colorYellow]

/** The first screen of every start. */
export function Splash() {
  const { isVpn, hasTitle } = useStartUp()
  const insets = useContext(SafeAreaInsetsContext)
  return (
    <View style={styles.page}>
      <Image source={splashPicture} resizeMode="cover" aria-hidden style={styles.picture} />
      <View style={styles.edge}>
        <Gradient shades={edge} />
      </View>
      <IsDebugMode isVpn={isVpn} />
      <View style={[styles.words, { paddingBottom: space.xxl + (insets?.bottom ?? 0) }]}>
        {hasTitle && (
          <TextComponent type="title" role="heading" color={colors.text_White}>
            {splash_title}
          </TextComponent>
        )}
        <TextComponent type="description" isTranslate={false} color={colors.colorBlue_v12}>
          {`Version ${appVersionName}`}
        </TextComponent>
        <Spinner color={colors.colorWhite} style={styles.spinner} />
      </View>
      <View style={styles.edge}>
        <Gradient shades={edge} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.colorPrimary },
  picture: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  edge: { height: 4, overflow: 'hidden' },
  // The logo stands in the middle of the picture; the words follow below it.
  words: { flex: 1, alignItems: 'center', justifyContent: 'flex-end', gap: space.s },
  spinner: { flex: 0, marginTop: space.xl },
})
