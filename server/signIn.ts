import { loginStep, setLoginStep, setToken, setUserData, setUserID } from '../state/actions'
import { credentials, store } from '../state/store'
import { teacher } from '../stores/common/teacher'
import { User } from '../stores/user'
import { callPostFcmToken, type SessionUser } from './endpoints/account'
import { Api_checkUserIdTokenIsHttpsUrlForGlobalValues, HeaderModel } from './header'
import { takeOverRecords } from './owner'
import { readRows } from './readRows'
import { startNewSession } from './session'
import { hasWork } from './signOut'

/** Requests go out under the stored ids, whatever was in force before. */
export function alignHeader() {
  Api_checkUserIdTokenIsHttpsUrlForGlobalValues(...credentials())
}

/** Another teacher has left work on this device, and the next step would delete it: ask first. */
export const wouldDeleteWork = ({ UserID }: SessionUser) => !teacher.is(UserID) && hasWork()

/** The first step of every accepted sign-in: from here on, requests go out under the new ids. */
export function beginSession({ UserID, Token }: SessionUser) {
  startNewSession()
  takeOverRecords(UserID)
  HeaderModel.setHeader(UserID, Token)
  const { fcmToken } = store.getState().userData
  // Some devices once stored a mere mark in its place.
  if (typeof fcmToken === 'string' && fcmToken) void callPostFcmToken(UserID, Token, fcmToken)
}

/** The second step: whoever has signed in counts as signed in, for the screens and for the next start. */
export function keepTeacher(user: SessionUser) {
  User.Insert(readRows('User', [user]))
  store.dispatch(setUserData(user))
  store.dispatch(setUserID(user.UserID))
  store.dispatch(setToken(user.Token))
  store.dispatch(setLoginStep(loginStep.LoginConfirmSuccess))
}
