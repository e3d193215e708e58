import { screensKey } from '../../config/routes'
import { Splash } from './Splash'

export const startScreens = {
  [screensKey.Splash]: Splash,
}
