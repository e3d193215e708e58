import { UnsentMessages, type Addressee, type WaitingMessage } from '../../stores/unsentMessage'
import type { MessageDetailsModel } from '../../utils/chatRecords'
import { createChannel } from '../../utils/channel'
import { forgetFile } from '../../utils/files'

export const SEND_STATUS_ITEMS = { IS_SENDING: 1, UNSUCCESSFUL_SUBMISSION: 2 } as const

/** A message that the service hasn't confirmed yet. */
export interface UnsentMessage extends WaitingMessage {
  /** The newest message of the service when it was written: it stands below that one, however sending goes. */
  readonly follows: number
  /** The place among the pictures of one choice, from 0, and their number. */
  readonly fileIndex?: number
  readonly fileNumber?: number
  readonly SendStatus: (typeof SEND_STATUS_ITEMS)[keyof typeof SEND_STATUS_ITEMS]
}

interface Conversation {
  readonly unsent: readonly UnsentMessage[]
  /** The newest message of the service that this run of the application has seen; 0 before the first. */
  readonly newestID: number
  /** How many arrivals the teacher has left without seeing them. The service counts what a chat has fetched as read. */
  readonly unseen?: number
  /** The pictures of one choice that are being sent, each with how it went. */
  readonly batch?: ReadonlyMap<number, 'waiting' | 'sent' | 'failed'>
}

const nothing: Conversation = { unsent: [], newestID: 0 }

/** Nothing before the first question, which reads what is stored. */
let conversations: Map<number, Conversation> | undefined
let lastID = 0
const changes = createChannel()

/** What an earlier run has left waits for the teacher to send it again. */
function all() {
  if (conversations) return conversations
  conversations = new Map()
  for (const message of UnsentMessages.GetAll()) {
    const { MessengerID } = message.to
    const { unsent } = conversationOf(MessengerID)
    const failed = { ...message, follows: 0, SendStatus: SEND_STATUS_ITEMS.UNSUCCESSFUL_SUBMISSION }
    conversations.set(MessengerID, { ...nothing, unsent: [...unsent, failed] })
    lastID = Math.min(lastID, message.RandomSaveID)
  }
  return conversations
}

export const conversationOf = (messengerID: number) => all().get(messengerID) ?? nothing

export function changeConversation(messengerID: number, values: Partial<Conversation>) {
  all().set(messengerID, { ...conversationOf(messengerID), ...values })
  changes.send()
}

export const subscribeToUnsent = changes.listen

const isFailed = ({ SendStatus }: UnsentMessage) => SendStatus === SEND_STATUS_ITEMS.UNSUCCESSFUL_SUBMISSION

/** To whom something is still to be sent, for whoever signs out. */
export const addresseesWaiting = (): readonly Addressee[] =>
  [...all().values()].flatMap(({ unsent }) => unsent.slice(-1).map(({ to }) => to))

let lastFailed: readonly UnsentMessage[] = []

export const hasUnsentMessages = () => addresseesWaiting().length > 0

/** The last message of each conversation that couldn't be sent, newest first; the same list while nothing changes in it. */
export function failedMessages() {
  const now = [...all().values()].flatMap(({ unsent }) => unsent.filter(isFailed).slice(-1))
  now.sort((a, b) => a.RandomSaveID - b.RandomSaveID)
  if (now.length !== lastFailed.length || now.some((message, at) => message !== lastFailed[at])) lastFailed = now
  return lastFailed
}

/** Leaves only what is stored, as the end of the application does. */
export const forgetUnsentMessages = () => {
  conversations = undefined
  changes.send()
}

/** This device has seen a message of the service. */
export const noteSeen = (messengerID: number, ...ids: readonly number[]) =>
  changeConversation(messengerID, { newestID: Math.max(conversationOf(messengerID).newestID, ...ids) })

/** Who opens a conversation finds there at the end what hasn't been sent. */
export function moveUnsentToEnd(messengerID: number) {
  const { unsent, newestID } = conversationOf(messengerID)
  if (unsent.length > 0)
    changeConversation(messengerID, { unsent: unsent.map((message) => ({ ...message, follows: newestID })) })
}

