import { screensKey } from '../../config/routes'

/** What the screens of this group are opened with. */
export interface SyncParams {
  [screensKey.Sync]: object | undefined
  [screensKey.Dialog_sync]: object | undefined
  [screensKey.SyncWithDateLightBox]: object | undefined
}
