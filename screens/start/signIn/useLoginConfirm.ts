import { useState } from 'react'
import { Keyboard } from 'react-native'

import { loginStep, setLoginStep, setToken, setUserID } from '../../../app/state/actions'
import { useAppDispatch } from '../../../app/state/store'
import { screensKey } from '../../../config/routes'
import { navigate, useParams } from '../../../navigation/navigation'
import {
  callGetRequestVoiceCode,
  callLoginCode,
  callResetToken,
  CODE_NO_ACCOUNT,
} from '../../../server/endpoints/account'
import { HeaderModel } from '../../../server/header'
import { beginSession, isAccepted, keepTeacher, type SignedIn } from '../../../server/signIn'
import {
  global_Error,
  login_requestTextCall_success,
  login_requestVoiceCall_success,
  loginConfirmSmsCodeEnterError,
} from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { processFlags } from '../../../utils/processFlags'
import { SnackBars, snackBarTypes } from '../../../utils/snackBars'
import { useConnected } from '../../../utils/useConnected'
import { useHardwareBack } from '../../../utils/useHardwareBack'
import { useCountdown } from './useCountdown'

const codeLength = 4
const firstWait = 60
const laterWait = 120

export function useLoginConfirm() {
  const dispatch = useAppDispatch()
  const { userID, token, data, onGoBack } = useParams(screensKey.LoginConfirm)
  const cellphone = data.Cellphone ?? ''
  const isConnected = useConnected()
  const countdown = useCountdown(firstWait)
  /** The newest ids count: a code that was sent again brings its own. */
  const [pending, setPending] = useState({ userID, token })
  const [confirmCode, setConfirmCode] = useState('')
  const [isLoading, setIsLoading] = useState(false)
  const [error, setError] = useState('')
  const [isLoadingResend, setIsLoadingResend] = useState(false)
  const [resendStep, setResendStep] = useState<'text' | 'voice'>('text')

  const onPressBack = () =>
    navigate(HeaderModel.getIsLoginCellphone() ? screensKey.LoginForm : screensKey.LoginEmailForm, { onGoBack })
  useHardwareBack(onPressBack)

  function successResponse(user: SignedIn) {
    beginSession(user)
    dispatch(setLoginStep(loginStep.LoginConfirmSuccess))
    keepTeacher(user)
    processFlags.showWelcome = true
    navigate(screensKey.Dialog_sync, { isSync: true, onGoBack })
  }

  async function callLoginConfirmApi() {
    Keyboard.dismiss()
    setIsLoading(true)
    setError('')
    const { IsError, Message, Code, Value } = await callLoginCode(pending.userID, pending.token, cellphone, confirmCode)
    setIsLoading(false)
    if (IsError) setError(Message)
    else if (Code === CODE_NO_ACCOUNT) navigate(screensKey.Register, { ...pending, data, onGoBack })
    else if (isAccepted(Value)) successResponse(Value)
    else setError(t(global_Error))
  }

  function onButtonPress() {
    if (isLoading) return
    if (!isConnected) SnackBars.show(snackBarTypes.noInternet)
    else if (confirmCode.length === codeLength) void callLoginConfirmApi()
    else setError(t(loginConfirmSmsCodeEnterError))
  }

  async function callResendTokenApi() {
    Keyboard.dismiss()
    const { IsError, Message, Value } = await callResetToken(pending.userID, pending.token, cellphone)
    if (IsError || !Value?.UserID || !Value.Token) return (IsError && Message) || t(global_Error)
    SnackBars.show(snackBarTypes.success, login_requestTextCall_success)
    setResendStep('voice')
    setPending({ userID: Value.UserID, token: Value.Token })
    dispatch(setUserID(Value.UserID))
    dispatch(setToken(Value.Token))
    HeaderModel.setHeader(Value.UserID, Value.Token)
    return ''
  }

  async function callRequestVoiceCode() {
    const { IsError, Message } = await callGetRequestVoiceCode(pending.userID, pending.token, cellphone)
    if (IsError) return Message
    SnackBars.show(snackBarTypes.success, login_requestVoiceCall_success)
    return ''
  }

  /** First by text message, from then on by a call. A failure can be tried again at once. */
  async function onPressResend() {
    setIsLoadingResend(true)
    setError('')
    const failure = await (resendStep === 'text' ? callResendTokenApi() : callRequestVoiceCode())
    setIsLoadingResend(false)
    setError(failure)
    if (!failure) countdown.restart(laterWait)
  }

  return {
    cellphone,
    confirmCode,
    setConfirmCode,
    isLoading,
    error,
    onButtonPress,
    onPressBack,
    resendStep,
    isLoadingResend,
    remainTime: countdown.remainTime,
    onPressResend: () => void onPressResend(),
  }
}
