import { files } from '../../platform/files'
import type { MessageDetailsModel } from '../../utils/chatRecords'
import { createChannel } from '../../utils/channel'
import type { ChosenFile, SendType } from '../../utils/files'

export const SEND_STATUS_ITEMS = { IS_SENDING: 1, UNSUCCESSFUL_SUBMISSION: 2 } as const

/** A message that the service hasn't confirmed yet. */
export interface UnsentMessage {
  readonly RandomSaveID: number
  readonly MessengerID: number
  /** It goes to all members of a channel. */
  readonly isChannel: boolean
  readonly Content?: string
  readonly ExtensionType: number
  readonly CreateDate: string
  /** The newest message of the service when it was written: it stands below that one, however sending goes. */
  readonly follows: number
  readonly MediaRes?: ChosenFile & { readonly sendType: SendType }
  /** The place among the pictures of one choice, from 0, and their number. */
  readonly fileIndex?: number
  readonly fileNumber?: number
  readonly SendStatus: (typeof SEND_STATUS_ITEMS)[keyof typeof SEND_STATUS_ITEMS]
  /** Once it was posted it may have arrived without an answer: above this id, and with one of these files. */
  readonly posted?: { readonly above: number; readonly files: readonly number[] }
}

interface Conversation {
  readonly unsent: readonly UnsentMessage[]
  /** The newest message of the service that this device has seen. */
  readonly newestID: number
  /** The pictures of one choice that are being sent, each with how it went. */
  readonly batch?: ReadonlyMap<number, 'waiting' | 'sent' | 'failed'>
  /** Messages of the service that are known as the answer to one of ours. */
  readonly answers: ReadonlySet<number>
}

const nothing: Conversation = { unsent: [], newestID: 0, answers: new Set() }

/** They wait here whatever the screens do, until the teacher signs out. */
let conversations = new Map<number, Conversation>()
const changes = createChannel()

export const conversationOf = (messengerID: number) => conversations.get(messengerID) ?? nothing

export function changeConversation(messengerID: number, values: Partial<Conversation>) {
  conversations.set(messengerID, { ...conversationOf(messengerID), ...values })
  changes.send()
}

export const subscribeToUnsent = changes.listen
export const hasUnsentMessages = () => [...conversations.values()].some(({ unsent }) => unsent.length > 0)
export const forgetUnsentMessages = () => {
  conversations = new Map()
  changes.send()
}

/** This device has seen a message of the service. */
export const noteSeen = (messengerID: number, ...ids: readonly number[]) =>
  changeConversation(messengerID, { newestID: Math.max(conversationOf(messengerID).newestID, ...ids) })

/** Who opens a conversation finds there at the end what hasn't been sent. */
export function moveUnsentToEnd(messengerID: number) {
  const { unsent, newestID } = conversationOf(messengerID)
  if (unsent.length > 0) changeConversation(messengerID, { unsent: unsent.map((message) => ({ ...message, follows: newestID })) })
}

let lastID = 0
/** Below zero, where the service has none. */
export const nextRandomSaveID = () => --lastID

export const addUnsent = (messengerID: number, messages: readonly UnsentMessage[]) =>
  changeConversation(messengerID, { unsent: [...conversationOf(messengerID).unsent, ...messages] })

export const findUnsent = (messengerID: number, id: number) =>
  conversationOf(messengerID).unsent.find(({ RandomSaveID }) => RandomSaveID === id)

/** Does nothing to a message that is confirmed or given up by now. */
export const changeUnsent = (messengerID: number, id: number, values: Partial<UnsentMessage>) =>
  changeConversation(messengerID, {
    unsent: conversationOf(messengerID).unsent.map((message) =>
      message.RandomSaveID === id ? { ...message, ...values } : message,
    ),
  })

/** The message is confirmed or given up; nobody needs the kept copy of its file any more. */
export function dropUnsent(messengerID: number, id: number) {
  const file = findUnsent(messengerID, id)?.MediaRes
  changeConversation(messengerID, { unsent: conversationOf(messengerID).unsent.filter(({ RandomSaveID }) => RandomSaveID !== id) })
  if (file) files.remove(file.uri).catch(() => undefined) // What stays costs room, no more.
}

/** Confirmed messages, each with the id under which it was shown until then. */
export const confirmations = createChannel<{ messengerID: number; record: MessageDetailsModel; RandomSaveID: number }>()

export function confirm({ MessengerID, RandomSaveID }: UnsentMessage, record: MessageDetailsModel) {
  const { answers, unsent } = conversationOf(MessengerID)
  const place = unsent.findIndex((message) => message.RandomSaveID === RandomSaveID)
  noteSeen(MessengerID, record.MessageID)
  changeConversation(MessengerID, {
    answers: new Set([...answers, record.MessageID]),
    // What was written after it stays below it.
    unsent: unsent.map((message, at) => (place >= 0 && at > place ? { ...message, follows: record.MessageID } : message)),
  })
  if (place >= 0) confirmations.send({ messengerID: MessengerID, record, RandomSaveID })
  dropUnsent(MessengerID, RandomSaveID)
}

const isAnswerTo = ({ posted, isChannel, MediaRes, Content }: UnsentMessage, record: MessageDetailsModel) =>
  posted !== undefined &&
  record.MessageID > posted.above &&
  (record.IsUserSender || isChannel) && // In a channel every message stands on the other side.
  (MediaRes ? posted.files.includes(record.FK_AttachmentID ?? 0) : record.Content === Content)

/**
 * Takes note of what the service holds. A message that did arrive, though its answer never came, is found among that
 * and confirmed: nobody gets a message twice.
 */
export function compareWithService(messengerID: number, records: readonly MessageDetailsModel[]) {
  const oldestFirst = [...records].sort((a, b) => a.MessageID - b.MessageID)
  for (const message of conversationOf(messengerID).unsent) {
    const { answers } = conversationOf(messengerID)
    const answer = oldestFirst.find((record) => !answers.has(record.MessageID) && isAnswerTo(message, record))
    if (answer) confirm(message, answer)
  }
  noteSeen(messengerID, ...records.map(({ MessageID }) => MessageID))
}
