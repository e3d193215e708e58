import { useRef, useState } from 'react'
import type { TextInput } from 'react-native'

import { CustomizeInput } from '../../../components'
import { screensKey } from '../../../config/routes'
import { closeToHome, navigate, useParams } from '../../../navigation/navigation'
import { callUserRegister, TEACHER_USER_TYPE } from '../../../server/endpoints/account'
import { isRejection } from '../../../server/envelope'
import { beginSession, keepTeacher } from '../../../server/signIn'
import { login_enter_firstName, login_enter_lastName, registerFiledsEnterError } from '../../../texts/keys'
import { isWholeName } from '../../../utils/fullName'
import { SnackBars, snackBarTypes } from '../../../utils/snackBars'
import { useHardwareBack } from '../../../utils/useHardwareBack'
import { signInForm } from '../../common/openSignIn'
import { enter } from './enter'
import { SignInPage } from './SignInPage'
import { refusal, useSignInRequest } from './useSignInRequest'

function useRegister() {
  const { userID, token, data, onGoBack } = useParams(screensKey.Register)
  const { send, typing, ...request } = useSignInRequest()
  const [firstName, setFirstName] = useState('')
  const [lastName, setLastName] = useState('')
  useHardwareBack(closeToHome)

  const name = { FirstName: firstName, LastName: lastName }
  const callRegisterApi = () =>
    callUserRegister(userID, token, { ...name, Cellphone: data.Cellphone, Type: TEACHER_USER_TYPE })

  async function accept(answer: Awaited<ReturnType<typeof callRegisterApi>>) {
    if (isRejection(answer)) {
      // The first answer got lost: the account is open, and its number signs in.
      SnackBars.show(snackBarTypes.warning, answer.Message, { translate: false })
      navigate(signInForm(), { onGoBack })
    }
    if (answer.IsError || !answer.Value) return refusal(answer)
    await enter(answer.Value, { isNewTeacher: true, onGoBack }, (user) => {
      beginSession(user)
      keepTeacher(user)
    })
    return ''
  }

  return {
    ...request,
    firstName,
    lastName,
    onChangeFirstName: typing(setFirstName),
    onChangeLastName: typing(setLastName),
    onButtonPress: () => send(!isWholeName(name) && registerFiledsEnterError, callRegisterApi, accept),
  }
}

/** Asks the owner of a new number for their name, which opens the account. */
export function Register() {
  const form = useRegister()
  const lastNameField = useRef<TextInput>(null)
  return (
    <SignInPage onPressContinue={form.onButtonPress} isLoading={form.isLoading} error={form.error}>
      <CustomizeInput
        label={login_enter_firstName}
        value={form.firstName}
        onChangeText={form.onChangeFirstName}
        autoFocus
        autoComplete="given-name"
        textContentType="givenName"
        returnKeyType="next"
        submitBehavior="submit"
        onSubmitEditing={() => lastNameField.current?.focus()}
      />
      <CustomizeInput
        setRef={lastNameField}
        label={login_enter_lastName}
        value={form.lastName}
        onChangeText={form.onChangeLastName}
        autoComplete="family-name"
        textContentType="familyName"
        returnKeyType="done"
        onSubmitEditing={form.onButtonPress}
      />
    </SignInPage>
  )
}
