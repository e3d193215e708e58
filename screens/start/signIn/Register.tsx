import { useRef, useState } from 'react'
import type { TextInput } from 'react-native'

import { loginStep, setLoginStep } from '../../../app/state/actions'
import { useAppDispatch } from '../../../app/state/store'
import { CustomizeInput } from '../../../components'
import { screensKey } from '../../../config/routes'
import { navigate, useParams } from '../../../navigation/navigation'
import { callUserRegister, TEACHER_USER_TYPE } from '../../../server/endpoints/account'
import { beginSession, isAccepted, keepTeacher, type SignedIn } from '../../../server/signIn'
import { global_Error, login_enter_firstName, login_enter_lastName, registerFiledsEnterError } from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { SnackBars, snackBarTypes } from '../../../utils/snackBars'
import { useConnected } from '../../../utils/useConnected'
import { useHardwareBack } from '../../../utils/useHardwareBack'
import { SignInError, SignInPage } from './SignInPage'

const openHome = () => navigate(screensKey.Dashboard)
const isFilled = (name: string) => name.replaceAll(' ', '') !== ''

function useRegister() {
  const dispatch = useAppDispatch()
  const { userID, token, data, onGoBack } = useParams(screensKey.Register)
  const isConnected = useConnected()
  const [firstName, setFirstName] = useState('')
  const [lastName, setLastName] = useState('')
  const [isLoading, setIsLoading] = useState(false)
  const [error, setError] = useState('')
  useHardwareBack(openHome)

  /** A new teacher begins with making classes; the download runs over that screen. */
  function successResponse(user: SignedIn) {
    beginSession(user)
    keepTeacher(user)
    dispatch(setLoginStep(loginStep.LoginConfirmSuccess))
    navigate(screensKey.ClassesManagePages.Classes, { isNewTeacher: true, onGoBack })
    navigate(screensKey.Dialog_sync, { isSync: true, isNewTeacher: true, onGoBack })
  }

  async function callRegisterApi() {
    setIsLoading(true)
    setError('')
    const { IsError, Message, Value } = await callUserRegister(userID, token, {
      FirstName: firstName,
      LastName: lastName,
      Cellphone: data.Cellphone,
      Type: TEACHER_USER_TYPE,
    })
    setIsLoading(false)
    if (!IsError && isAccepted(Value)) successResponse(Value)
    else setError((IsError && Message) || t(global_Error))
  }

  function onButtonPress() {
    if (isLoading) return
    if (!isConnected) SnackBars.show(snackBarTypes.noInternet)
    else if (isFilled(firstName) && isFilled(lastName)) void callRegisterApi()
    else setError(t(registerFiledsEnterError))
  }

  const typing = (store: (typed: string) => void) => (typed: string) => {
    store(typed)
    setError('')
  }
  return {
    firstName,
    lastName,
    onChangeFirstName: typing(setFirstName),
    onChangeLastName: typing(setLastName),
    isLoading,
    error,
    onButtonPress,
  }
}

/** Asks the owner of a new number for their name, which opens the account. */
export function Register() {
  const form = useRegister()
  const lastNameField = useRef<TextInput>(null)
  return (
    <SignInPage onPressBack={openHome} onPressContinue={form.onButtonPress} isLoading={form.isLoading}>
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
      <SignInError>{form.error}</SignInError>
    </SignInPage>
  )
}
