import { credentials, store } from '../../state/store'
import { PageSize_message } from '../../config/constants'
import { createChannel } from '../../utils/channel'
import {
  isChannel,
  mayWrite,
  type MessageDetailsModel,
  type MessagePreviewModel,
  type NotifMessageModel,
} from '../../utils/chatRecords'
import { markOfPage } from '../../utils/pageMark'
import { callMessageDetails, callMessagerInfo } from '../endpoints/messages'
import { rejections } from '../session'
import {
  emptyHistory,
  goesBackTo,
  newestFirst,
  withMessage,
  withNews,
  withoutMessage,
  withPage,
  type History,
  type ShownMessage,
} from './history'
import { postMessage } from './post'
import {
  changeConversation,
  compareWithService,
  confirmations,
  moveUnsentToEnd,
  nextRandomSaveID,
  noteSeen,
} from './unsent'

export interface ChatState {
  readonly view: 'loading' | 'failed' | 'shown'
  /** Nothing until the service has told it, in a chat that a push message has opened. */
  readonly conversation?: MessagePreviewModel
  readonly history: History
  /** How it goes with the older messages: what has been read stays when they don't come. */
  readonly older: 'waiting' | 'loading' | 'failed'
  /** How many messages have come below what the teacher is reading. */
  readonly unseen: number
}

const unread = { history: emptyHistory, older: 'waiting' } as const

/** Who is meant by a push message. */
async function callConversation({ MessengerID, Type }: NotifMessageModel): Promise<MessagePreviewModel | undefined> {
  const { currentSchool, currentSemesterID } = store.getState().userData
  const about = {
    messengerID: MessengerID,
    type: Type,
    schoolID: currentSchool?.SchoolID,
    semesterID: currentSemesterID,
  }
  const { Value } = await callMessagerInfo(...credentials(), about)
  return Value && { ...Value, Type: Value.Type ?? Type, Name: Value.Title, MessengerID }
}

