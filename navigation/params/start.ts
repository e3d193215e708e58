import { screensKey } from '../../config/routes'

/** What the screens of this group are opened with. */
export interface StartParams {
  [screensKey.Splash]: object | undefined
  [screensKey.Presentation]: object | undefined
  [screensKey.AppUpdateLightBox]: object | undefined
  [screensKey.SurveyLightBox]: object | undefined
  [screensKey.LoginForm]: object | undefined
  [screensKey.LoginEmailForm]: object | undefined
  [screensKey.RegisterEmailForm]: object | undefined
  [screensKey.LoginConfirm]: object | undefined
  [screensKey.Register]: object | undefined
  [screensKey.GuideLightBox]: object | undefined
  [screensKey.errorReportLightBox]: object | undefined
}
