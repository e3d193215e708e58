import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { Button, CustomizeInput, iconsName, TextComponent } from '../../../components'
import { space } from '../../../components/styles'
import { isKelvoraEdition, teacher_cafeBazar_link } from '../../../config/constants'
import { isAndroid } from '../../../config/platform'
import { screensKey } from '../../../config/routes'
import { useParams } from '../../../navigation/navigation'
import { leaveApp } from '../../../platform/hardwareBack'
import { callLoginByEmail } from '../../../server/endpoints/account'
import { HeaderModel } from '../../../server/header'
import { useAppState } from '../../../state/store'
import {
  emailString,
  login_form_email_placeHolder,
  login_form_password_placeHolder,
  login_parentApp,
  login_useParentApp,
  loginEmailFormWarningString,
  passwordString,
} from '../../../texts/keys'
import { openLink } from '../../../utils/links'
import { processFlags } from '../../../utils/processFlags'
import { useHardwareBack } from '../../../utils/useHardwareBack'
import { useKeyboardShown } from '../../../utils/useKeyboardShown'
import { startEmailSession } from './emailSession'
import { enter } from './enter'
import { SignInPage, SmilePicture } from './SignInPage'
import { refusal, useSignInRequest } from './useSignInRequest'
import { WelcomeLine } from './WelcomeLine'

function useLoginEmailForm() {
  const { onGoBack } = useParams(screensKey.LoginEmailForm)
  const { userID, token } = useAppState((state) => state.userData)
  const { send, typing, ...request } = useSignInRequest()
  const [emailAddress, setEmailAddress] = useState('')
  const [password, setPassword] = useState('')
  useHardwareBack(leaveApp)

  function callLoginApi() {
    HeaderModel.setHeader()
    return callLoginByEmail(userID, token, emailAddress, password)
  }

  async function accept(answer: Awaited<ReturnType<typeof callLoginApi>>) {
    if (answer.IsError || !answer.Value) return refusal(answer)
    await enter(answer.Value, { onGoBack }, async (user) => {
      if (await startEmailSession(user)) processFlags.showWelcome = true
      setEmailAddress('')
      setPassword('')
    })
    return ''
  }

  return {
    ...request,
    emailAddress,
    password,
    onChangeEmailAddress: typing(setEmailAddress),
    onChangePassword: typing(setPassword),
    onButtonPress: () => send(false, callLoginApi, accept),
  }
}

/** Signs in by e-mail and password, where the service works that way. */
export function LoginEmailForm() {
  const form = useLoginEmailForm()
  const isKeyboardShown = useKeyboardShown()
  return (
    <SignInPage
      onPressContinue={form.onButtonPress}
      isLoading={form.isLoading}
      error={form.error}
      hasBanner={false}
      footer={<ParentApp isVisible={!isKeyboardShown} />}
    >
      <SmilePicture isVisible={!isKeyboardShown} />
      <WelcomeLine />
      <CustomizeInput
        label={emailString}
        placeholder={login_form_email_placeHolder}
        value={form.emailAddress}
        onChangeText={form.onChangeEmailAddress}
        keyboardType="email-address"
        autoCapitalize="none"
        autoComplete="email"
        textContentType="username"
        returnKeyType="done"
      />
      <CustomizeInput
        label={passwordString}
        placeholder={login_form_password_placeHolder}
        value={form.password}
        onChangeText={form.onChangePassword}
        secureTextEntry
        autoCapitalize="none"
        autoComplete="current-password"
        textContentType="password"
        returnKeyType="done"
      />
      <TextComponent type="description" style={styles.hint}>
        {loginEmailFormWarningString}
      </TextComponent>
    </SignInPage>
  )
}

function ParentApp({ isVisible }: { isVisible: boolean }) {
  if (!isVisible || !isAndroid || !isKelvoraEdition) return null
  return (
    <View style={styles.parent}>
      <TextComponent type="description">{login_useParentApp}</TextComponent>
      <Button
        type="iconWithBorder"
        icon={iconsName.parentAppIcon}
        onPress={() => void openLink(teacher_cafeBazar_link)}
      >
        {login_parentApp}
      </Button>
    </View>
  )
}

const styles = StyleSheet.create({
  hint: { textAlign: 'right', lineHeight: 24 },
  parent: { alignItems: 'center', gap: space.s, paddingHorizontal: space.xl, paddingBottom: space.l },
})