/** One visit to a conversation: its messages as the service holds them. Unsent ones wait elsewhere, see `unsent.ts`. */
export function openChat(given: MessagePreviewModel | undefined, notice: NotifMessageModel | undefined) {
  let state: ChatState = { view: 'loading', conversation: given, ...unread, unseen: 0 }
  const changes = createChannel()
  /** The newest request for the first page decides; what older ones bring is ignored. */
  let reading = 0
  let hasArrivals = false
  let isAtFoot = true
  /** The newest message when the foot was last in sight. */
  let lastSeen: ShownMessage | undefined
  /** Up to this message nothing is missing. */
  let completeTo = 0
  /** Something may have come unheard: leaving now doesn't make it read. */
  let isBehind = false
  /** The newest look at what has changed decides, too. */
  let catching = 0

  function change(values: Partial<Omit<ChatState, 'unseen'>>) {
    const { messages } = values.history ?? state.history
    if (isAtFoot || !lastSeen) lastSeen = messages[0]
    const isUnseen = (message: ShownMessage) =>
      lastSeen && newestFirst(message, lastSeen) < 0 && !message.record.IsUserSender
    state = { ...state, ...values, unseen: messages.filter(isUnseen).length }
    changes.send()
  }
  const fail = () => {
    reading += 1
    change({ view: 'failed', ...unread })
  }

  async function callPage(offset = state.history.offset) {
    const { MessengerID, Type } = state.conversation ?? {}
    if (MessengerID === undefined) return undefined
    const { Value } = await callMessageDetails(...credentials(), offset, Type, MessengerID)
    if (Value) compareWithService(MessengerID, Value)
    return Value
  }
  const noteComplete = (news: readonly MessageDetailsModel[]) =>
    void (completeTo = Math.max(completeTo, ...news.map(({ MessageID }) => MessageID)))

  /** From the newest message on, after a failure too. */
  async function load() {
    const turn = ++reading
    isAtFoot = true
    change({ view: 'loading', ...unread })
    const conversation = state.conversation ?? (notice && (await callConversation(notice)))
    if (turn !== reading) return
    change({ conversation })
    const page = await callPage()
    if (turn !== reading) return
    if (!conversation || !page) return fail()
    noteComplete(page)
    isBehind = false
    moveUnsentToEnd(conversation.MessengerID)
    change({ view: 'shown', history: withPage(state.history, page) })
  }

  /** Everything back to what was complete; nothing when it didn't come, or when nobody waits for it any more. */
  async function callNews(isWanted: () => boolean) {
    const news: MessageDetailsModel[] = []
    for (let offset = 0, last = ''; ; offset += PageSize_message) {
      const page = await callPage(offset)
      if (!isWanted() || !page || markOfPage(page) === last) return undefined
      news.push(...page)
      last = markOfPage(page)
      if (goesBackTo(completeTo, page)) return news
    }
  }

  /** What no push has told: those of a phone asleep are lost, most browsers hear none, and nobody tells what is deleted. */
  async function catchUp() {
    if (state.view !== 'shown') return load()
    const [turn, mine, known] = [reading, ++catching, state.history.messages]
    const news = await callNews(() => turn === reading && mine === catching)
    if (!news) return
    isBehind = false
    noteComplete(news)
    const history = withNews(state.history, news, known)
    if (history !== state.history) change({ history }) // Most looks find nothing new: then nothing is drawn again.
  }

  async function loadOlder() {
    if (state.older === 'loading' || !state.history.hasOlder) return
    const turn = reading
    const before = state.history.messages.length
    const begin = state.history.offset
    let last = ''
    let hasMoved = false
    change({ older: 'loading' })
    // After many arrivals a whole page may be known already.
    do {
      const { offset } = state.history
      const page = await callPage()
      if (turn !== reading) return
      if (!page || markOfPage(page) === last)
        return change({ older: 'failed', history: { ...state.history, offset: begin } })
      // A deletion meanwhile has moved all others up: one of them may be missing from this page.
      if (offset !== state.history.offset) continue
      last = markOfPage(page)
      const known = state.history.messages.length
      change({ history: withPage(state.history, page) })
      hasMoved ||= state.history.messages.length < known + page.length
    } while (state.history.hasOlder && state.history.messages.length <= before)
    change({ older: 'waiting' })
    // Something newer has moved them down. The service counts it as read by now: it has to be seen.
    if (hasMoved) void catchUp()
  }

  /** A message of this conversation that a push has brought. */
  function arrive(notif: NotifMessageModel) {
    if (state.view === 'failed') return // The next try brings it.
    hasArrivals = true
    const { MessageID = nextRandomSaveID() } = notif
    const record = { ...notif, MessageID, IsEdited: false, IsSend: 1 }
    noteSeen(notif.MessengerID, MessageID)
    change({ history: withMessage(state.history, { key: MessageID, record, isByPush: true }) })
  }

  /** Posts a changed copy of a message, which is kept when the service accepts it. Without its word, the chat begins again. */
  async function post(changed: MessageDetailsModel) {
    const { Value, isRefused } = await postMessage(!!state.conversation && isChannel(state.conversation), changed)
    catching += 1 // A look that began before would bring the message back as it was.
    if (!Value && !isRefused) fail()
    return Value
  }

  return {
    state: () => state,
    subscribe: changes.listen,
    /** As long as the screen is open. Gives back how to stop. */
    start() {
      void load()
      const stops = [
        confirmations.listen(({ messengerID, record, RandomSaveID }) => {
          if (messengerID !== state.conversation?.MessengerID) return
          change({ history: withMessage(state.history, { key: RandomSaveID, record, isByPush: false }) })
        }),
        rejections.listen(fail),
        () => void (catching += 1),
      ]
      return () => stops.forEach((stop) => stop())
    },
    load: () => void load(),
    loadOlder: () => void loadOlder(),
    /** Nobody hears the pushes from now on. */
    loseTouch() {
      isBehind = true
      catching += 1
    },
    catchUp,
    /** Whether the newest message is in sight. */
    look(atFoot: boolean) {
      isAtFoot = atFoot
      if (atFoot && state.unseen > 0) change({})
    },
    arrive,
    async remove(record: MessageDetailsModel) {
      const answer = await post({ ...record, IsDelete: 1 })
      if (answer) change({ history: withoutMessage(state.history, record.MessageID) })
      return !!answer
    },
    /** Tells whether the new text was accepted. */
    async edit(record: MessageDetailsModel, Content: string) {
      const answer = await post({ ...record, Content, IsEdited: true })
      if (!answer) return false
      const edited = { ...record, Content: answer.Content ?? Content, IsEdited: true }
      change({ history: withMessage(state.history, { key: record.MessageID, record: edited, isByPush: false }) })
      return true
    },
    /** Tells whether all that has arrived during the visit was seen; the service hears of it, too. */
    leave() {
      const { view, conversation, unseen } = state
      if (view === 'shown' && conversation) changeConversation(conversation.MessengerID, { unseen })
      const isSeen = hasArrivals && unseen === 0 && !isBehind
      if (isSeen) void callPage()
      return isSeen
    },
  }
}

export type Chat = ReturnType<typeof openChat>

export const addresseeOf = (conversation: MessagePreviewModel) => ({
  MessengerID: conversation.MessengerID,
  Type: conversation.Type,
  Name: conversation.Name,
  ImageUrl: conversation.ImageUrl,
  isChannel: isChannel(conversation) && mayWrite(conversation),
})
