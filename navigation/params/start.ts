import { screensKey } from '../../config/routes'
import type { GuideModel } from '../../database/tables/guide'

/** The sign-in screens hand their opener's callback on to the synchronisation that follows. */
export interface SignInParams {
  onGoBack?: (isChanged?: boolean) => void
}

/** The ids that count while the confirmation code is awaited; a signed-in teacher's rest in the state alone. */
interface PendingParams extends SignInParams {
  userID: number
  token: string
  /** What the service answered to the number. */
  data: { Cellphone?: string }
}

export interface GuideLightBoxParams {
  /** The page's help film; without it the box opens for a request. */
  Guide?: GuideModel
  /** The page that a request is about, one of `GUIDE.GUIDE_TYPES`. */
  PageName: string
  showPostTicket?: boolean
  isCourseSuggestion?: boolean
  classBaseName?: string
  onPressBack?: () => void
  /** The teacher has seen enough of this page's help. */
  onPressHide?: () => void
}

/** What the screens of this group are opened with. */
export interface StartParams {
  /** Who leaves the demo school starts again; every `refresh` is a new number. */
  [screensKey.Splash]: { isFromSecretLogin?: boolean; refresh?: number } | undefined
  [screensKey.Presentation]: undefined
  /** `onPressSubmit` tells whether the way to the new version has opened. */
  [screensKey.AppUpdateLightBox]:
    { isEmergency?: boolean; onPressBack?: () => void; onPressSubmit?: () => Promise<boolean> } | undefined
  [screensKey.SurveyLightBox]: { onPressBack: () => void }
  [screensKey.LoginForm]: SignInParams | undefined
  [screensKey.LoginEmailForm]: SignInParams | undefined
  [screensKey.RegisterEmailForm]: SignInParams | undefined
  [screensKey.LoginConfirm]: PendingParams
  [screensKey.Register]: PendingParams
  [screensKey.GuideLightBox]: GuideLightBoxParams
  [screensKey.errorReportLightBox]: { text?: string; onPressBack?: () => void }
}
