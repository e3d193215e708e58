import { useState } from 'react'
import { Keyboard } from 'react-native'

import { screensKey } from '../../../config/routes'
import { navigate, useParams } from '../../../navigation/navigation'
import { callGetRequestVoiceCode, callLoginCode, callResetToken, CODE_NO_ACCOUNT } from '../../../server/endpoints/account'
import { HeaderModel } from '../../../server/header'
import { beginSession, keepTeacher } from '../../../server/signIn'
import { setToken, setUserID } from '../../../state/actions'
import { useAppDispatch } from '../../../state/store'
import {
  login_requestTextCall_success,
  login_requestVoiceCall_success,
  loginConfirmSmsCodeEnterError,
} from '../../../texts/keys'
import { processFlags } from '../../../utils/processFlags'
import { SnackBars, snackBarTypes } from '../../../utils/snackBars'
import { useHardwareBack } from '../../../utils/useHardwareBack'
import { signInForm } from '../../common/openSignIn'
import { enter } from './enter'
import { useCountdown } from './useCountdown'
import { refusal, useSignInRequest } from './useSignInRequest'

const codeLength = 4
const firstWait = 60
const laterWait = 120

export function useLoginConfirm() {
  const dispatch = useAppDispatch()
  const { userID, token, data, onGoBack } = useParams(screensKey.LoginConfirm)
  const cellphone = data.Cellphone ?? ''
  const countdown = useCountdown(firstWait)
  /** The newest ids count: a code that was sent again brings its own. */
  const [pending, setPending] = useState({ userID, token })
  const [confirmCode, setConfirmCode] = useState('')
  const { isLoading, error, setError, isOpen, send } = useSignInRequest()
  const [isLoadingResend, setIsLoadingResend] = useState(false)
  const [resendStep, setResendStep] = useState<'text' | 'voice'>('text')

  const onPressBack = () => navigate(signInForm(), { onGoBack })
  useHardwareBack(onPressBack)

  function callLoginConfirmApi() {
    Keyboard.dismiss()
    return callLoginCode(pending.userID, pending.token, cellphone, confirmCode)
  }

  async function accept(answer: Awaited<ReturnType<typeof callLoginConfirmApi>>) {
    if (!answer.IsError && answer.Code === CODE_NO_ACCOUNT) {
      navigate(screensKey.Register, { ...pending, data, onGoBack })
      return ''
    }
    if (answer.IsError || !answer.Value) return refusal(answer)
    await enter(answer.Value, { onGoBack }, (user) => {
      beginSession(user)
      keepTeacher(user)
      processFlags.showWelcome = true
    })
    return ''
  }

  async function callResendTokenApi() {
    Keyboard.dismiss()
    const answer = await callResetToken(pending.userID, pending.token, cellphone)
    if (!isOpen()) return ''
    if (answer.IsError || !answer.Value) return refusal(answer)
    const { UserID, Token } = answer.Value
    SnackBars.show(snackBarTypes.success, login_requestTextCall_success)
    setResendStep('voice')
    setPending({ userID: UserID, token: Token })
    dispatch(setUserID(UserID))
    dispatch(setToken(Token))
    HeaderModel.setHeader(UserID, Token)
    return ''
  }

  async function callRequestVoiceCode() {
    const { IsError, Message } = await callGetRequestVoiceCode(pending.userID, pending.token, cellphone)
    if (!isOpen()) return ''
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
    onButtonPress: () => send(confirmCode.length !== codeLength && loginConfirmSmsCodeEnterError, callLoginConfirmApi, accept),
    onPressBack,
    resendStep,
    isLoadingResend,
    remainTime: countdown.remainTime,
    onPressResend: () => void onPressResend(),
  }
}
