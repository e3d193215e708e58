import { useEffect } from 'react'

import { isAndroid } from '../config/platform'
import { navigationRef } from '../navigation/navigation'
import { push } from '../platform/push'
import { pushTopics } from '../platform/pushTopics'
import { keepToken, takeToken } from '../server/deviceToken'
import { callPostFcmToken } from '../server/endpoints/account'
import { setTokenIsSent } from '../state/actions'
import { isSignedIn, useAppDispatch, useAppState } from '../state/store'
import { RequestPermissionNotification } from '../utils/permissions'
import { forgetStartingMessage, openStartingMessage } from './listenToPush'

/** News of the product itself. On iOS nobody follows it. */
const productTopic = 'Kelvora'

/** Whatever the push service refuses, the application works without it. */
const ignore = () => undefined

async function register() {
  await RequestPermissionNotification()
  await push.askPermission().catch(ignore)
  await takeToken()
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
    // A topic knows the device by its token, and forgets it with that.
    if (isAndroid && fcmToken) void pushTopics.join(productTopic).catch(ignore)
  }, [fcmToken])

  useEffect(() => {
    if (!hasTeacher || !fcmToken || tokenIsSent) return
    let isCurrent = true // An answer for another teacher or token says nothing about this one.
    void callPostFcmToken(userID, token, fcmToken).then(({ IsError }) => {
      if (isCurrent) dispatch(setTokenIsSent(!IsError))
    })
    return () => void (isCurrent = false)
  }, [hasTeacher, fcmToken, tokenIsSent, userID, token, dispatch])

  useEffect(() => {
    if (!hasTeacher) return forgetStartingMessage()
    void openStartingMessage()
    return navigationRef.addListener('state', () => void openStartingMessage())
  }, [hasTeacher])

  return null
}
