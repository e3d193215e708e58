import { useState } from 'react'

import { useAppState } from '../../../app/state/store'
import { CustomizeInput } from '../../../components'
import { screensKey } from '../../../config/routes'
import { navigate, useParams } from '../../../navigation/navigation'
import { callUserRegisterEmail, TEACHER_USER_TYPE } from '../../../server/endpoints/account'
import { isAccepted } from '../../../server/signIn'
import {
  emailString,
  global_Error,
  login_enter_firstName,
  login_enter_lastName,
  passwordString,
  registerFiledsEnterError,
} from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { SnackBars, snackBarTypes } from '../../../utils/snackBars'
import { useConnected } from '../../../utils/useConnected'
import { useHardwareBack } from '../../../utils/useHardwareBack'
import { startEmailSession } from './emailSession'
import { SignInError, SignInPage } from './SignInPage'

const openHome = () => navigate(screensKey.Dashboard)

/** A field that nobody has typed into is absent, and stays out of the request; one that was emptied again is filled. */
interface Fields {
  FirstName?: string
  LastName?: string
  Email?: string
  Password?: string
}

function useRegisterEmail() {
  const { onGoBack } = useParams(screensKey.RegisterEmailForm)
  const { userID, token } = useAppState((state) => state.userData)
  const isConnected = useConnected()
  const [fields, setFields] = useState<Fields>({})
  const [isLoading, setIsLoading] = useState(false)
  const [error, setError] = useState('')
  useHardwareBack(openHome)

  async function callRegisterApi() {
    setIsLoading(true)
    setError('')
    const { IsError, Message, Value } = await callUserRegisterEmail(userID, token, { ...fields, Type: TEACHER_USER_TYPE })
    if (IsError || !isAccepted(Value)) {
      setIsLoading(false)
      return setError((IsError && Message) || t(global_Error))
    }
    startEmailSession(Value, () => {
      setIsLoading(false)
      setFields({})
      navigate(screensKey.Dialog_sync, { isSync: true, isNewTeacher: true, onGoBack })
    })
  }

  function onButtonPress() {
    if (isLoading) return
    if (!isConnected) SnackBars.show(snackBarTypes.noInternet)
    else if (fields.FirstName !== undefined && fields.LastName !== undefined) void callRegisterApi()
    else setError(t(registerFiledsEnterError))
  }

  return {
    isLoading,
    error,
    onButtonPress,
    /** What a field of this name needs to be typed into. */
    field: (name: keyof Fields) => ({
      value: fields[name] ?? '',
      onChangeText(typed: string) {
        setFields((others) => ({ ...others, [name]: typed }))
        setError('')
      },
    }),
  }
}

/** Opens an account for a teacher who signs in by e-mail. */
export function RegisterEmailForm() {
  const { field, ...form } = useRegisterEmail()
  return (
    <SignInPage onPressBack={openHome} onPressContinue={form.onButtonPress} isLoading={form.isLoading}>
      <CustomizeInput {...field('FirstName')} label={login_enter_firstName} autoFocus autoComplete="given-name" />
      <CustomizeInput
        {...field('LastName')}
        label={login_enter_lastName}
        autoComplete="family-name"
        returnKeyType="done"
        onSubmitEditing={form.onButtonPress}
      />
      <CustomizeInput
        {...field('Email')}
        label={emailString}
        keyboardType="email-address"
        autoCapitalize="none"
        autoComplete="email"
      />
      <CustomizeInput
        {...field('Password')}
        label={passwordString}
        secureTextEntry
        autoCapitalize="none"
        autoComplete="new-password"
        textContentType="newPassword"
        returnKeyType="done"
        onSubmitEditing={form.onButtonPress}
      />
      <SignInError>{form.error}</SignInError>
    </SignInPage>
  )
}
