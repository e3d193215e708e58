import { useRef, useState } from 'react'
import { Keyboard } from 'react-native'

import { loginStep, setLoginStep, setSettingTestHostUrlIndex } from '../../../app/state/actions'
import { useAppDispatch } from '../../../app/state/store'
import type { SheetHandle } from '../../../components/modals/BaseModal'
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
import { global_Error, loginMobileEnterError } from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { SnackBars, snackBarTypes } from '../../../utils/snackBars'
import { useConnected } from '../../../utils/useConnected'
import { useHardwareBack } from '../../../utils/useHardwareBack'

const numberLength = 11

export function useLoginForm() {
  const dispatch = useAppDispatch()
  const { onGoBack } = useParams(screensKey.LoginForm)
  const isConnected = useConnected()
  const [mobileNumber, setMobileNumber] = useState('')
  const [isLoading, setIsLoading] = useState(false)
  const [error, setError] = useState('')
  const [isDebugMode, setIsDebugMode] = useState(false)
  const hostUrls = useRef<SheetHandle>(null)
  useHardwareBack(leaveApp)

  async function callLoginApi() {
    setIsLoading(true)
    setError('')
    HeaderModel.setHeader()
    const { IsError, Message, Value } = await callLogin(USERID_PUBLIC, TOKEN_PUBLIC, mobileNumber)
    setIsLoading(false)
    if (IsError || !Value?.UserID || !Value.Token) return setError((IsError && Message) || t(global_Error))
    setMobileNumber('')
    dispatch(setLoginStep(loginStep.LoginConfirm))
    HeaderModel.setHeader(Value.UserID, Value.Token)
    navigate(screensKey.LoginConfirm, { userID: Value.UserID, token: Value.Token, data: Value, onGoBack })
  }

  function onButtonPress() {
    if (isLoading) return
    if (!isConnected) SnackBars.show(snackBarTypes.noInternet)
    else if (mobileNumber.length === numberLength) void callLoginApi()
    else setError(t(loginMobileEnterError))
  }

  const changeIsDebugState = (isOn: boolean) => {
    setMobileNumber('')
    setIsDebugMode(isOn)
  }

  /** The hidden modes: an access code in the number's field, and a press on the welcome line. */
  function onPressSecretButton() {
    if (HeaderModel.isSecretCodeForDebugMode(mobileNumber)) {
      HeaderModel.setConfigSecretCode(mobileNumber, changeIsDebugState)
    } else if (HeaderModel.isSecretCodeForTestHostUrl(mobileNumber) && !isLoading) {
      Keyboard.dismiss()
      hostUrls.current?.open()
    }
  }

  /** Tries the chosen server; with the mode on, any choice leads back to the usual one. */
  async function onPressChooseHostUrl(server: (typeof TypesOfTesting)[number], index: number) {
    hostUrls.current?.close()
    const wasDebugMode = HeaderModel.getIsDebugMode()
    const hostBefore = HeaderModel.getHostUrl()
    HeaderModel.setHostUrl(wasDebugMode ? hostUrlHttps : server.api)
    setIsLoading(true)
    const { IsError } = await callGetAppVariable(USERID_PUBLIC, TOKEN_PUBLIC, APP_VARIABLE_TYPE_MANAGEMENT)
    if (IsError) {
      SnackBars.show(snackBarTypes.error, global_Error)
      HeaderModel.setHostUrl(hostBefore)
    } else {
      dispatch(setSettingTestHostUrlIndex(wasDebugMode ? undefined : index))
      HeaderModel.setConfigSecretCode(mobileNumber, changeIsDebugState, server)
    }
    setIsLoading(false)
  }

  return {
    mobileNumber,
    isLoading,
    error,
    isDebugMode,
    onChangeMobileNumber(typed: string) {
      setMobileNumber(typed)
      setError('')
    },
    onButtonPress,
    onPressSecretButton,
    onPressChooseHostUrl: (server: (typeof TypesOfTesting)[number], index: number) =>
      void onPressChooseHostUrl(server, index),
    setHostUrls: (handle: SheetHandle | null) => void (hostUrls.current = handle),
  }
}
