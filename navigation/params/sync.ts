import type { SyncType } from '../../config/constants'
import { screensKey } from '../../config/routes'

export interface SyncLightBoxParams {
  /** Called when the teacher closes the box, so that the home screen shows what has arrived. */
  onGoBack?: (isRefresh: true) => void
  /** Closing returns to the screen that opened the box. */
  isComeFromDrawer?: boolean
  /** Closing leads to the class management, where a new teacher begins. */
  isNewTeacher?: boolean
  /** Without effect. */
  isSync?: boolean
}

interface SyncWithDateParams {
  /** The names of the tables whose older records are wanted. */
  dataNameList: readonly string[]
  /** The day that the teacher wants to see; without it the box asks for one. */
  date?: string
}

/** What the screens of this group are opened with. */
export interface SyncParams {
  /** `onGoBack` is called whenever the teacher leaves. `type` narrows what is sent; without it everything is. */
  [screensKey.Sync]: { onGoBack?: () => void; type?: SyncType } | undefined
  [screensKey.Dialog_sync]: SyncLightBoxParams | undefined
  [screensKey.SyncWithDateLightBox]: SyncWithDateParams
}
