import { screensKey } from '../../config/routes'
import { Dashboard } from './Dashboard'

export const homeScreens = {
  [screensKey.Dashboard]: Dashboard,
}
