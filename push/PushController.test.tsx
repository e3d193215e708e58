/*
 * Renders the push controller against the store, with the device's push module, the permissions
 * and the service mocked, and follows a token from the device into the store and on to the
 * service. It is one scenario whose steps build on each other: start signed out, sign in, change
 * the token, leave while a request is open.
 */
import { act, render } from '@testing-library/react-native'

import { push } from '../platform/push'
import { callPostFcmToken } from '../server/endpoints/account'
import { loginStep, setLoginStep, setToken, setTokenIsSent, setUserDataClear, setUserID } from '../state/actions'
import { store } from '../state/store'
import { InStore } from '../tests/support/InStore'
import { PushController } from './PushController'

// Not being ready makes openStartingMessage return before it asks for the current route, which
// this object doesn't offer.
jest.mock('../navigation/navigation', () => ({
  navigationRef: { isReady: () => false, addListener: () => () => undefined },
}))
jest.mock('../platform/pushTopics', () => ({ pushTopics: { join: jest.fn(async () => undefined) } }))
jest.mock('../utils/permissions', () => ({ RequestPermissionNotification: async () => true }))
jest.mock('../server/endpoints/account', () => ({ callPostFcmToken: jest.fn() }))
jest.mock('../platform/push', () => ({
  push: {
    dropToken: async () => undefined,
    askPermission: jest.fn(async () => Promise.reject(new Error('refused'))),
    token: jest.fn(async () => 'first'),
    onToken: jest.fn(() => () => undefined),
  },
}))

const post = jest.mocked(callPostFcmToken)
const { dispatch } = store
const isSent = () => store.getState().userData.tokenIsSent

const signIn = (userID: number) =>
  act(async () => {
    dispatch(setLoginStep(loginStep.LoginConfirmSuccess))
    dispatch(setUserID(userID))
    dispatch(setToken(`key ${userID}`))
  })

test('the device’s token reaches the service once for each teacher, and again when it changes', async () => {
  post.mockResolvedValue({ IsError: false, Message: '' })
  await render(<PushController />, { wrapper: InStore })
  // Lets the awaits in register settle, past the refused permission, so that the token is in the
  // store.
  await act(async () => undefined)
  expect(store.getState().userData.fcmToken).toBe('first')
  expect(post).not.toHaveBeenCalled()

  await signIn(1)
  expect(post.mock.calls).toEqual([[1, 'key 1', 'first']])
  expect(isSent()).toBe(true)

  // Calls the handler that the controller registered on mounting. The sending effect returns early
  // while tokenIsSent is true, so a second post also shows that a new token clears that mark.
  await act(async () => jest.mocked(push.onToken).mock.calls[0]?.[0]('second'))
  expect(post.mock.calls.slice(1)).toEqual([[1, 'key 1', 'second']])
  expect(isSent()).toBe(true)

  // The answer for a teacher who has left says nothing about the next one.
  let answer: (refused: { IsError: boolean; Message: string }) => void = () => undefined
  // Stays open until answer is called. By then the cleared user data has made the effect's cleanup
  // set isCurrent to false, so the late success is dropped.
  post.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)))
  await act(async () => dispatch(setTokenIsSent(false)))
  await act(async () => dispatch(setUserDataClear()))
  await act(async () => answer({ IsError: false, Message: '' }))
  expect(isSent()).toBeUndefined()
})