/** Below zero, where the service has none, and below all that still wait. */
export function nextRandomSaveID() {
  all()
  return --lastID
}

/** False when they couldn't be stored: then nothing is sent either. */
export function addUnsent(messengerID: number, messages: readonly UnsentMessage[]) {
  if (!UnsentMessages.Store(messages)) return false
  changeConversation(messengerID, { unsent: [...conversationOf(messengerID).unsent, ...messages] })
  return true
}

export const findUnsent = (messengerID: number, id: number) =>
  conversationOf(messengerID).unsent.find(({ RandomSaveID }) => RandomSaveID === id)

/** Does nothing to a message that is confirmed or given up by now. */
export const changeUnsent = (messengerID: number, id: number, values: Partial<UnsentMessage>) =>
  changeConversation(messengerID, {
    unsent: conversationOf(messengerID).unsent.map((message) =>
      message.RandomSaveID === id ? { ...message, ...values } : message,
    ),
  })

/** Must be known before the message leaves, also to the next run of the application. False when it couldn't be stored. */
export function notePosted(message: UnsentMessage, posted: UnsentMessage['posted']) {
  if (!UnsentMessages.Store([{ ...message, posted }])) return false
  changeUnsent(message.to.MessengerID, message.RandomSaveID, { posted })
  return true
}

/** The message is confirmed or given up; nobody needs the kept copy of its file any more. */
export function dropUnsent(messengerID: number, id: number) {
  const message = findUnsent(messengerID, id)
  if (!message) return
  UnsentMessages.Delete(id)
  changeConversation(messengerID, {
    unsent: conversationOf(messengerID).unsent.filter(({ RandomSaveID }) => RandomSaveID !== id),
  })
  if (message.MediaRes) forgetFile(message.MediaRes)
}

/** Confirmed messages, each with the id under which it was shown until then. */
export const confirmations = createChannel<{ messengerID: number; record: MessageDetailsModel; RandomSaveID: number }>()

export function confirm({ to: { MessengerID }, RandomSaveID }: UnsentMessage, record: MessageDetailsModel) {
  const { unsent } = conversationOf(MessengerID)
  const place = unsent.findIndex((message) => message.RandomSaveID === RandomSaveID)
  noteSeen(MessengerID, record.MessageID)
  for (const other of unsent) {
    const { posted } = other
    if (other.RandomSaveID === RandomSaveID || !posted || !isAnswerTo(other, record)) continue
    notePosted(other, { ...posted, others: [...posted.others, record.MessageID] })
  }
  // What was written after it stays below it.
  const after = place < 0 ? [] : unsent.slice(place + 1)
  for (const { RandomSaveID: id } of after) changeUnsent(MessengerID, id, { follows: record.MessageID })
  if (place >= 0) confirmations.send({ messengerID: MessengerID, record, RandomSaveID })
  dropUnsent(MessengerID, RandomSaveID)
}

/** The service may trim a text or write its lines in another way. */
const wordsOf = (text = '') => text.trim().replace(/\s+/g, ' ')

const isAnswerTo = ({ posted, to, MediaRes, Content }: UnsentMessage, record: MessageDetailsModel) =>
  posted !== undefined &&
  record.MessageID > posted.above &&
  !posted.others.includes(record.MessageID) &&
  (record.IsUserSender || to.isChannel) && // In a channel every message stands on the other side.
  (MediaRes ? posted.files.includes(record.FK_AttachmentID ?? 0) : wordsOf(record.Content) === wordsOf(Content))

/**
 * Takes note of what the service holds. A message that did arrive, though its answer never came, is found among that
 * and confirmed: nobody gets a message twice.
 */
export function compareWithService(messengerID: number, records: readonly MessageDetailsModel[]) {
  const oldestFirst = [...records].sort((a, b) => a.MessageID - b.MessageID)
  for (const { RandomSaveID } of conversationOf(messengerID).unsent) {
    const message = findUnsent(messengerID, RandomSaveID) // As those before it have left it.
    const answer = message && oldestFirst.find((record) => isAnswerTo(message, record))
    if (answer) confirm(message, answer)
  }
  noteSeen(messengerID, ...records.map(({ MessageID }) => MessageID))
}
