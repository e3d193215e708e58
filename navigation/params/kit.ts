import { screensKey } from '../../config/routes'
import type { TextKey } from '../../texts/fa'
import type { FileRecord, NoChoice, VoiceRecord } from '../../utils/fileTypes'

/** Text keys, or with their switch false finished texts: names, numbers, a server's words. */
type AlertMessage =
  | { isTranslate?: true; isMultiText?: false; title?: TextKey; headerTitle?: TextKey }
  | { isTranslate?: true; isMultiText: true; title?: readonly TextKey[]; headerTitle?: TextKey }
  | { isTranslate: false; isMultiText?: false; title?: string; headerTitle?: string }
  | { isTranslate: false; isMultiText: true; title?: readonly string[]; headerTitle?: string }

type AlertButtonTexts =
  | { isTranslateButton?: true; okButtonTitle?: TextKey; closeButtonTitle?: TextKey }
  | { isTranslateButton: false; okButtonTitle?: string; closeButtonTitle?: string }

/** The general dialog. One of the last three picks its buttons, the first one set; else they are "yes" and "no". */
export type AlertParams = AlertMessage &
  AlertButtonTexts & {
    isShowBackButton?: boolean
    /** Runs before the dialog closes. */
    onPressSubmit?: () => void
    /** Takes the place of closing. */
    onPressBack?: () => void
    /** Leaving typed grades: close, confirm, and throw them away. */
    isAlertFromClassOffice?: boolean
    isErrorAlert?: boolean
    isVerticalButtons?: boolean
  }

export interface ChooseFileParams {
  /** What is offered. */
  isImage?: boolean
  isMultiFile?: boolean
  isDocument?: boolean
  isRecordVoice?: boolean
  isShowCamera?: boolean
  /** Large pictures are made smaller, unless the teacher has switched that off. */
  isCompress?: boolean
  onGoBack: (answer: FileRecord | VoiceRecord | NoChoice) => void
  /** Needed with `isMultiFile`: all pictures of one choice, in the order of picking. */
  onGoBackMultiFile?: (answer: FileRecord[]) => void
  /** Called when the voice box takes over. */
  onPressRecord?: (isRecording: true) => void
}

interface VoiceTexts {
  submitButtonText?: TextKey
  cancelButtonText?: TextKey
  onPressBack?: () => void
}

export type RecordVoiceParams = VoiceTexts &
  (
    | { isUploadHortel?: false; onGoBack: (answer: VoiceRecord | NoChoice) => void }
    /** The recording goes to the relay, and the relay's value comes back. */
    | { isUploadHortel: true; accessToken: string; onGoBack: (value: unknown) => void }
  )

/** A time of day is "HH:mm". Closed without a choice, the box answers nothing. */
interface TimeParams {
  title: TextKey
  time: string
  onGoBack: (time: string) => void
}

interface ViewerParams {
  /** A path on the device; the player also takes addresses. */
  res: string
}

type PhotosParams =
  /** Shown as they are. */
  | { isForShow: true; photos: readonly { uri: string; isExist: boolean }[]; index: number }
  /** From the web, or from the device where they have been downloaded. */
  | { isForShow?: false; photos: readonly { readonly ImageUrl?: string | null }[]; index: number }

/** What the screens of this group are opened with. */
export interface KitParams {
  [screensKey.ShowWebView]: { url?: string } & (
    { isTranslateTitle?: true; title?: TextKey } | { isTranslateTitle: false; title?: string }
  )
  [screensKey.Documents]: ViewerParams
  [screensKey.Images]: ViewerParams
  [screensKey.Videos]: ViewerParams
  [screensKey.PhotoSlider]: PhotosParams
  [screensKey.Dialog_alert]: AlertParams | undefined
  [screensKey.Dialog_time]: TimeParams
  [screensKey.ChooseFileLightBox]: ChooseFileParams
  [screensKey.recordVoiceLightBox]: RecordVoiceParams
  [screensKey.LoadingLightBox]: { onPressBack?: () => void } | undefined
}
