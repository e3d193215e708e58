/*
 * Runs the screen of a conversation: it joins the loaded history and the unsent messages into one
 * list, and connects the field, the menu and the header to them. The chat hook supplies the data
 * and says which view is due. One piece of state here, the message being edited, changes the
 * header, the field and the menu together. New messages go to the sending queue, while edits and
 * deletions of sent ones go through the chat itself.
 */
import { useCallback, useMemo, useRef, useState } from 'react'
import { Keyboard, StyleSheet, View } from 'react-native'

import { Header, iconsName, LoadingView, loadingStatus, Page, Spinner, TextComponent } from '../../../components'
import { space } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { screensKey } from '../../../config/routes'
import { navigate, useParams } from '../../../navigation/navigation'
import type { Chat } from '../../../server/messenger/chat'
import { sendAgain, sendText, takeBack } from '../../../server/messenger/sending'
import { useAppState } from '../../../state/store'
import { editMessageTitle, global_errorDescription, global_NoInternet, global_userInfo } from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { mayWrite, type MessageDetailsModel, type MessagePreviewModel } from '../../../utils/chatRecords'
import { SnackBars, snackBarTypes } from '../../../utils/snackBars'
import { useConnected } from '../../../utils/useConnected'
import { FailedView } from '../../common/FailedView'
import { attach } from './attach'
import { ChatList } from './ChatList'
import { itemsFor, My_UserChat_ID, Your_UserChat_ID, type ChatItem } from './chatItem'
import { Composer } from './Composer'
import { MessageMenu, type MessageMenuHandle } from './MessageMenu'
import { useChat, type ChatParams } from './useChat'

/** The chat of one conversation. A notice may lead from one to the next. */
export function MyChannel() {
  const params = useParams(screensKey.MessageDetail)
  // The message may come under either name. Its id is the key below, so another conversation
  // mounts afresh and no edit is carried over into it.
  const { MessengerID } = params.message ?? params.messengerMessage ?? {}
  return <Conversation key={MessengerID} {...params} />
}

/**
 * For the header, which has one line. Each run of line breaks becomes one space. A text of 25
 * characters is cut to its first 20 with three dots, and one of exactly 20 stays whole.
 */
const shortForm = (text: string) => {
  const line = text.replace(/[\r\n]+/g, ' ')
  return line.length > 20 ? `${line.slice(0, 20)}...` : line
}

/** Changing a sent message: it needs a connection at once, unlike a new one. */
function useChanges(chat: Chat) {
  const isConnected = useConnected()
  const [editing, setEditing] = useState<ChatItem>()

  // Answers true only if the change was made. Without a connection the teacher is told and nothing
  // is sent, and a missing record gives false without a notice.
  const change = async (
    record: MessageDetailsModel | undefined,
    act: (record: MessageDetailsModel) => Promise<boolean>,
  ) => {
    if (isConnected) return !!record && act(record)
    SnackBars.show(snackBarTypes.noInternet)
    return false
  }
  // Clearing the edited message also changes the key of the field, which then mounts again for a
  // new message.
  const closeEdit = () => {
    Keyboard.dismiss()
    setEditing(undefined)
  }
  return {
    editing,
    closeEdit,
    onEdit: setEditing,
    async onDelete({ key, unsent }: ChatItem) {
      // It may have arrived before it could be stopped, or while the teacher was asked.
      const arrived = unsent && (await takeBack(unsent.to.MessengerID, key))
      // A record that came back from the queue goes first. Otherwise the history is searched by
      // key, and it is read after the wait, so messages that came in meanwhile are found. With no
      // record in either place there is nothing to remove from the chat.
      const record = arrived ?? chat.state().history.messages.find((message) => message.key === key)?.record
      if (record) await change(record, chat.remove)
    },
    async submitEdit(text: string) {
      // A failed edit leaves the field open with its words. The result also goes back to the
      // field, which drops the draft on true.
      const isEdited = await change(editing?.shown?.record, (record) => chat.edit(record, text))
      if (isEdited) closeEdit()
      return isEdited
    },
  }
}

