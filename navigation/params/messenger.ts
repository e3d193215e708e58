import { screensKey } from '../../config/routes'

/** What the screens of this group are opened with. */
export interface MessengerParams {
  [screensKey.Message]: object | undefined
  [screensKey.MessageDetail]: object | undefined
  [screensKey.MessengerUserProfile]: object | undefined
}
