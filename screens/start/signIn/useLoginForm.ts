import { useRef, useState } from 'react'
import { Keyboard } from 'react-native'

import type { SheetHandle } from '../../../components/modals'
import {
  APP_VARIABLE_TYPE_MANAGEMENT,
  hostUrlHttps,
  TOKEN_PUBLIC,
  USERID_PUBLIC,
  type TypesOfTesting,
} from '../../../config/constants'
import { screensKey } from '../../../config/routes'
import { navigate, useParams } from '../../../navigation/navigation'
import { leaveApp } from '../../../platform/hardwareBack'
import { callGetAppVariable, callLogin } from '../../../server/endpoints/account'
import { HeaderModel } from '../../../server/header'
import { loginStep, setLoginStep, setSettingTestHostUrlIndex } from '../../../state/actions'
import { useAppDispatch } from '../../../state/store'
import { global_Error, loginMobileEnterError } from '../../../texts/keys'
import { isWholeCellphone, onlyCellphone } from '../../../utils/digits'
import { SnackBars, snackBarTypes } from '../../../utils/snackBars'
import { useHardwareBack } from '../../../utils/useHardwareBack'
import { refusal, useSignInRequest } from './useSignInRequest'

export function useLoginForm() {
  const dispatch = useAppDispatch()
  const { onGoBack } = useParams(screensKey.LoginForm)
  const { send, typing, ...request } = useSignInRequest()
  const [mobileNumber, setMobileNumber] = useState('')
  const [isDebugMode, setIsDebugMode] = useState(false)
  const hostUrls = useRef<SheetHandle>(null)
  useHardwareBack(leaveApp)

  function callLoginApi() {
    HeaderModel.setHeader()
    return callLogin(USERID_PUBLIC, TOKEN_PUBLIC, mobileNumber)
  }

  function accept(answer: Awaited<ReturnType<typeof callLoginApi>>) {
    if (answer.IsError || !answer.Value) return refusal(answer)
    const { UserID, Token } = answer.Value
    setMobileNumber('')
    dispatch(setLoginStep(loginStep.LoginConfirm))
    HeaderModel.setHeader(UserID, Token)
    navigate(screensKey.LoginConfirm, { userID: UserID, token: Token, data: answer.Value, onGoBack })
    return ''
  }

  const changeIsDebugState = (isOn: boolean) => {
    setMobileNumber('')
    setIsDebugMode(isOn)
  }

  /** The hidden modes: an access code in the number's field, and a press on the welcome line. */
  function onPressSecretButton() {
    if (HeaderModel.isSecretCodeForDebugMode(mobileNumber)) {
      HeaderModel.setConfigSecretCode(mobileNumber, changeIsDebugState)
    } else if (HeaderModel.isSecretCodeForTestHostUrl(mobileNumber) && !request.isLoading) {
      Keyboard.dismiss()
      hostUrls.current?.open()
    }
  }

  /** Tries the chosen server; with the mode on, any choice leads back to the usual one. */
  async function tryServer(server: (typeof TypesOfTesting)[number], index: number) {
    const wasDebugMode = HeaderModel.getIsDebugMode()
    const hostBefore = HeaderModel.getHostUrl()
    HeaderModel.setHostUrl(wasDebugMode ? hostUrlHttps : server.api)
    const { IsError } = await callGetAppVariable(USERID_PUBLIC, TOKEN_PUBLIC, APP_VARIABLE_TYPE_MANAGEMENT)
    if (IsError) {
      SnackBars.show(snackBarTypes.error, global_Error)
      HeaderModel.setHostUrl(hostBefore)
    } else {
      dispatch(setSettingTestHostUrlIndex(wasDebugMode ? undefined : index))
      HeaderModel.setConfigSecretCode(mobileNumber, changeIsDebugState, server)
    }
  }

  return {
    ...request,
    mobileNumber,
    isDebugMode,
    onChangeMobileNumber: typing((typed) => setMobileNumber(onlyCellphone(typed))),
    onButtonPress: () => send(!isWholeCellphone(mobileNumber) && loginMobileEnterError, callLoginApi, accept),
    onPressSecretButton,
    onPressChooseHostUrl(server: (typeof TypesOfTesting)[number], index: number) {
      hostUrls.current?.close()
      send(
        false,
        () => tryServer(server, index),
        () => '',
      )
    },
    hostUrls,
  }
}
