import { useCallback, useEffect, useMemo, useRef, useState, useSyncExternalStore } from 'react'

import { screensKey } from '../../../config/routes'
import { navigate, useClose, useFocusEffect, useSetParams } from '../../../navigation/navigation'
import type { MessengerParams } from '../../../navigation/params/messenger'
import { push } from '../../../platform/push'
import { chatMessageOf } from '../../../push/chatMessage'
import { NotificationType } from '../../../push/notificationType'
import { isBatchOpen } from '../../../server/messenger/batch'
import { addresseeOf, openChat } from '../../../server/messenger/chat'
import { giveUpFiles } from '../../../server/messenger/sending'
import { conversationOf, subscribeToUnsent } from '../../../server/messenger/unsent'
import { global_yes, message_backWithUploadFiles } from '../../../texts/keys'
import { number } from '../../../utils/reading'
import { processFlags } from '../../../utils/processFlags'
import { useConnected } from '../../../utils/useConnected'
import { useHardwareBack } from '../../../utils/useHardwareBack'
import { useReturn } from '../../../utils/useReturn'
import { useQuietLook } from '../useQuietLook'

/** Milliseconds from one look at what has changed to the next. */
const untilNextLook = 20_000

export type ChatParams = MessengerParams[typeof screensKey.MessageDetail]

/** The messages of one conversation: those of the service, and those that are still on their way. */
export function useChat({ message, messengerMessage }: ChatParams) {
  const setParams = useSetParams(screensKey.MessageDetail)
  const [chat] = useState(() => openChat(message, messengerMessage))
  const { view, conversation, history, older, unseen } = useSyncExternalStore(chat.subscribe, chat.state)
  const id = conversation?.MessengerID
  const unsent = useSyncExternalStore(subscribeToUnsent, () => conversationOf(id ?? 0).unsent)

  // Without the service there is still what waits on this device. It stays, and the field below it, until the rest is there.
  const isConnected = useConnected(true)
  const [wasAlone, setAlone] = useState(false)
  const isAlone = view !== 'shown' && (wasAlone || unsent.length > 0)
  if (isAlone !== wasAlone) setAlone(isAlone)
  const unsentFor = isAlone && (!isConnected ? 'connection' : view === 'failed' ? 'answer' : 'patience')

  // A tapped notice of the conversation on view leads back to it: something has come while nobody listened.
  useEffect(() => chat.start(), [chat, messengerMessage])

  // Known by its parameters, the open conversation isn't announced beside being shown.
  useEffect(() => {
    if (conversation && conversation !== message) setParams({ message: conversation })
  }, [conversation, message, setParams])

  useEffect(
    () =>
      push.onMessage((arrived) => {
        const notif = chatMessageOf(arrived)
        const isMessage = number(arrived.data?.MessageType) === NotificationType.Message
        if (isMessage && notif && notif.MessengerID === chat.state().conversation?.MessengerID) chat.arrive(notif)
      }),
    [chat],
  )

  useReturn(() => void chat.catchUp(), chat.loseTouch)
  useQuietLook(untilNextLook, async () => {
    if (isConnected && view === 'shown') await chat.catchUp()
  })

  const hasLeft = useRef(false)
  useFocusEffect(
    useCallback(() => {
      processFlags.messageDetail = { canClickAction: true } // A notice can close the file chooser without an answer.
      hasLeft.current = false // A half-written edit has kept the teacher here.
    }, []),
  )

  // Another conversation may take this one's place. The service still hears that the arrivals were seen.
  useEffect(() => () => void (hasLeft.current || chat.leave()), [chat])

  const close = useClose()
  /** Nothing was shown yet. */
  function cancel() {
    hasLeft.current = true
    close()
  }
  function onBackActions() {
    processFlags.MessengerIDForDontShowUnreadMessage = chat.leave() ? id : undefined
    cancel()
  }
  function onPressBackButton() {
    if (id === undefined || !isBatchOpen(id)) return onBackActions()
    navigate(screensKey.Dialog_alert, {
      title: message_backWithUploadFiles,
      okButtonTitle: global_yes,
      onPressSubmit() {
        giveUpFiles(id)
        onBackActions()
      },
    })
  }
  useHardwareBack(onPressBackButton)

  const to = useMemo(() => conversation && addresseeOf(conversation), [conversation])
  const shown = { view: unsentFor ? ('shown' as const) : view, unsentFor, conversation, history, unsent, older, unseen }
  return { chat, to, ...shown, onPressBackButton, cancel }
}
