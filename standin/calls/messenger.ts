/*
 * Plays a messenger in which the teacher writes and an invented other side replies. Conversations
 * belong to one user each, and their messages hang on them by `MessengerID`; counts, last message
 * and date of a conversation are worked out from these messages at each read. Reading the history
 * marks messages as read, which lowers the count that the list shows next. Posting serves personal
 * messages and channels through one function, and a new personal message also sets off a delayed
 * reply with a push.
 */
import { accept, refuse, type Call, type Context } from '../call'
import { isObject, numberOf, textOf, type Row } from '../json'

const everything = 1
const channel = 4
const text = 7

/** Reads of the messenger carry their records as JSON text. */
const acceptText = (value: unknown) => accept(JSON.stringify(value))

function messagesOf({ data }: Context, MessengerID: number) {
  const rows = data.present('Message', { MessengerID })
  // Newest first; of messages with the same date the one with the higher id comes first, so pages
  // keep a fixed order. `preview` relies on this when it takes the first message as the last one
  // written.
  return rows.sort(
    (a, b) => textOf(b.CreateDate).localeCompare(textOf(a.CreateDate)) || numberOf(b.MessageID) - numberOf(a.MessageID),
  )
}

/**
 * The user is part of the search, so a conversation of somebody else looks just like one that
 * doesn't exist.
 */
const conversationOf = ({ data, caller }: Context, id: number) =>
  data.present('Conversation', { MessengerID: id, UserID: caller.userID })[0]

function preview(context: Context, conversation: Row): Row {
  // A conversation without messages shows an empty last message and its own creation date. Unread
  // means written by the other side and not yet read; the teacher's own messages never count.
  const messages = messagesOf(context, numberOf(conversation.MessengerID))
  const { ImageUrl, Name, MessengerID, Type, IsAdmin } = conversation
  return {
    TotalMessageCount: messages.length,
    NewMessageCount: messages.filter((message) => !message.IsUserSender && !message.IsRead).length,
    ImageUrl,
    Name,
    LastMessage: messages[0]?.Content ?? '',
    MessengerID,
    Type,
    IsAdmin,
    CreateDate: messages[0]?.CreateDate ?? conversation.CreateDate,
  }
}

const isMeant = (row: Row, { query, body }: Context['request']) => {
  const type = numberOf(query.get('type'))
  const school = numberOf(query.get('schoolid'))
  const ofClass = numberOf(query.get('schoolclassid'))
  const search = textOf(isObject(body) ? body.Contents : '').trim()
  // All four conditions must hold, but each has a value that switches it off: type 1, school 0,
  // class 0 and an empty search text, which every name includes. Type 4 with school 101 and class
  // 0 gives the channels of school 101, whatever their class.
  return (
    (type === everything || type === row.Type) &&
    (school === 0 || school === row.FK_SchoolID) &&
    (ofClass === 0 || ofClass === row.FK_ClassID) &&
    textOf(row.Name).includes(search)
  )
}

const pageOf = (rows: Row[], query: URLSearchParams) => {
  const offset = numberOf(query.get('offset'))
  // Ten rows are the default: offset 10 without a page size gives the rows at 10 to 19.
  return rows.slice(offset, offset + (numberOf(query.get('pageSize')) || 10))
}

function list(context: Context) {
  const { data, caller, request } = context
  const found = data.present('Conversation', { UserID: caller.userID }).filter((row) => isMeant(row, request))
  const rows = found.map((row) => preview(context, row))
  // Sorting needs the previews, since their date is that of the newest message and not of the
  // conversation; the page can be cut only after it.
  rows.sort((a, b) => textOf(b.CreateDate).localeCompare(textOf(a.CreateDate)))
  // Without a hit there is no list at all.
  return acceptText(rows.length > 0 ? { MessageList: pageOf(rows, request.query) } : {})
}

function history(context: Context) {
  const { data, request } = context
  const conversation = conversationOf(context, numberOf(request.query.get('messengerID')))
  if (!conversation) return refuse('گفت‌وگو پیدا نشد.')
  const messages = messagesOf(context, numberOf(conversation.MessengerID))
  // The whole conversation becomes read, not just the page that is returned. Messages already read
  // are skipped, so they aren't changed again at each opening.
  for (const message of messages) {
    if (!message.IsUserSender && !message.IsRead) data.change('Message', message.MessageID, { IsRead: true })
  }
  return acceptText(pageOf(messages, request.query))
}

function info(context: Context) {
  const conversation = conversationOf(context, numberOf(context.request.query.get('messengerID')))
  // Unlike `history`, an unknown conversation is no refusal here but an accepted null, sent as it
  // is and not as JSON text.
  if (!conversation) return accept(null)
  const { Name, ImageUrl, Children, Type, IsAdmin, MessengerID } = conversation
  return acceptText({ Title: Name, ImageUrl, Children, Type, IsAdmin, MessengerID })
}

const answers = [
  'سپاس از پیام شما. حتما پیگیری می‌کنم.',
  'سلام، بله در جریان هستم.',
  'ممنون که خبر دادید.',
  'فردا برای گفت‌وگو به مدرسه می‌آیم.',
]

