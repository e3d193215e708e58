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
  /** Orders the messages. It grows with the service's ids, whatever date a message claims to have. */
  readonly place: number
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

/** Those that came without an id carry one below zero, the later the lower, and stand behind the newest of their time. */
export const newestFirst = (a: ShownMessage, b: ShownMessage) =>
  b.place - a.place || a.record.MessageID - b.record.MessageID

type Arrived = Omit<ShownMessage, 'createdAt' | 'place'>

/** Pushes come late and twice, and pages repeat what has moved down meanwhile: what the service itself tells counts. */
function put(messages: readonly ShownMessage[], more: readonly Arrived[]) {
  const known = new Map(messages.map((message) => [message.record.MessageID, message]))
  for (const message of more) {
    const { MessageID, CreateDate } = message.record
    const before = known.get(MessageID)
    if (before && message.isByPush) continue
    const createdAt = CreateDate?.replace('T', ' ') || before?.createdAt || GetCurrentMiladiDate()
    const place = MessageID > 0 ? MessageID : (before?.place ?? messages[0]?.place ?? 0)
    const now = { ...message, createdAt, place, key: before?.key ?? message.key }
    // What hasn't changed needn't be drawn again.
    if (JSON.stringify(now) !== JSON.stringify(before)) known.set(MessageID, now)
  }
  return [...known.values()].sort(newestFirst)
}

type Records = readonly MessageDetailsModel[]

/**
 * Whether nothing newer than a known message stands behind this page. Only its end tells: a message with a date that never
 * comes is the first of every first page.
 */
export const goesBackTo = (id: number, page: Records) =>
  page.length < PageSize_message || Number(page.at(-1)?.MessageID) <= id

const ofService = (page: Records) => page.map((record) => ({ key: record.MessageID, record, isByPush: false }))

/**
 * The newest end of the conversation as the service has it now. Gone is what was `known` when the service was asked, and should
 * stand among its news but doesn't.
 */
export function withNews(history: History, news: Records, known: readonly ShownMessage[]): History {
  const messages = put(history.messages, ofService(news))
  const told = new Set(news.map(({ MessageID }) => MessageID))
  // Behind a page that isn't full there is nothing more.
  const endID = news.length % PageSize_message === 0 ? news.at(-1)?.MessageID : undefined
  const end = messages.find(({ record }) => record.MessageID === endID)
  const isGone = (message: ShownMessage) =>
    (!end || (message.place > end.place && message.createdAt > end.createdAt)) &&
    !told.has(message.record.MessageID) &&
    known.includes(message)
  const left = messages.filter((message) => !isGone(message))
  const isSame =
    left.length === history.messages.length && left.every((message, at) => message === history.messages[at])
  if (isSame) return history
  return { ...history, messages: left, offset: Math.max(0, history.offset - (messages.length - left.length)) }
}

export const withPage = (history: History, page: Records): History => ({
  messages: put(history.messages, ofService(page)),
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
