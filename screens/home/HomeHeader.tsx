import { Image } from 'expo-image'
import { StyleSheet, View } from 'react-native'

import { Header, Icon, iconsName, Touchable } from '../../components'
import { space, touch } from '../../components/styles'
import { colors } from '../../config/colors'
import { isKelvoraEdition, kelvoraOffer } from '../../config/constants'
import { screensKey } from '../../config/routes'
import { ICON } from '../../config/sizes'
import { navigate, openDrawer } from '../../navigation/navigation'
import { HeaderModel } from '../../server/header'
import { DrawerMenu_offer, global_profile } from '../../texts/keys'
import { t } from '../../texts/translator'
import { GetNormalisedSource_forFastImage } from '../../utils/files'
import { side } from './look'
import type { Home } from './useDashboard'
import { useTourTarget } from './useTourTarget'

const copyLasts = 5000

/** Lets the web sections, for a moment, copy the address that they open. */
function offerUrlCopy() {
  HeaderModel.setPressedUrlCopy(true)
  setTimeout(() => HeaderModel.setPressedUrlCopy(false), copyLasts)
}

export function HomeHeader({ home }: { home: Home }) {
  const menuTarget = useTourTarget('HambergerMenu')
  return (
    <Header
      type="Header_dashboard"
      hideShadow
      backgroundColor={colors.colorBackgroundDark}
      renderProfile={() => home.isSignedIn && <ProfilePicture address={home.userData.data?.ImageUrl} />}
      isOnline={home.isConnected}
      onPressIsOnline={offerUrlCopy}
      showOffer={isKelvoraEdition && home.isPublicSchool}
      onPressOffer={() => navigate(screensKey.ShowWebView, { url: kelvoraOffer, title: DrawerMenu_offer })}
      onPressHamburgerMenu={openDrawer}
      hambergerMenuHelpProps={{ ref: menuTarget }}
    />
  )
}

const ProfilePicture = ({ address }: { address?: string | null }) => (
  <Touchable name={t(global_profile)} onPress={() => navigate(screensKey.Profile)} style={styles.area}>
    <View style={styles.circle}>
      <Icon name={iconsName.user} width={size * 0.6} height={size * 0.6} fill={colors.text_GrayDark} />
      <Image
        accessibilityLabel=""
        source={GetNormalisedSource_forFastImage(address)}
        contentFit="cover"
        style={styles.picture}
      />
    </View>
  </Touchable>
)

const size = ICON.HEIGHT.profileDashboard

const styles = StyleSheet.create({
  // The picture begins where the cards below do.
  area: { minWidth: touch.least, height: touch.least, justifyContent: 'center', marginLeft: side - space.s },
  circle: {
    width: size,
    height: size,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: size / 2,
    borderWidth: 1,
    borderColor: colors.text_Blue,
    backgroundColor: colors.colorWhite,
    overflow: 'hidden',
  },
  picture: { ...StyleSheet.absoluteFill },
})
