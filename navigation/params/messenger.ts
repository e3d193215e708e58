import { screensKey } from '../../config/routes'
import type { MessagePreviewModel, NotifMessageModel } from '../../utils/chatRecords'

interface ChatParams {
  /** The conversation; a chat that a push message has opened puts it here once it knows it. */
  message?: MessagePreviewModel
  /** Instead of it: the tapped push message. */
  messengerMessage?: NotifMessageModel
  isFromNotif?: boolean
}

/** What the screens of this group are opened with. */
export interface MessengerParams {
  [screensKey.Message]: undefined
  [screensKey.MessageDetail]: ChatParams
  [screensKey.MessengerUserProfile]: { message: MessagePreviewModel }
}
