import { screensKey } from '../../config/routes'
import { Presentation } from './Presentation'
import { Splash } from './Splash'

export const startScreens = {
  [screensKey.Splash]: Splash,
  [screensKey.Presentation]: Presentation,
}
