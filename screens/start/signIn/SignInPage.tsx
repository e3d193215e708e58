import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'

import { Button, Header, Icon, iconsName, IsDebugMode, Page, TextComponent } from '../../../components'
import { space } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { SCREEN } from '../../../config/sizes'
import { closeToHome } from '../../../navigation/navigation'
import { login_continue } from '../../../texts/keys'

interface SignInPageProps {
  /** Else the page leads home. */
  onPressBack?: () => void
  /** The one way on: the button at the foot, always above the keyboard. */
  onPressContinue: () => void
  isLoading: boolean
  /** What went wrong, in finished words. It stands by the button, where no keyboard hides it. */
  error: string
  isDebugMode?: boolean
  /** Whether the page shows the debug banner at all. */
  hasBanner?: boolean
  /** What stands below the button. */
  footer?: ReactNode
  children: ReactNode
}

/** The frame of all sign-in screens: one question, and the way on within reach of the thumb. */
export const SignInPage = (props: SignInPageProps) => (
  <Page style={styles.page}>
    <Header type="Header_arrow_left" hideShadow onPressBackIcon={props.onPressBack ?? closeToHome} />
    {props.hasBanner !== false && <IsDebugMode isDebugMode={props.isDebugMode} />}
    <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
      {props.children}
    </ScrollView>
    <View style={styles.action}>
      <View style={styles.errorPlace}>
        {!!props.error && (
          <TextComponent type="error" role="alert" isTranslate={false} style={styles.error}>
            {props.error}
          </TextComponent>
        )}
      </View>
      <Button type="gradientColor_lowRadius" isLoading={props.isLoading} onPress={props.onPressContinue}>
        {login_continue}
      </Button>
    </View>
    {props.footer}
  </Page>
)

/** The picture above the first question; it makes room for the keyboard. */
export const SmilePicture = ({ isVisible }: { isVisible: boolean }) =>
  isVisible && <Icon name={iconsName.smile} width={pictureSize} height={pictureSize} style={styles.picture} />

const pictureSize = Math.min(SCREEN.WIDTH * 0.34, SCREEN.HEIGHT * 0.2)

const styles = StyleSheet.create({
  page: { backgroundColor: colors.colorWhite },
  content: { flexGrow: 1, paddingHorizontal: '5%', paddingBottom: space.l, gap: space.l },
  picture: { alignSelf: 'center' },
  // Kept free, so that nothing jumps when it shows.
  errorPlace: { minHeight: 22 },
  error: { textAlign: 'right' },
  action: { gap: space.xs, paddingHorizontal: '5%', paddingBottom: space.l },
})
