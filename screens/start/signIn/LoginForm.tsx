import { StyleSheet } from 'react-native'

import { CustomizeInput, Icon, iconsName, TextComponent, Touchable } from '../../../components'
import { HostUrlsForTestingModel } from '../../../components/modals'
import { corner, space, touch } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { isKelvoraEdition, teacher_cafeBazar_link } from '../../../config/constants'
import { isAndroid } from '../../../config/platform'
import { login_enterPhoneNumber, login_isParent, loginFormWarningString, mobileNumberString } from '../../../texts/keys'
import { openLink } from '../../../utils/links'
import { useKeyboardShown } from '../../../utils/useKeyboardShown'
import { SignInPage, SmilePicture } from './SignInPage'
import { useLoginForm } from './useLoginForm'
import { WelcomeLine } from './WelcomeLine'

/** Asks for the mobile number, to which the service then sends a code. */
export function LoginForm() {
  const form = useLoginForm()
  const isKeyboardShown = useKeyboardShown()
  return (
    <>
      <SignInPage
        onPressContinue={form.onButtonPress}
        isLoading={form.isLoading}
        error={form.error}
        isDebugMode={form.isDebugMode}
        footer={<ParentButton isVisible={!isKeyboardShown} />}
      >
        <SmilePicture isVisible={!isKeyboardShown} />
        <WelcomeLine onPress={form.onPressSecretButton} />
        <CustomizeInput
          label={mobileNumberString}
          placeholder={login_enterPhoneNumber}
          value={form.mobileNumber}
          onChangeText={form.onChangeMobileNumber}
          keyboardType="number-pad"
          autoComplete="tel"
          textContentType="telephoneNumber"
          returnKeyType="done"
          onSubmitEditing={form.onButtonPress}
        />
        <TextComponent type="description" style={styles.hint}>
          {loginFormWarningString}
        </TextComponent>
      </SignInPage>
      <HostUrlsForTestingModel setRef={form.hostUrls} onPress={form.onPressChooseHostUrl} />
    </>
  )
}

/** Parents and pupils who opened the teachers' application find theirs here. */
function ParentButton({ isVisible }: { isVisible: boolean }) {
  if (!isVisible || !isAndroid || !isKelvoraEdition) return null
  return (
    <Touchable onPress={() => void openLink(teacher_cafeBazar_link)} style={styles.parent}>
      <TextComponent type="switchText" color={colors.text_BlueDark}>
        {login_isParent}
      </TextComponent>
      <Icon name={iconsName.parentAppIcon} width={30} height={30} />
    </Touchable>
  )
}

const styles = StyleSheet.create({
  hint: { textAlign: 'right', lineHeight: 24 },
  parent: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    gap: space.s,
    minHeight: touch.main,
    paddingHorizontal: space.xl,
    borderTopLeftRadius: corner.xl,
    borderTopRightRadius: corner.xl,
    backgroundColor: colors.colorGray_v7,
  },
})
