import { PageSize_message } from '../../config/constants'
import { getConnectivity } from '../../platform/connectivity'
import { credentials } from '../../state/store'
import type { Addressee } from '../../stores/unsentMessage'
import { global_Error } from '../../texts/keys'
import type { MessageDetailsModel } from '../../utils/chatRecords'
import { GetCurrentMiladiDate } from '../../utils/dates'
import { FILE_TYPES, forgetFile } from '../../utils/files'
import { markOfPage } from '../../utils/pageMark'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'
import { callMessageDetails, type MessageToSend } from '../endpoints/messages'
import { upload_code, uploadFile } from '../fileHost'
import { beginBatch, endBatch, settleInBatch } from './batch'
import { goesBackTo } from './history'
import { postMessage } from './post'
import {
  addUnsent,
  changeUnsent,
  compareWithService,
  confirm,
  confirmations,
  conversationOf,
  dropUnsent,
  findUnsent,
  nextRandomSaveID,
  notePosted,
  SEND_STATUS_ITEMS,
  type UnsentMessage,
} from './unsent'

/** The body of a new message: a text or a file. */
export function getMessageModel(
  messengerID: number,
  userID: number,
  attachmentID?: number,
  text?: string,
): MessageToSend {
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

/** In each conversation one step follows the other. */
function createLine() {
  const ends = new Map<number, Promise<unknown>>()
  return <Result>(messengerID: number, step: () => Promise<Result>): Promise<Result> => {
    const turn = (ends.get(messengerID) ?? Promise.resolve()).then(step)
    ends.set(
      messengerID,
      turn.catch(() => undefined),
    )
    return turn
  }
}

/** Messages reach a conversation in the order in which they were written. */
const inTurn = createLine()
/** So do files, each with its upload. What is written meanwhile doesn't wait for them. */
const fileInTurn = createLine()

/** Reads what has come since the first attempt, so that one that did arrive is confirmed. False: nobody can tell. */
async function lookForIt({ to: { MessengerID, Type }, RandomSaveID, posted }: UnsentMessage) {
  for (let offset = 0, last = ''; ; offset += PageSize_message) {
    const { ok, Value: page = [] } = await callMessageDetails(...credentials(), offset, Type, MessengerID)
    if (!ok || markOfPage(page) === last) return false
    last = markOfPage(page)
    compareWithService(MessengerID, page)
    if (!posted || goesBackTo(posted.above, page) || !findUnsent(MessengerID, RandomSaveID)) return true
  }
}

/** The uploads under way, by message. They go on whatever the screens do, until the teacher gives them up. */
const uploads = new Map<number, AbortController>()

async function upload({ RandomSaveID, MediaRes, fileIndex, fileNumber }: UnsentMessage) {
  if (!MediaRes) return undefined
  const running = new AbortController()
  uploads.set(RandomSaveID, running)
  const { size: Length, sendType: SendType, type: MimeType } = MediaRes
  const options = { Length, SendType, MimeType, fileIndex, fileNumber, signal: running.signal, isQuiet: true }
  const answer = await uploadFile(MediaRes, options, upload_code.attachment, ...credentials())
  uploads.delete(RandomSaveID)
  return answer.type === 'completed' ? answer.result : undefined
}

/** The teacher doesn't want the pictures sent that are still on their way. */
export function giveUpFiles(messengerID: number) {
  for (const id of conversationOf(messengerID).batch?.keys() ?? []) {
    if (findUnsent(messengerID, id)?.SendStatus !== SEND_STATUS_ITEMS.IS_SENDING) continue
    uploads.get(id)?.abort()
    dropUnsent(messengerID, id)
  }
  endBatch(messengerID)
}

async function post({ to: { MessengerID, isChannel }, RandomSaveID }: UnsentMessage, attachmentID?: number) {
  const message = findUnsent(MessengerID, RandomSaveID)
  if (!message) return undefined
  const { above = conversationOf(MessengerID).newestID, files = [], others = [] } = message.posted ?? {}
  if (!notePosted(message, { above, files: attachmentID ? [...files, attachmentID] : files, others })) return undefined
  const [userID] = credentials()
  const answer = await postMessage(isChannel, getMessageModel(MessengerID, userID, attachmentID, message.Content))
  // Refused, it was never posted, unless an earlier attempt may still arrive.
  if (answer.isRefused && !message.posted) notePosted(message, undefined)
  return answer.Value
}

async function isOnline() {
  const { isConnected } = await getConnectivity()
  if (!isConnected) SnackBars.show(snackBarTypes.noInternet, '', { aboveFooter: true })
  return isConnected
}

/** Gives the service's record of the message, if this attempt has brought one. */
async function attempt(message: UnsentMessage): Promise<MessageDetailsModel | undefined> {
  const { RandomSaveID, MediaRes } = message
  const { MessengerID } = message.to
  if (!findUnsent(MessengerID, RandomSaveID) || !(await isOnline())) return undefined
  // Without knowing the newest message, nobody could tell a lost answer from an older message of the same words.
  const mustLook = message.posted || conversationOf(MessengerID).newestID === 0
  if (mustLook && !(await inTurn(MessengerID, () => lookForIt(message)))) return undefined
  if (!findUnsent(MessengerID, RandomSaveID)) return undefined
  const attachmentID = await upload(message)
  if (MediaRes && !attachmentID) return undefined
  return inTurn(MessengerID, () => post(message, attachmentID))
}

const fail = ({ to: { MessengerID }, RandomSaveID }: UnsentMessage) =>
  changeUnsent(MessengerID, RandomSaveID, { SendStatus: SEND_STATUS_ITEMS.UNSUCCESSFUL_SUBMISSION })

async function send(message: UnsentMessage) {
  const { RandomSaveID } = message
  const { MessengerID } = message.to
  settleInBatch(MessengerID, RandomSaveID, 'waiting')
  const record = await (message.MediaRes ? fileInTurn(MessengerID, () => attempt(message)) : attempt(message))
  // Read meanwhile, the record may have confirmed an older message of the same words.
  const isTaken = record && findUnsent(MessengerID, RandomSaveID)?.posted?.others.includes(record.MessageID)
  if (record && !isTaken) confirm(message, record)
  else fail(message)
  settleInBatch(MessengerID, RandomSaveID, findUnsent(MessengerID, RandomSaveID) ? 'failed' : 'sent')
}

/** Milliseconds: a message stands on the screen before a slow phone has its hands full with sending it. */
const untilDrawn = 50

type Content = Pick<UnsentMessage, 'Content' | 'MediaRes' | 'ExtensionType' | 'fileIndex' | 'fileNumber'>

/** Stores messages and puts them into the conversation, where they stand at once; then sends them. */
export function sendMessages(to: Addressee, contents: readonly Content[]) {
  const { MessengerID } = to
  const messages = contents.map((content): UnsentMessage => ({
    ...content,
    RandomSaveID: nextRandomSaveID(),
    to,
    CreateDate: GetCurrentMiladiDate(),
    follows: conversationOf(MessengerID).newestID,
    SendStatus: SEND_STATUS_ITEMS.IS_SENDING,
  }))
  if (!addUnsent(MessengerID, messages)) {
    for (const { MediaRes } of messages) if (MediaRes) forgetFile(MediaRes)
    return false
  }
  const ids = messages.flatMap(({ fileNumber, RandomSaveID }) => (fileNumber ? [RandomSaveID] : []))
  if (ids.length > 0) beginBatch(MessengerID, ids)
  for (const message of messages) setTimeout(() => void send(message), untilDrawn)
  return true
}

/** Tells whether the words are stored; else they stay in their field. */
export const sendText = (to: Addressee, Content: string) =>
  sendMessages(to, [{ Content, ExtensionType: FILE_TYPES.TEXT }])

/** Tries again what has failed, unless it is on its way already. */
export function sendAgain(messengerID: number, id: number) {
  const message = findUnsent(messengerID, id)
  if (message?.SendStatus !== SEND_STATUS_ITEMS.UNSUCCESSFUL_SUBMISSION) return
  changeUnsent(messengerID, id, { SendStatus: SEND_STATUS_ITEMS.IS_SENDING })
  void send(message)
}

/**
 * Takes a message back. What was never posted goes at once, and its upload ends. Any other may have arrived without an answer:
 * only the service can tell, and without it the message stays. Gives the service's record of one that did arrive, to be deleted
 * there.
 */
export async function takeBack(messengerID: number, id: number): Promise<MessageDetailsModel | undefined> {
  const message = findUnsent(messengerID, id)
  if (!message) return undefined
  uploads.get(id)?.abort()
  if (!message.posted) {
    settleInBatch(messengerID, id)
    return void dropUnsent(messengerID, id)
  }
  let arrived: MessageDetailsModel | undefined
  const stop = confirmations.listen(({ RandomSaveID, record }) => {
    if (RandomSaveID === id) arrived = record
  })
  changeUnsent(messengerID, id, { SendStatus: SEND_STATUS_ITEMS.IS_SENDING })
  const isConnected = await isOnline()
  const isKnown = isConnected && (await inTurn(messengerID, () => lookForIt(message)))
  stop()
  if (isKnown) dropUnsent(messengerID, id)
  else fail(message)
  if (isConnected && !isKnown && !arrived) SnackBars.show(snackBarTypes.error, global_Error, { aboveFooter: true })
  return arrived
}
