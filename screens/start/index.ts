/*
 * Ties the route keys of the screens around the start to their components: splash and
 * presentation, signing in and registering, and the light boxes for updates, surveys, guides and
 * error reports.
 */
import { screensKey } from '../../config/routes'
import { Presentation } from './Presentation'
import { LoginConfirm } from './signIn/LoginConfirm'
import { LoginEmailForm } from './signIn/LoginEmailForm'
import { LoginForm } from './signIn/LoginForm'
import { Register } from './signIn/Register'
import { RegisterEmailForm } from './signIn/RegisterEmailForm'
import { Splash } from './splash/Splash'
import { AppUpdateLightBox } from './support/AppUpdateLightBox'
import { ErrorReportLightBox } from './support/ErrorReportLightBox'
import { GuideLightBox } from './support/guide/GuideLightBox'
import { SurveyLightBox } from './support/SurveyLightBox'

/**
 * The keys come from screensKey and not from written strings, so a screen here and a call to
 * navigate share the same name. A new start screen needs its entry here as well as its key.
 */
export const startScreens = {
  [screensKey.Splash]: Splash,
  [screensKey.Presentation]: Presentation,
  [screensKey.LoginForm]: LoginForm,
  [screensKey.LoginConfirm]: LoginConfirm,
  [screensKey.Register]: Register,
  [screensKey.LoginEmailForm]: LoginEmailForm,
  [screensKey.RegisterEmailForm]: RegisterEmailForm,
  [screensKey.AppUpdateLightBox]: AppUpdateLightBox,
  [screensKey.SurveyLightBox]: SurveyLightBox,
  [screensKey.GuideLightBox]: GuideLightBox,
  [screensKey.errorReportLightBox]: ErrorReportLightBox,
}
