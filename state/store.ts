import { useDispatch, useSelector } from 'react-redux'
import { combineReducers, legacy_createStore } from 'redux'

import { global_notStored } from '../texts/keys'
import { SnackBars, snackBarTypes } from '../utils/snackBars'
import { types, type Action } from './actionTypes'
import { drafts } from './drafts'
import { classGrade, examGrade } from './grades'
import { readState, readToken, writeState } from './persistence'
import { settingData } from './settingData'
import { loginStep, userData } from './userData'

const rehydrated = (state = false, action: Action) => state || action.type === types.RESTORED

const reducer = combineReducers({ rehydrated, userData, classGrade, examGrade, drafts, settingData })

export type AppState = ReturnType<typeof reducer>

/**
 * The application's state. What the last run left is there before the first screen asks; every change is written
 * back at the end of the step that made it, however many actions the step dispatched.
 */
export function createStore() {
  const store = legacy_createStore(reducer)
  store.dispatch({ type: types.RESTORED, payload: readState() })
  let written = store.getState()
  let waiting = false
  store.subscribe(() => {
    if (waiting) return
    waiting = true
    queueMicrotask(() => {
      waiting = false
      const state = store.getState()
      try {
        writeState(state, written)
        written = state
      } catch {
        // The device is full, mostly. The next change takes this one along.
        SnackBars.show(snackBarTypes.error, global_notStored)
      }
    })
  })
  return store
}

export const store = createStore()

/** A teacher is signed in, and not merely on the way. */
export const isSignedIn = ({ userData: { loginStep: step } } = store.getState()) =>
  step === loginStep.LoginConfirmSuccess

/** Who asks, as every call to the service wants it. */
export function credentials() {
  const { userID, token } = store.getState().userData
  return [userID, token] as const
}

/**
 * Some phones can't read their secrets at one moment and can at the next. A teacher whom the service has refused for that needs
 * a new start, and no new sign-in.
 */
export function isTokenBack() {
  const token = readToken()
  return token !== undefined && token !== store.getState().userData.token
}

export const useAppState = useSelector.withTypes<AppState>()
export const useAppDispatch = useDispatch.withTypes<typeof store.dispatch>()