function Conversation(params: ChatParams) {
  const { chat, view, unsentFor, conversation, to, history, unsent, ...others } = useChat(params)
  const { older, unseen, onPressBackButton, cancel } = others
  const { editing, closeEdit, onEdit, onDelete, submitEdit } = useChanges(chat)
  // An edit may be under way when the view changes to loading or failed. The header then returns
  // to its usual form with the back button, which it hides during an edit.
  const isEditing = !!editing && view === 'shown'
  const menu = useRef<MessageMenuHandle>(null)

  // The conversation may not be known yet, and a press then does nothing.
  const openProfile = () => {
    if (conversation) navigate(screensKey.MessengerUserProfile, { message: conversation })
  }
  // Kept the same between renders, as the rows of the list are memoised and would otherwise all be
  // drawn again.
  const onMenu = useCallback((item: ChatItem) => {
    Keyboard.dismiss()
    menu.current?.open(item)
  }, [])
  // Changes with the recipient alone, for the same rows.
  const onRetry = useCallback((id: number) => to && sendAgain(to.MessengerID, id), [to])

  // A lack of connection, a wait or a failed answer is shown above the messages, which stay
  // readable. The draft key sets new words and edits apart: in conversation 5 an edit of message
  // 31 is kept under message-5-31 and a new text under message-5-new. A half-written message is
  // therefore not overwritten by an edit.
  return (
    <Page>
      <Header
        type="Header_TwoIcons"
        isTranslate={false}
        color={isEditing ? colors.text_GrayDark : undefined}
        onPressBackIcon={isEditing ? undefined : onPressBackButton}
        rightIcon={iconsName.userInfo}
        rightIconName={t(global_userInfo)}
        onPressRightIcon={openProfile}
        enableTitleOnPress={!isEditing}
      >
        {isEditing ? `${t(editMessageTitle)} ( ${shortForm(editing.text)} ) ` : (conversation?.Name ?? '')}
      </Header>
      {view === 'loading' && <LoadingView status={loadingStatus.LOADING.fullScreen} onPress={cancel} />}
      {view === 'failed' && <FailedView message={global_errorDescription} onRetry={chat.load} />}
      {view === 'shown' && conversation && to && (
        <>
          {unsentFor && (
            <View style={styles.lack}>
              {unsentFor === 'connection' && <TextComponent>{global_NoInternet}</TextComponent>}
              {unsentFor === 'patience' && <Spinner size={24} color={colors.colorPrimary} />}
              {unsentFor === 'answer' && <FailedView isCard message={global_errorDescription} onRetry={chat.load} />}
            </View>
          )}
          <View style={styles.messages}>
            <Messages
              conversation={conversation}
              {...{ history, unsent, older, unseen, onMenu, onRetry }}
              loadOlder={chat.loadOlder}
              onLook={chat.look}
            />
          </View>
          {mayWrite(conversation) && (
            <Composer
              key={editing?.key}
              draftKey={`message-${to.MessengerID}-${editing?.shown?.record.MessageID ?? 'new'}`}
              text={editing?.text}
              isEditing={isEditing}
              onSend={(text) => (editing ? submitEdit(text) : sendText(to, text))}
              onCloseEdit={closeEdit}
              onPressAction={() => void attach(to)}
            />
          )}
          <MessageMenu
            setRef={menu}
            conversation={conversation}
            editing={editing}
            onDelete={(item) => void onDelete(item)}
            onEdit={onEdit}
          />
        </>
      )}
    </Page>
  )
}

/**
 * Taken from the hook's result, so these types follow it when it changes.
 */
type Shown = Pick<ReturnType<typeof useChat>, 'history' | 'unsent' | 'older' | 'unseen'>

interface MessagesProps extends Shown {
  conversation: MessagePreviewModel
  onMenu: (item: ChatItem) => void
  onRetry: (id: number) => void
  loadOlder: () => void
  onLook: (atFoot: boolean) => void
}

function Messages({ conversation, history, unsent, ...list }: MessagesProps) {
  // A null address becomes undefined, the one empty value that the list's pictures allow.
  const myPicture = useAppState((state) => state.userData.data?.ImageUrl) ?? undefined
  // The list builds its row function from this object, so a new one on each render would make a
  // new function each time as well.
  const pictures = useMemo(
    () => ({ [My_UserChat_ID]: myPicture, [Your_UserChat_ID]: conversation.ImageUrl }),
    [myPicture, conversation.ImageUrl],
  )
  // Two steps, so that a function prepared for the conversation is reused while messages come and
  // go. The items are then made anew only for a changed history or queue, not for a new unseen
  // count.
  const itemsOf = useMemo(() => itemsFor(conversation), [conversation])
  const items = useMemo(() => itemsOf(history.messages, unsent), [itemsOf, history.messages, unsent])
  return <ChatList {...list} items={items} pictures={pictures} hasOlder={history.hasOlder} />
}

/**
 * The messages take the room that the header and the field leave. The floating button of the list
 * is placed against this box.
 */
const styles = StyleSheet.create({ messages: { flex: 1 }, lack: { padding: space.m } })
