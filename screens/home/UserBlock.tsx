import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { Button, Icon, iconsName, TextComponent, Touchable } from '../../components'
import { space, touch } from '../../components/styles'
import { colors } from '../../config/colors'
import { screensKey } from '../../config/routes'
import { settings } from '../../config/settings'
import { SCREEN } from '../../config/sizes'
import { navigate } from '../../navigation/navigation'
import { HeaderModel } from '../../server/header'
import { AppVariable } from '../../stores/appVariable'
import { useRows } from '../../stores/useRows'
import { login_label, login_register_label, presentation_text2, splash_title } from '../../texts/keys'
import { openSignIn } from '../common/openSignIn'
import { isTall, rowGap } from './look'
import { SchoolCard } from './SchoolCard'
import type { Home } from './useDashboard'
import { useTourTarget } from './useTourTarget'

/** Who works here and where; for somebody who isn't signed in, the way in. */
export function UserBlock({ home }: { home: Home }) {
  const { isSignedIn, onGoBack } = home
  const signInTarget = useTourTarget('Login')
  const hasSettings = useRows(['AppVariable'], AppVariable.HasCome)
  const [isOpening, setOpening] = useState(false)
  if (isSignedIn) return <SchoolCard home={home} />

  const signIn = async () => {
    setOpening(true)
    await openSignIn(onGoBack)
    setOpening(false)
  }
  const canRegister = hasSettings && !HeaderModel.getIsLoginCellphone() && settings.HAS_REGISTER !== 0
  return (
    <View style={styles.invitation}>
      <Icon name={iconsName.presentation1} width={pictureSize} height={pictureSize} />
      <View style={styles.words}>
        <TextComponent type="title">{splash_title}</TextComponent>
        <TextComponent type="description" style={styles.offer}>
          {presentation_text2}
        </TextComponent>
      </View>
      <Button
        type="gradientColor_lowRadius"
        helpProps={{ ref: signInTarget }}
        isLoading={isOpening}
        onPress={() => void signIn()}
        style={styles.signIn}
      >
        {login_label}
      </Button>
      {canRegister && (
        <Touchable onPress={() => navigate(screensKey.RegisterEmailForm)} style={styles.register}>
          <TextComponent type="labelMedium" style={styles.underlined}>
            {login_register_label}
          </TextComponent>
        </Touchable>
      )}
    </View>
  )
}

const pictureSize = SCREEN.HEIGHT * (isTall ? 0.26 : 0.2)

const styles = StyleSheet.create({
  invitation: { alignItems: 'center', gap: rowGap },
  words: { alignItems: 'center', gap: space.xs, paddingHorizontal: space.l },
  offer: { lineHeight: 24 },
  signIn: { alignSelf: 'stretch' },
  register: { justifyContent: 'center', minHeight: touch.least, marginTop: -space.s, paddingHorizontal: space.l },
  underlined: { color: colors.text_Blue, textDecorationLine: 'underline' },
})
