import { screensKey } from '../../config/routes'

/** What the screens of this group are opened with. */
export interface HomeParams {
  [screensKey.Dashboard]: object | undefined
  [screensKey.ClassOffice]: object | undefined
  [screensKey.Profile]: object | undefined
  [screensKey.AboutUs]: object | undefined
  [screensKey.NewIdeas]: object | undefined
}
