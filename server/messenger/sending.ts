import { getConnectivity } from '../../platform/connectivity'
import { store } from '../../state/store'
import type { MessageDetailsModel } from '../../utils/chatRecords'
import { GetCurrentMiladiDate } from '../../utils/dates'
import { FILE_TYPES } from '../../utils/files'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'
import { PageSize_message } from '../../config/constants'
import { callMessageDetails, callPostChannelMessage, callPostPersonalMessage, type MessageToSend } from '../endpoints/messages'
import { upload_code, uploadFile } from '../uploads'
import { beginBatch, settleInBatch } from './batch'
import {
  addUnsent,
  changeConversation,
  changeUnsent,
  compareWithService,
  confirm,
  conversationOf,
  dropUnsent,
  findUnsent,
  nextRandomSaveID,
  SEND_STATUS_ITEMS,
  type UnsentMessage,
} from './unsent'

/** What a conversation needs to be known by, to be written to. */
export interface Addressee {
  MessengerID: number
  Type?: number
  isChannel: boolean
}

/** The body of a new message: a text or a file. */
export function getMessageModel(messengerID: number, userID: number, attachmentID?: number, text?: string): MessageToSend {
  return {
    Content: attachmentID ? null : (text ?? null),
    IsUserSender: true,
    Fk_UserID: userID,
    FK_AttachmentID: attachmentID || undefined,
    MessengerID: messengerID,
    IsSend: 0,
    IsReceived: 0,
  }
}

/** The end of what is being posted to each conversation: messages reach it in the order in which they were written. */
const lines = new Map<number, Promise<unknown>>()

function inTurn<Result>(messengerID: number, step: () => Promise<Result>): Promise<Result> {
  const turn = (lines.get(messengerID) ?? Promise.resolve()).then(step)
  lines.set(messengerID, turn.catch(() => undefined))
  return turn
}

/** Reads what has come since the first attempt, so that one that did arrive is confirmed. False: nobody can tell. */
async function lookForIt({ MessengerID, RandomSaveID, posted }: UnsentMessage, type?: number) {
  const { userID, token } = store.getState().userData
  for (let offset = 0; posted; offset += PageSize_message) {
    const { IsError, Value: page = [] } = await callMessageDetails(userID, token, offset, type, MessengerID)
    if (IsError) return false
    compareWithService(MessengerID, page)
    const isOlder = page.some(({ MessageID }) => MessageID <= posted.above)
    if (isOlder || page.length < PageSize_message || !findUnsent(MessengerID, RandomSaveID)) break
  }
  return true
}

/** The uploads under way in each conversation, which its screen ends when it is left. */
const uploads = new Map<number, AbortController>()

async function upload({ MessengerID, MediaRes, fileIndex, fileNumber }: UnsentMessage) {
  if (!MediaRes) return undefined
  const { userID, token } = store.getState().userData
  const running = uploads.get(MessengerID) ?? new AbortController()
  uploads.set(MessengerID, running)
  const { size: Length, sendType: SendType, type: MimeType } = MediaRes
  const options = { Length, SendType, MimeType, fileIndex, fileNumber, signal: running.signal }
  const answer = await uploadFile(MediaRes, options, upload_code.attachment, userID, token)
  return answer.type === 'completed' ? answer.result : undefined
}

/** Leaving a conversation ends its uploads. Their messages stay, to be sent again. */
export function cancelUploads(messengerID: number) {
  uploads.get(messengerID)?.abort()
  uploads.delete(messengerID)
}

/** The teacher doesn't want the files sent that are still on their way. */
export function giveUpFiles(messengerID: number) {
  for (const { MediaRes, SendStatus, RandomSaveID } of conversationOf(messengerID).unsent) {
    if (MediaRes && SendStatus === SEND_STATUS_ITEMS.IS_SENDING) dropUnsent(messengerID, RandomSaveID)
  }
  changeConversation(messengerID, { batch: undefined })
}

async function post({ MessengerID, RandomSaveID }: UnsentMessage, attachmentID?: number) {
  const message = findUnsent(MessengerID, RandomSaveID)
  if (!message) return undefined
  const { above = conversationOf(MessengerID).newestID, files = [] } = message.posted ?? {}
  changeUnsent(MessengerID, RandomSaveID, { posted: { above, files: attachmentID ? [...files, attachmentID] : files } })
  const { userID, token } = store.getState().userData
  const call = message.isChannel ? callPostChannelMessage : callPostPersonalMessage
  const answer = await call(userID, token, getMessageModel(MessengerID, userID, attachmentID, message.Content))
  return answer.Value
}

/** Gives the service's record of the message, if this attempt has brought one. */
async function attempt(message: UnsentMessage, type?: number): Promise<MessageDetailsModel | undefined> {
  const { MessengerID, RandomSaveID, MediaRes } = message
  if (!(await getConnectivity()).isConnected) {
    SnackBars.show(snackBarTypes.noInternet, '', { aboveFooter: true })
    return undefined
  }
  if (message.posted && !(await inTurn(MessengerID, () => lookForIt(message, type)))) return undefined
  if (!findUnsent(MessengerID, RandomSaveID)) return undefined
  const attachmentID = await upload(message)
  if (MediaRes && !attachmentID) return undefined
  return inTurn(MessengerID, () => post(message, attachmentID))
}

async function send(message: UnsentMessage, type?: number) {
  const { MessengerID, RandomSaveID } = message
  settleInBatch(MessengerID, RandomSaveID, 'waiting')
  const record = await attempt(message, type)
  if (record) confirm(message, record)
  else changeUnsent(MessengerID, RandomSaveID, { SendStatus: SEND_STATUS_ITEMS.UNSUCCESSFUL_SUBMISSION })
  settleInBatch(MessengerID, RandomSaveID, findUnsent(MessengerID, RandomSaveID) ? 'failed' : 'sent')
}

/** Milliseconds: a message stands on the screen before a slow phone has its hands full with sending it. */
const untilDrawn = 50

type Content = Pick<UnsentMessage, 'Content' | 'MediaRes' | 'ExtensionType' | 'fileIndex' | 'fileNumber'>

/** Puts messages into the conversation, where they stand at once, and sends them. */
export function sendMessages({ MessengerID, Type, isChannel }: Addressee, contents: readonly Content[]) {
  const messages = contents.map(
    (content): UnsentMessage => ({
      ...content,
      RandomSaveID: nextRandomSaveID(),
      MessengerID,
      isChannel,
      CreateDate: GetCurrentMiladiDate(),
      follows: conversationOf(MessengerID).newestID,
      SendStatus: SEND_STATUS_ITEMS.IS_SENDING,
    }),
  )
  addUnsent(MessengerID, messages)
  const ids = messages.flatMap(({ fileNumber, RandomSaveID }) => (fileNumber ? [RandomSaveID] : []))
  if (ids.length > 0) beginBatch(MessengerID, ids)
  for (const message of messages) setTimeout(() => void send(message, Type), untilDrawn)
}

export function sendText(to: Addressee, Content: string) {
  sendMessages(to, [{ Content, ExtensionType: FILE_TYPES.TEXT }])
  return true
}

/** Tries again what has failed. A message that is on its way already is left alone. */
export function sendAgain({ MessengerID, Type }: Addressee, id: number) {
  const message = findUnsent(MessengerID, id)
  if (message?.SendStatus !== SEND_STATUS_ITEMS.UNSUCCESSFUL_SUBMISSION) return
  changeUnsent(MessengerID, id, { SendStatus: SEND_STATUS_ITEMS.IS_SENDING })
  void send(message, Type)
}
