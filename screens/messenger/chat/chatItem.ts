import type { ShownMessage } from '../../../server/messenger/history'
import type { UnsentMessage } from '../../../server/messenger/unsent'
import { mayWrite, isChannel, type MessagePreviewModel } from '../../../utils/chatRecords'
import { GetShamsiDate2 } from '../../../utils/dates'
import { calculateLength, FILE_TYPES } from '../../../utils/files'
import { message_file_size } from '../../../texts/keys'
import { t } from '../../../texts/translator'

/** The two sides of a chat: the teacher's own at the right, the other one at the left. */
export const My_UserChat_ID = 1
export const Your_UserChat_ID = 2

/** What a bubble shows of a message. */
export interface ChatItem {
  readonly key: number
  readonly text: string
  /** Empty for a date that is none, such as one that means "never". */
  readonly createdAt: string
  readonly user: typeof My_UserChat_ID | typeof Your_UserChat_ID
  /** One of `FILE_TYPES`. */
  readonly type: number
  /** Where the file of a file message is. */
  readonly image?: string
  readonly length?: number
  /** The name of the member who wrote it, in a channel. */
  readonly sender?: string
  readonly isEdited: boolean
  readonly isSend?: number
  readonly isReceived?: number
  /** The service's message; missing while it waits to be sent. */
  readonly shown?: ShownMessage
  readonly unsent?: UnsentMessage
}

const sizeText = (length?: number) => (length ? t(message_file_size) + calculateLength(length) : '')

function ofService(shown: ShownMessage, isInChannel: boolean): ChatItem {
  const { record } = shown
  const type = record.ExtensionType ?? (record.MessageUrl ? FILE_TYPES.OTHER : FILE_TYPES.TEXT)
  const isText = type === FILE_TYPES.TEXT
  return {
    key: shown.key,
    text: record.Content || (isText ? '' : sizeText(record.Length)),
    createdAt: GetShamsiDate2(shown.createdAt) && shown.createdAt,
    user: record.IsUserSender ? My_UserChat_ID : Your_UserChat_ID,
    type,
    image: (!isText && record.MessageUrl) || undefined,
    length: record.Length,
    sender: (isInChannel && record.UserSenderDisplayName) || undefined,
    isEdited: Boolean(record.IsEdited),
    isSend: Number(record.IsSend ?? 1),
    isReceived: Number(record.IsReceived ?? 0),
    shown,
  }
}

const ofDevice = (unsent: UnsentMessage, isInChannel: boolean): ChatItem => ({
  key: unsent.RandomSaveID,
  text: unsent.Content ?? sizeText(unsent.MediaRes?.size),
  createdAt: unsent.CreateDate,
  user: isInChannel ? Your_UserChat_ID : My_UserChat_ID,
  type: unsent.ExtensionType,
  image: unsent.MediaRes?.uri,
  length: unsent.MediaRes?.size,
  isEdited: false,
  unsent,
})

/** The items of a conversation, newest first. One whose message is the same stays the same, and needn't be drawn again. */
export function itemsFor(conversation: MessagePreviewModel) {
  const isInChannel = isChannel(conversation)
  const made = new WeakMap<object, ChatItem>()
  const keep = <Message extends object>(
    message: Message,
    make: (message: Message, isInChannel: boolean) => ChatItem,
  ) => {
    const item = made.get(message) ?? make(message, isInChannel)
    made.set(message, item)
    return item
  }
  return (messages: readonly ShownMessage[], unsent: readonly UnsentMessage[]) => {
    const items = messages.map((message) => keep(message, ofService))
    for (const message of unsent) {
      const place = items.findIndex(({ shown }) => !shown || shown.record.MessageID <= message.follows)
      items.splice(place < 0 ? items.length : place, 0, keep(message, ofDevice))
    }
    return items
  }
}

/** The owner of a message changes it, in a channel any administrator. What a push has told can't be posted back. */
export const mayEdit = ({ user, shown }: ChatItem, conversation: MessagePreviewModel) =>
  !!shown && !shown.isByPush && (isChannel(conversation) ? mayWrite(conversation) : user === My_UserChat_ID)

/** What hasn't arrived can be taken back, also while it is on its way. */
export const mayDelete = (item: ChatItem, conversation: MessagePreviewModel) =>
  !!item.unsent || mayEdit(item, conversation)

/** Hour and minute. */
export const timeLabel = (createdAt: string) => /[ T](\d{1,2}:\d{2})/.exec(createdAt)?.[1] ?? ''

export const dayOf = ({ createdAt }: ChatItem) => createdAt.slice(0, 10)
