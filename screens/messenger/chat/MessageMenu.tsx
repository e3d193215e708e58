/*
 * Keeps the sheet with the actions for one message. The parent opens it through a handle and
 * passes the message, which is stored here before the sheet opens. What is offered depends on the
 * kind of message, on the rules of the conversation and on whether the message is being edited.
 */
import { useImperativeHandle, useRef, useState, type Ref } from 'react'

import { Button } from '../../../components'
import { BaseModal, type SheetHandle } from '../../../components/modals/BaseModal'
import { screensKey } from '../../../config/routes'
import { navigate } from '../../../navigation/navigation'
import { copyText } from '../../../platform/clipboard'
import type { TextKey } from '../../../texts/fa'
import {
  message_cancel,
  message_copy,
  message_delete,
  message_deleteAlertTitle,
  message_edit,
} from '../../../texts/keys'
import type { MessagePreviewModel } from '../../../utils/chatRecords'
import { FILE_TYPES } from '../../../utils/files'
import { mayDelete, mayEdit, type ChatItem } from './chatItem'

export interface MessageMenuHandle {
  open: (item: ChatItem) => void
}

interface MessageMenuProps {
  setRef: Ref<MessageMenuHandle>
  conversation: MessagePreviewModel
  /** Its new words stand in the field already. */
  editing?: ChatItem
  onDelete: (item: ChatItem) => void
  onEdit: (item: ChatItem) => void
}

/** What a long press on a message offers. Where there is nothing to offer, it stays closed. */
export function MessageMenu({ setRef, conversation, editing, onDelete, onEdit }: MessageMenuProps) {
  const sheet = useRef<SheetHandle>(null)
  const [item, setItem] = useState<ChatItem>()

  // Deleting goes through a dialog, which gets the real deletion as its submit action.
  const askAndDelete = (chosen: ChatItem) =>
    navigate(screensKey.Dialog_alert, { title: message_deleteAlertTitle, onPressSubmit: () => onDelete(chosen) })

  // Opening and drawing both ask this function, so the test for an empty menu and the buttons
  // follow the same rules.
  function offersFor(chosen: ChatItem) {
    const isText = chosen.type === FILE_TYPES.TEXT
    // While message 12 is being edited it can still be copied, but neither deleted nor edited
    // again. With no edit going on, every message is free.
    const isFree = chosen.key !== editing?.key
    const offers: [isOffered: boolean, label: TextKey, act: (item: ChatItem) => void][] = [
      [isText, message_copy, ({ text }) => void copyText(text)],
      [isFree && mayDelete(chosen, conversation), message_delete, askAndDelete],
      [isFree && isText && mayEdit(chosen, conversation), message_edit, onEdit],
    ]
    return offers.filter(([isOffered]) => isOffered)
  }

  useImperativeHandle(setRef, () => ({
    open(chosen) {
      if (offersFor(chosen).length === 0) return
      setItem(chosen)
      sheet.current?.open()
    },
  }))

  // The sheet closes before the action runs, so a dialog doesn't open while the sheet is still
  // meant to be up. Cancel passes no action and therefore just closes.
  const press = (act?: (item: ChatItem) => void) => () => {
    sheet.current?.close()
    if (item) act?.(item)
  }
  return (
    <BaseModal setRef={sheet}>
      {item &&
        offersFor(item).map(([, label, act]) => (
          <Button key={label} type="transparent_boldText" onPress={press(act)}>
            {label}
          </Button>
        ))}
      <Button type="transparent_boldText" textType="description" onPress={press()}>
        {message_cancel}
      </Button>
    </BaseModal>
  )
}
