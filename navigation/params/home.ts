import { screensKey } from '../../config/routes'

/** What the screens of this group are opened with. */
export interface HomeParams {
  [screensKey.Dashboard]: object | undefined
  [screensKey.ClassOffice]: undefined
  [screensKey.Profile]: undefined
  [screensKey.AboutUs]: undefined
  [screensKey.NewIdeas]: undefined
}
