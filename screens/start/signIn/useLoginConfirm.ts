import { useState } from 'react'
import { Keyboard } from 'react-native'

import { TOKEN_PUBLIC, USERID_PUBLIC } from '../../../config/constants'
import { screensKey } from '../../../config/routes'
import { navigate, useParams } from '../../../navigation/navigation'
import {
  callGetRequestVoiceCode,
  callLogin,
  callLoginCode,
  callResetToken,
  CODE_NO_ACCOUNT,
} from '../../../server/endpoints/account'
import { isRejection } from '../../../server/envelope'
import { HeaderModel } from '../../../server/header'
import { beginSession, keepTeacher } from '../../../server/signIn'
import { setToken, setUserID } from '../../../state/actions'
import { useAppDispatch } from '../../../state/store'
import {
  login_requestTextCall_success,
  login_requestVoiceCall_success,
  loginConfirmSmsCodeEnterError,
} from '../../../texts/keys'
import { ConvertNumbers2English } from '../../../utils/digits'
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
    if (isRejection(answer)) offerNewCode()
    if (answer.IsError || !answer.Value) return refusal(answer)
    await enter(answer.Value, { onGoBack }, (user) => {
      beginSession(user)
      keepTeacher(user)
      processFlags.showWelcome = true
    })
    return ''
  }

  /** Where an answer has got lost, the service is done with the ids of this form, and only a new code helps. */
  function offerNewCode() {
    setResendStep('text')
    countdown.restart(0)
  }

  async function askForCode() {
    const answer = await callResetToken(pending.userID, pending.token, cellphone)
    if (!isRejection(answer) || !isOpen()) return answer
    HeaderModel.setHeader()
    return callLogin(USERID_PUBLIC, TOKEN_PUBLIC, cellphone)
  }

  async function callResendTokenApi() {
    Keyboard.dismiss()
    const answer = await askForCode()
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
    const answer = await callGetRequestVoiceCode(pending.userID, pending.token, cellphone)
    if (!isOpen()) return ''
    if (isRejection(answer)) offerNewCode()
    if (answer.IsError) return answer.Message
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
    /** A code is pasted with blanks or words around it: what is no digit doesn't count. */
    setConfirmCode: (typed: string) =>
      setConfirmCode(ConvertNumbers2English(typed).replace(/\D/g, '').slice(0, codeLength)),
    isLoading,
    error,
    onButtonPress: () =>
      send(confirmCode.length !== codeLength && loginConfirmSmsCodeEnterError, callLoginConfirmApi, accept),
    onPressBack,
    resendStep,
    isLoadingResend,
    remainTime: countdown.remainTime,
    onPressResend: () => void onPressResend(),
  }
}
