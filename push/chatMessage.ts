import type { PushMessage } from '../platform/pushMessage'
import { flag, mark, number, parseJson, record, text } from '../utils/reading'

const chatMessage = record(
  {
    MessageID: number,
    ChannelID: number,
    /** The conversation. */
    MessengerID: number,
    /** The kind of conversation. */
    Type: number,
    CreateDate: text,
    Content: text,
    ExtensionType: number,
    MessageUrl: text,
    MessageThumbnailUrl: text,
    IsEdited: mark,
    Length: number,
    IsDelete: mark,
    IsUserSender: flag,
    FK_AttachmentID: number,
  },
  'MessengerID',
)

/** What the push of a chat message tells about it. */
export type NotifMessageModel = NonNullable<ReturnType<typeof chatMessage>>

/** The chat message in a push; nothing where it holds none that can be read. */
export const chatMessageOf = ({ data }: PushMessage): NotifMessageModel | undefined =>
  chatMessage(parseJson(text(data?.JsonData) ?? ''))
