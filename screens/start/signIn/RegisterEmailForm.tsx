import { useState } from 'react'

import { CustomizeInput } from '../../../components'
import { screensKey } from '../../../config/routes'
import { closeToHome, useParams } from '../../../navigation/navigation'
import { callUserRegisterEmail, TEACHER_USER_TYPE } from '../../../server/endpoints/account'
import { useAppState } from '../../../state/store'
import {
  emailString,
  login_enter_firstName,
  login_enter_lastName,
  passwordString,
  registerFiledsEnterError,
} from '../../../texts/keys'
import { useHardwareBack } from '../../../utils/useHardwareBack'
import { startEmailSession } from './emailSession'
import { enter } from './enter'
import { SignInPage } from './SignInPage'
import { refusal, useSignInRequest } from './useSignInRequest'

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
  const { send, typing, ...request } = useSignInRequest()
  const [fields, setFields] = useState<Fields>({})
  useHardwareBack(closeToHome)

  const callRegisterApi = () => callUserRegisterEmail(userID, token, { ...fields, Type: TEACHER_USER_TYPE })

  async function accept(answer: Awaited<ReturnType<typeof callRegisterApi>>) {
    if (answer.IsError || !answer.Value) return refusal(answer)
    await enter(answer.Value, { isNewTeacher: true, onGoBack }, async (user) => {
      await startEmailSession(user)
      setFields({})
    })
    return ''
  }

  const hasNames = fields.FirstName !== undefined && fields.LastName !== undefined
  return {
    ...request,
    onButtonPress: () => send(!hasNames && registerFiledsEnterError, callRegisterApi, accept),
    /** What a field of this name needs to be typed into. */
    field: (name: keyof Fields) => ({
      value: fields[name] ?? '',
      onChangeText: typing((typed) => setFields((others) => ({ ...others, [name]: typed }))),
    }),
  }
}

/** Opens an account for a teacher who signs in by e-mail. */
export function RegisterEmailForm() {
  const { field, ...form } = useRegisterEmail()
  return (
    <SignInPage onPressContinue={form.onButtonPress} isLoading={form.isLoading} error={form.error}>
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
    </SignInPage>
  )
}