/** After a while the other side answers, and the teacher's devices hear of it. */
function answerLater({ data, caller, later, push }: Context, { MessengerID, Type, Name, UserID }: Row) {
  later(() => {
    // Counted when the reply is due, not when it is planned, so messages written meanwhile shift
    // the choice. With 5 messages, 5 % 4 = 1 picks the second answer.
    const Content = answers[data.present('Message', { MessengerID }).length % answers.length] ?? ''
    const message = data.insert('Message', { ...newMessage, MessengerID, Content, IsUserSender: false, IsRead: false })
    // The push goes to the user of the conversation, or to the caller if the row names none. The
    // record travels inside as JSON text, with the conversation's type added.
    push(
      { userID: numberOf(UserID) || caller.userID },
      {
        notification: { title: textOf(Name), body: Content },
        data: { MessageType: '2', JsonData: JSON.stringify({ ...message, ChannelID: 0, Type }) },
      },
    )
  })
}

/**
 * Both places that insert a message spread these values first, so their own fields win. The
 * constant may stand below `answerLater` because it is read only once a call is being answered.
 */
const newMessage: Row = {
  ExtensionType: text,
  MessageUrl: '',
  MessageThumbnailUrl: '',
  Length: 0,
  FK_AttachmentID: null,
  IsEdited: false,
  IsSend: 1,
  IsReceived: 0,
  UserSenderDisplayName: '',
  IsChanel: false,
  IsDelete: 0,
}

/** A new message, or the changed copy of an old one: an edit, or a deletion. */
function post(context: Context, isChannel: boolean) {
  const { data, caller, request } = context
  const body = isObject(request.body) ? request.body : {}
  const conversation = conversationOf(context, numberOf(body.MessengerID))
  // Personal and channel messages have paths of their own; a conversation of the other kind counts
  // as not found.
  if (!conversation || (conversation.Type === channel) !== isChannel) return refuse('گفت‌وگو پیدا نشد.')
  if (isChannel && !conversation.IsAdmin) return refuse('فقط مدیر کانال می‌تواند پیام بنویسد.')

  const known = data.present('Message', { MessageID: numberOf(body.MessageID) })[0]
  // A message id other than 0 means a change to an existing message; without one a new message is
  // written.
  if (body.MessageID) {
    // In a personal conversation only the teacher's own messages can be changed. Channel messages
    // are stored with `IsUserSender` false, so that test can't serve there; being an
    // administrator, checked above, is enough.
    const isTheirs = isChannel || known?.IsUserSender
    // The message must lie in the conversation that was just checked, or the administrator of one
    // channel could change the messages of another.
    if (!known || !isTheirs || known.MessengerID !== body.MessengerID) return refuse('پیام پیدا نشد.')
    // Just these three fields are taken from the copy. A deletion sets a mark, stored as 1 or 0
    // whatever form the device sends.
    const { Content, IsEdited, IsDelete } = body
    return accept(data.change('Message', known.MessageID, { Content, IsEdited, IsDelete: IsDelete ? 1 : 0 }))
  }
  const file = data.get('Attachment', body.FK_AttachmentID)
  // A file may come without text, but a message with neither, or with nothing but blanks, is
  // refused.
  if (!file && !textOf(body.Content).trim()) return refuse('پیام خالی است.')
  const user = data.get('User', caller.userID)
  const message = data.insert('Message', {
    ...newMessage,
    MessengerID: conversation.MessengerID,
    Content: body.Content,
    // In a channel every message stands on the other side, whoever of its administrators has written it.
    IsUserSender: !isChannel,
    IsRead: true,
    IsChanel: isChannel,
    UserSenderDisplayName: isChannel ? `${textOf(user?.FirstName)} ${textOf(user?.LastName)}` : '',
    ...(file
      ? {
          FK_AttachmentID: file.AttachmentID,
          ExtensionType: file.ExtensionType,
          MessageUrl: file.Url,
          Length: file.Length,
        }
      : {}),
  })
  if (!isChannel) answerLater(context, conversation)
  return accept(message, 'پیام فرستاده شد.')
}

function channels({ data, caller, request }: Context) {
  // Turns "2024-05-01T08:00:00.000" into "2024-05-01 08:00:00" so that it compares as text with
  // the stored dates. Without a date the text is empty and all the caller's rows come.
  const since = (request.query.get('updateDate') ?? '').replace('T', ' ').slice(0, 19)
  const rows = data
    .byUpdateDate('UserChannel')
    .filter((row) => row.UserID === caller.userID && textOf(row.UpdateDate) >= since)
  return accept(rows.map(({ ChannelId, IsDelete, UpdateDate }) => ({ ChannelId, IsDelete, UpdateDate })))
}

export const messengerCalls: readonly Call[] = [
  { host: 'api', method: 'POST', path: 'api/Message/GetMessage', answer: list },
  { host: 'api', method: 'GET', path: 'api/Message/GetDetails', answer: history },
  { host: 'api', method: 'GET', path: 'api/Message/GetMessangerDetails', answer: info },
  {
    host: 'api',
    method: 'POST',
    path: 'Api/Common/v1/Messages/PostPersonalMessage',
    answer: (context) => post(context, false),
  },
  {
    host: 'api',
    method: 'POST',
    path: 'Api/Common/v1/Messages/PostChannelMessage',
    answer: (context) => post(context, true),
  },
  { host: 'api', method: 'GET', path: 'Api/Common/v1/Messages/UserChannels', answer: channels },
]
