import { PageSize_message } from '../../config/constants'
import type { MessageDetailsModel } from '../../utils/chatRecords'
import { GetCurrentMiladiDate } from '../../utils/dates'

/** A message on view. */
export interface ShownMessage {
  /** Stays the same when a sent message is confirmed, so that its bubble stays, too. */
  readonly key: number
  readonly record: MessageDetailsModel
  /** When it was written; when it was first seen, if nobody has told. */
  readonly createdAt: string
  /** It came by a push message, which tells less than the service's own record: it can't be posted back. */
  readonly isByPush: boolean
}

/** What of a conversation has been read, newest first, and each message once. */
export interface History {
  readonly messages: readonly ShownMessage[]
  /** Where the next older page begins. */
  readonly offset: number
  readonly hasOlder: boolean
}

export const emptyHistory: History = { messages: [], offset: 0, hasOlder: false }

function newestFirst(a: ShownMessage, b: ShownMessage) {
  return a.createdAt === b.createdAt ? b.record.MessageID - a.record.MessageID : a.createdAt < b.createdAt ? 1 : -1
}

type Arrived = Omit<ShownMessage, 'createdAt'>

/** Pushes come late and twice, and pages repeat what has moved down meanwhile: what the service itself tells counts. */
function put(messages: readonly ShownMessage[], more: readonly Arrived[]) {
  const known = new Map(messages.map((message) => [message.record.MessageID, message]))
  for (const message of more) {
    const { MessageID, CreateDate } = message.record
    const before = known.get(MessageID)
    if (before && message.isByPush) continue
    const createdAt = CreateDate?.replace('T', ' ') || before?.createdAt || GetCurrentMiladiDate()
    known.set(MessageID, { ...message, createdAt, key: before?.key ?? message.key })
  }
  return [...known.values()].sort(newestFirst)
}

export const withPage = (history: History, page: readonly MessageDetailsModel[]): History => ({
  messages: put(history.messages, page.map((record) => ({ key: record.MessageID, record, isByPush: false }))),
  offset: history.offset + (page.length > 0 ? PageSize_message : 0),
  hasOlder: page.length === PageSize_message,
})

/** A confirmed message or an arrival. */
export const withMessage = (history: History, message: Arrived): History => ({
  ...history,
  messages: put(history.messages, [message]),
})

/** Older messages move up by one on the service, too. */
export const withoutMessage = (history: History, id: number): History => ({
  ...history,
  messages: history.messages.filter(({ record }) => record.MessageID !== id),
  offset: Math.max(0, history.offset - 1),
})
