import { flag, listOf, mark, number, record, text } from './reading'

/** The kinds of conversations, as the service numbers them; each has a tab of its own. */
export const USER_TYPE_ALL = 1
export const USER_TYPE_PERSONEL = 2
export const USER_TYPE_TEACHER = 3
export const USER_TYPE_CHANNEL = 4
export const USER_TYPE_STUDENT = 5
export const USER_TYPE_PARENT = 6

export const readConversation = record(
  {
    TotalMessageCount: number,
    NewMessageCount: number,
    ImageUrl: text,
    Name: text,
    LastMessage: text,
    MessengerID: number,
    Type: number,
    IsAdmin: flag,
    CreateDate: text,
  },
  'MessengerID',
)
/** A conversation as the lists show it. */
export type MessagePreviewModel = NonNullable<ReturnType<typeof readConversation>>

export const readMessage = record(
  {
    MessageID: number,
    Content: text,
    CreateDate: text,
    IsUserSender: flag,
    MessengerID: number,
    MessageUrl: text,
    /** One of `FILE_TYPES`. */
    ExtensionType: number,
    Length: number,
    FK_AttachmentID: number,
    IsDelete: mark,
    IsEdited: mark,
    IsSend: mark,
    IsReceived: mark,
    UserSenderDisplayName: text,
    IsChanel: flag,
  },
  'MessageID',
)
/** A message as the service keeps it. */
export type MessageDetailsModel = NonNullable<ReturnType<typeof readMessage>>

export const readContact = record({
  Title: text,
  ImageUrl: text,
  Type: number,
  IsAdmin: flag,
  Children: listOf(record({ FullName: text })),
})
/** Who is behind a conversation. */
export type Contact = NonNullable<ReturnType<typeof readContact>>

export const readNotifMessage = record(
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
export type NotifMessageModel = NonNullable<ReturnType<typeof readNotifMessage>>

type Kind = Pick<MessagePreviewModel, 'Type' | 'IsAdmin'>

export const isChannel = ({ Type }: Kind) => Type === USER_TYPE_CHANNEL

/** A channel is written by those who administer it. */
export const mayWrite = (conversation: Kind) => !isChannel(conversation) || conversation.IsAdmin === true
