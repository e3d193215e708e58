/*
 * Loads the teacher's profile when the page opens, holds a draft of it and sends changes back. The
 * draft is local state; the store is written through keepProfile only after the service has
 * answered. Loading ends in the page or a failure, saving closes the page or fails, and a picture
 * goes through "sending" back to the page. Each request notes the session beforehand and drops the
 * answer if that has ended, so a late answer can't land in another teacher's data.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { Keyboard } from 'react-native'

import { screensKey } from '../../../config/routes'
import { navigate, useClose } from '../../../navigation/navigation'
import { callGetProfile, callPatchProfile, type Profile } from '../../../server/endpoints/account'
import { upload_code, uploadFile } from '../../../server/fileHost'
import { currentSession } from '../../../server/session'
import { setUserData } from '../../../state/actions'
import { store, useAppState } from '../../../state/store'
import { loginStep } from '../../../state/userData'
import {
  assignment_add_alert_maxSize,
  connectionAlert_title,
  global_Error_Fa,
  global_NoInternet,
  global_permission_storage_error,
  global_uploadError,
  registerFiledsEnterError,
} from '../../../texts/keys'
import { allowedFiles, forgetFile, type FileRecord } from '../../../utils/files'
import { isWholeName } from '../../../utils/fullName'
import { RequestPermissionStorage } from '../../../utils/permissions'
import { SnackBars, snackBarTypes } from '../../../utils/snackBars'
import { useConnected } from '../../../utils/useConnected'

/** The signed-in teacher as the service knows them now. The session's ids stay, whatever the answer holds. */
function keepProfile(profile: Profile) {
  // Later spreads win, so { ImageUrl } alone replaces just the picture. A key that is present but
  // undefined overwrites too.
  const { data, userID, token } = store.getState().userData
  store.dispatch(setUserData({ ...data, ...profile, UserID: userID, Token: token }))
}

const showError = (text: Parameters<typeof SnackBars.show>[1]) => SnackBars.show(snackBarTypes.error, text)

/** The profile as it is loaded, changed and saved. */
export function useProfile() {
  const { userID, token, loginStep: step } = useAppState((state) => state.userData)
  const isConnected = useConnected()
  const close = useClose()
  const [view, setView] = useState<'loading' | 'failed' | 'sending' | 'page'>('loading')
  const [profile, setProfile] = useState<Profile>({})
  const mayEdit = step !== loginStep.FistLogin
  // A ref changes at once, without waiting for a render, so a second call of load during a request
  // is turned away.
  const isLoading = useRef(false)
  /** The service's own words, where it has answered. */
  const [reason, setReason] = useState<string>()

  function fail(words: string) {
    // Undefined also clears the words left by an earlier failure.
    setReason(words === global_Error_Fa ? undefined : words)
    setView('failed')
  }

  async function load() {
    if (isLoading.current) return
    isLoading.current = true
    const session = currentSession()
    const { value, result } = await callGetProfile(userID, token)
    // Released before the early returns below; otherwise a failed load would block every retry.
    isLoading.current = false
    if (session.isEnded) return
    if (!value) return fail(result)
    // With || an empty address counts as missing too: '' from the service and 'a.jpg' in the store
    // give 'a.jpg'.
    const loaded = { ...value, ImageUrl: value.ImageUrl || store.getState().userData.data?.ImageUrl || undefined }
    keepProfile(loaded)
    setProfile(loaded)
    setView('page')
  }
  // Lets the effect run once at mount and still call load with current values.
  const open = useEffectEvent(load)
  useEffect(() => void open(), [])

  async function save() {
    if (!isConnected) return showError(connectionAlert_title)
    if (!isWholeName(profile)) return showError(registerFiledsEnterError)
    const session = currentSession()
    // Takes the form away, so nothing can be typed or saved twice during the request.
    setView('loading')
    const { value, result } = await callPatchProfile(userID, token, profile)
    if (session.isEnded) return
    if (!value) return fail(result)
    const { FirstName, LastName, Cellphone, ImageUrl } = profile
    keepProfile({ FirstName, LastName, Cellphone, ImageUrl })
    close()
  }

  async function upload(chosen: FileRecord) {
    // An empty result means the one file was refused, and nothing is sent.
    if (allowedFiles([chosen], assignment_add_alert_maxSize).length === 0) return
    const { fileInfo, res } = chosen
    setView('sending')
    const { fileSize: Length, mimeType: MimeType, sendType: SendType } = fileInfo
    const session = currentSession()
    const sent = await uploadFile(res, { Length, MimeType, SendType }, upload_code.ProfileImage, userID, token)
    // Comes before the checks, so the file is let go after a failed upload or an ended session as
    // well.
    forgetFile(res)
    if (session.isEnded) return
    setView('page')
    if (sent.type !== 'completed') return showError(sent.isCutOff ? global_NoInternet : global_uploadError)
    // The page may be closed by now; the picture still counts.
    keepProfile({ ImageUrl: sent.result })
    // Starts from the latest draft, as the one this function closed over may be old. A later save
    // then sends the new address too.
    setProfile((now) => ({ ...now, ImageUrl: sent.result }))
  }

  async function choosePicture() {
    Keyboard.dismiss()
    if (!(await RequestPermissionStorage())) return showError(global_permission_storage_error)
    navigate(screensKey.ChooseFileLightBox, {
      isImage: true,
      // The chosen file arrives through this callback, not as a result of navigate.
      onGoBack: (answer) => void (answer.isChooseFile && upload(answer)),
    })
  }

  return {
    view,
    reason,
    profile,
    change: (changes: Profile) => setProfile((now) => ({ ...now, ...changes })),
    retry: () => void load(),
    save: mayEdit ? () => void save() : undefined,
    choosePicture: mayEdit ? () => void choosePicture() : undefined,
    close,
  }
}
