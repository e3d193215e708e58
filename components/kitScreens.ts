import { screensKey } from '../config/routes'
import { AlertLightBox } from './lightBoxes/AlertLightBox'
import { ChooseFileLightBox } from './lightBoxes/ChooseFileLightBox'
import { LoadingLightBoxScreen } from './lightBoxes/LoadingLightBox'
import { RecordVoiceLightBox } from './lightBoxes/RecordVoiceLightBox'
import { TimeLightBox } from './lightBoxes/TimeLightBox'
import { Documents } from './viewers/Documents'
import { Images } from './viewers/Images'
import { PhotoSlider } from './viewers/PhotoSlider'
import { ShowWebView } from './viewers/ShowWebView'
import { Videos } from './viewers/Videos'

/** Dialogs and viewers that screens of every group open. */
export const kitScreens = {
  [screensKey.Dialog_alert]: AlertLightBox,
  [screensKey.Dialog_time]: TimeLightBox,
  [screensKey.LoadingLightBox]: LoadingLightBoxScreen,
  [screensKey.ChooseFileLightBox]: ChooseFileLightBox,
  [screensKey.recordVoiceLightBox]: RecordVoiceLightBox,
  [screensKey.Documents]: Documents,
  [screensKey.Images]: Images,
  [screensKey.Videos]: Videos,
  [screensKey.PhotoSlider]: PhotoSlider,
  [screensKey.ShowWebView]: ShowWebView,
}
