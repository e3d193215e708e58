import { useEffect } from 'react'

import { isAndroid } from '../config/platform'
import { navigationRef } from '../navigation/navigation'
import { push } from '../platform/push'
import { pushTopics } from '../platform/pushTopics'
import { callPostFcmToken } from '../server/endpoints/account'
import { setFcmToken, setTokenIsSent } from '../state/actions'
import { isSignedIn, store, useAppDispatch, useAppState } from '../state/store'
import { RequestPermissionNotification } from '../utils/permissions'
import { openStartingMessage } from './listenToPush'

/** News of the product itself. On iOS nobody follows it. */
const productTopic = 'Kelvora'

/** Whatever the push service refuses, the application works without it. */
const ignore = () => undefined

function keepToken(token?: string) {
  if (!token || token === store.getState().userData.fcmToken) return
  store.dispatch(setFcmToken(token))
  store.dispatch(setTokenIsSent(false))
}

async function register() {
  await RequestPermissionNotification()
  await push.askPermission().catch(ignore)
  if (isAndroid) void pushTopics.join(productTopic).catch(ignore)
  keepToken(await push.token().catch(ignore))
}

/** Draws nothing. Lives as long as the home screen and sees to it that push messages reach the signed-in teacher. */
export function PushController() {
  const dispatch = useAppDispatch()
  const { fcmToken, tokenIsSent, userID, token } = useAppState((state) => state.userData)
  const hasTeacher = useAppState(isSignedIn)

  useEffect(() => {
    const stop = push.onToken(keepToken)
    void register()
    return stop
  }, [])

  useEffect(() => {
    if (!hasTeacher || !fcmToken || tokenIsSent) return
    let isCurrent = true // An answer for another teacher or token says nothing about this one.
    void callPostFcmToken(userID, token, fcmToken).then(({ IsError }) => {
      if (isCurrent) dispatch(setTokenIsSent(!IsError))
    })
    return () => void (isCurrent = false)
  }, [hasTeacher, fcmToken, tokenIsSent, userID, token, dispatch])

  useEffect(() => {
    if (!hasTeacher) return
    void openStartingMessage()
    return navigationRef.addListener('state', () => void openStartingMessage())
  }, [hasTeacher])

  return null
}
