import { screensKey } from '../../config/routes'

/** What the screens of this group are opened with. */
export interface KitParams {
  [screensKey.ShowWebView]: object | undefined
  [screensKey.Documents]: object | undefined
  [screensKey.Images]: object | undefined
  [screensKey.Videos]: object | undefined
  [screensKey.Dialog_alert]: object | undefined
  [screensKey.ChooseFileLightBox]: object | undefined
  [screensKey.recordVoiceLightBox]: object | undefined
  [screensKey.LoadingLightBox]: object | undefined
}
