import { API_TYPE, constants, PageSize_message } from '../../config/constants'
import type { ToStore } from '../../database/tables'
import { UserChannel } from '../../stores/userChannel'
import { readContact, readConversation, readMessage, type MessageDetailsModel } from '../../utils/chatRecords'
import { anything, listOf, record } from '../../utils/reading'
import { storedAnswer } from '../records'
import { passThrough, resultHolder, type ApiResponseModel, type Call } from '../wrappers'

/** The messenger works online only: apart from the list of channels, nothing that comes here is stored. */

export const message_response = {
  success: 'message_success',
  continue: 'message_continue',
  error: 'message_error',
} as const

const messages = `${constants.RestApiPostfixUrl(API_TYPE.Common)}/Messages`

interface ConversationFilter {
  offset: number
  /** The kind of conversations, one of the user types 1 to 6. */
  type: number
  searchText?: string
  schoolID?: number
  classID?: number
}

/** One page of conversations. `MessageList` is absent when the service sent none that can be read. */
export function callMessages(userID: number, token: string, filter: ConversationFilter) {
  const { offset, type, searchText = '', schoolID, classID } = filter
  const query = { type, pageSize: PageSize_message, offset, schoolid: schoolID, schoolclassid: classID }
  const call: Call = {
    userID,
    token,
    method: 'POST',
    path: 'api/Message/GetMessage',
    query,
    body: { Contents: searchText },
  }
  return resultHolder(message_response, call, record({ MessageList: listOf(readConversation) }), 'json')
}

/** One page of a conversation, newest first. */
export function callMessageDetails(
  userID: number,
  token: string,
  offset: number,
  type: number | undefined,
  messengerID: number,
) {
  const query = { type, messengerID, pageSize: PageSize_message, offset }
  return resultHolder(
    message_response,
    { userID, token, path: 'api/Message/GetDetails', query },
    listOf(readMessage),
    'json',
  )
}

interface ContactQuery {
  messengerID: number
  /** A push message may not tell it. */
  type?: number
  schoolID?: number
  semesterID?: number
}

export function callMessagerInfo(userID: number, token: string, about: ContactQuery) {
  const query = {
    type: about.type,
    messengerID: about.messengerID,
    schoolId: about.schoolID,
    semesterId: about.semesterID,
  }
  return resultHolder(
    message_response,
    { userID, token, path: 'api/Message/GetMessangerDetails', query },
    readContact,
    'json',
  )
}

/** A new message; an edit or a deletion sends the stored message with what changed. */
export type MessageToSend = Omit<Partial<MessageDetailsModel>, 'Content'> & {
  Content?: string | null
  Fk_UserID?: number
}

const post = (path: string) => (userID: number, token: string, body: MessageToSend) =>
  resultHolder(message_response, { userID, token, method: 'POST', path: messages + path, body }, readMessage)

export const callPostPersonalMessage = post('/PostPersonalMessage')
export const callPostChannelMessage = post('/PostChannelMessage')

/** The channels that the teacher belongs to, for the push topics; a deleted one is to be left. */
export async function callGetUserChannels(
  userID: number,
  token: string,
): Promise<ApiResponseModel<ToStore<'UserChannel'>[]>> {
  const query = { updateDate: UserChannel.GetLastDate() }
  const call = { userID, token, path: `${messages}/UserChannels`, query }
  const { IsError, Message, Value = [], Code } = await storedAnswer('UserChannel', call, UserChannel.Insert)
  return IsError
    ? { ok: false, Type: message_response.error, IsError, Message, Code }
    : { ok: true, Type: message_response.success, IsError, Message, Code, Value }
}

export const callDeleteMessage = (userID: number, token: string, messageID: number) =>
  resultHolder(
    message_response,
    { userID, token, method: 'POST', path: `${messages}/Delete`, query: { messageID } },
    anything,
  )

export const callGetMessages = (userID: number, token: string, offset: number, pageSize: number, type: number) =>
  passThrough({ userID, token, path: 'api/Message/Get', query: { type, pageSize, offset } }, anything)

export const callPostMessage = (userID: number, token: string, body: MessageToSend) =>
  passThrough({ userID, token, method: 'POST', path: 'api/Message/Send', body }, anything)
