import { StyleSheet, View } from 'react-native'

import { Button, TextComponent, Touchable } from '../../components'
import { space, touch } from '../../components/styles'
import { colors } from '../../config/colors'
import { screensKey } from '../../config/routes'
import { settings } from '../../config/settings'
import { navigate } from '../../navigation/navigation'
import { HeaderModel } from '../../server/header'
import { login_label, login_register_label } from '../../texts/keys'
import { SchoolCard } from './SchoolCard'
import type { Home } from './useDashboard'
import { useTourTarget } from './useTourTarget'

/** Who works here and where; for somebody who isn't signed in, the way in. */
export function UserBlock({ home }: { home: Home }) {
  const { isSignedIn, onGoBack } = home
  const signInTarget = useTourTarget('Login')
  if (isSignedIn) return <SchoolCard home={home} />

  const isByCellphone = HeaderModel.getIsLoginCellphone()
  return (
    <View>
      <Button
        type="gradientColor_lowRadius"
        helpProps={{ ref: signInTarget }}
        onPress={() => navigate(isByCellphone ? screensKey.LoginForm : screensKey.LoginEmailForm, { onGoBack })}
      >
        {login_label}
      </Button>
      {!isByCellphone && settings.HAS_REGISTER !== 0 && (
        <Touchable onPress={() => navigate(screensKey.RegisterEmailForm)} style={styles.register}>
          <TextComponent type="labelMedium" style={styles.underlined}>
            {login_register_label}
          </TextComponent>
        </Touchable>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  register: { alignSelf: 'center', justifyContent: 'center', minHeight: touch.least, paddingHorizontal: space.l },
  underlined: { color: colors.text_Blue, textDecorationLine: 'underline' },
})
