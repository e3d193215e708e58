import { store } from '../../state/store'
import { isChannel, mayWrite, type MessageDetailsModel, type MessagePreviewModel, type NotifMessageModel } from '../../utils/chatRecords'
import { callMessageDetails, callMessagerInfo, callPostChannelMessage, callPostPersonalMessage } from '../endpoints/messages'
import { emptyHistory, withMessage, withoutMessage, withPage, type History } from './history'
import { compareWithService, confirmations, moveUnsentToEnd, nextRandomSaveID, noteSeen } from './unsent'

export interface ChatState {
  readonly view: 'loading' | 'failed' | 'shown'
  /** Nothing until the service has told it, in a chat that a push message has opened. */
  readonly conversation?: MessagePreviewModel
  readonly history: History
  readonly isLoadingOlder: boolean
}

/** Who is meant by a push message. */
async function callConversation({ MessengerID, Type }: NotifMessageModel): Promise<MessagePreviewModel | undefined> {
  const { userID, token, currentSchool, currentSemesterID } = store.getState().userData
  const about = { messengerID: MessengerID, type: Type, schoolID: currentSchool?.SchoolID, semesterID: currentSemesterID }
  const { Value } = await callMessagerInfo(userID, token, about)
  return Value && { ...Value, Type: Value.Type ?? Type, Name: Value.Title, MessengerID }
}

/** One visit to a conversation: its messages as the service holds them. Unsent ones wait elsewhere, see `unsent.ts`. */
export function openChat(given: MessagePreviewModel | undefined, notice: NotifMessageModel | undefined) {
  let state: ChatState = { view: 'loading', conversation: given, history: emptyHistory, isLoadingOlder: false }
  const listeners = new Set<() => void>()
  /** The newest request for the first page decides; what older ones bring is ignored. */
  let reading = 0
  let hasArrivals = false

  function change(values: Partial<ChatState>) {
    state = { ...state, ...values }
    for (const listener of [...listeners]) listener()
  }
  const fail = () => {
    reading += 1
    change({ view: 'failed', history: emptyHistory, isLoadingOlder: false })
  }

  async function callPage() {
    const { MessengerID, Type } = state.conversation ?? {}
    if (MessengerID === undefined) return undefined
    const { userID, token } = store.getState().userData
    const { Value } = await callMessageDetails(userID, token, state.history.offset, Type, MessengerID)
    if (Value) compareWithService(MessengerID, Value)
    return Value
  }

  /** From the newest message on, after a failure too. */
  async function load() {
    const turn = ++reading
    change({ view: 'loading', history: emptyHistory, isLoadingOlder: false })
    const conversation = state.conversation ?? (notice && (await callConversation(notice)))
    if (turn !== reading) return
    change({ conversation })
    const page = await callPage()
    if (turn !== reading) return
    if (!conversation || !page) return fail()
    moveUnsentToEnd(conversation.MessengerID)
    change({ view: 'shown', history: withPage(state.history, page) })
  }

  async function loadOlder() {
    if (state.isLoadingOlder || !state.history.hasOlder) return
    const turn = reading
    const before = state.history.messages.length
    change({ isLoadingOlder: true })
    // After many arrivals a whole page may be known already.
    do {
      const { offset } = state.history
      const page = await callPage()
      if (turn !== reading) return
      if (!page) return fail()
      // A deletion meanwhile has moved all others up: one of them may be missing from this page.
      if (offset === state.history.offset) change({ history: withPage(state.history, page) })
    } while (state.history.hasOlder && state.history.messages.length <= before)
    change({ isLoadingOlder: false })
  }

  /** A message of this conversation that a push has brought. */
  function arrive(notif: NotifMessageModel) {
    hasArrivals = true
    const { MessageID = nextRandomSaveID() } = notif
    const record = { ...notif, MessageID, IsEdited: false, IsSend: 1 }
    noteSeen(notif.MessengerID, MessageID)
    change({ history: withMessage(state.history, { key: MessageID, record, isByPush: true }) })
  }

  /** Posts a changed copy of a message. It is kept only when the service has accepted it; else the chat begins again. */
  async function post(changed: MessageDetailsModel) {
    const { userID, token } = store.getState().userData
    const call = state.conversation && isChannel(state.conversation) ? callPostChannelMessage : callPostPersonalMessage
    const { Value } = await call(userID, token, changed)
    if (!Value) fail()
    return Value
  }

  return {
    state: () => state,
    subscribe(listener: () => void) {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
    /** As long as the screen is open. Gives back how to stop. */
    start() {
      void load()
      return confirmations.listen(({ messengerID, record, RandomSaveID }) => {
        if (messengerID !== state.conversation?.MessengerID) return
        change({ history: withMessage(state.history, { key: RandomSaveID, record, isByPush: false }) })
      })
    },
    load: () => void load(),
    loadOlder: () => void loadOlder(),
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
    /** Tells whether something has arrived during the visit; the service hears that it was seen. */
    leave() {
      if (hasArrivals) void callPage()
      return hasArrivals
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
