/*
 * Maps the three messenger screen keys to their components, so that navigation can find them by
 * key.
 */
import { screensKey } from '../../config/routes'
import { MyChannel } from './chat/MyChannel'
import { Message } from './lists/Message'
import { MessengerUserProfile } from './MessengerUserProfile'

export const messengerScreens = {
  [screensKey.Message]: Message,
  [screensKey.MessageDetail]: MyChannel,
  [screensKey.MessengerUserProfile]: MessengerUserProfile,
}
