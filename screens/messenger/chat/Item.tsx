/*
 * Puts a message into its bubble: sender, file, words, and a foot with the delivery mark and the
 * time. Parts that are empty are left out, so a file without words leaves no blank line. All ways
 * to the menu end in one function, which hands the whole message to the caller.
 */
import { StyleSheet, View } from 'react-native'

import { TextComponent, Touchable } from '../../../components'
import { corner, shadow, space } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { isBrowser } from '../../../config/platform'
import { My_UserChat_ID, timeLabel, type ChatItem } from './chatItem'
import { Delivery } from './Delivery'
import { FileView } from './FileView'
import { MessageText } from './MessageText'

interface ItemProps {
  item: ChatItem
  onMenu: (item: ChatItem) => void
}

/** The bubble of a message. A long press, the right mouse button and a screen reader's own menu open what it offers. */
export function Item({ item, onMenu }: ItemProps) {
  const isMine = item.user === My_UserChat_ID
  // The file and the words get this function too, because a pressable inside the bubble takes the
  // touch for itself and the bubble wouldn't notice a long press there.
  const open = () => onMenu(item)
  return (
    <Touchable
      role="article"
      activeOpacity={1}
      onLongPress={open}
      accessibilityActions={menuAction}
      onAccessibilityAction={open}
      {...(isBrowser && { onContextMenu: answerRightButton(open) })}
      style={[styles.bubble, isMine ? styles.mine : styles.theirs]}
    >
      {!!item.sender && (
        <TextComponent type="switchText" color={colors.userNameColor} isTranslate={false} style={styles.text}>
          {item.sender}
        </TextComponent>
      )}
      {!!item.image && <FileView item={item} onLongPress={open} />}
      {!!item.text && (
        <MessageText color={isMine ? colors.myMessage : colors.customerMessage} onLongPress={open}>
          {item.text}
        </MessageText>
      )}
      <View style={styles.foot}>
        <Delivery item={item} />
        <TextComponent
          type="date"
          color={isMine ? colors.myMessageDateColor : colors.customerMessageDateColor}
          isTranslate={false}
        >
          {timeLabel(item.createdAt)}
        </TextComponent>
      </View>
    </Touchable>
  )
}

/**
 * The handler doesn't look at the name of the action, which is enough as long as this is the
 * single entry. A second one would need a check there.
 */
const menuAction = [{ name: 'longpress' }]

/**
 * Without preventDefault the browser would open its own menu over this one.
 */
const answerRightButton = (open: () => void) => (event: { preventDefault: () => void }) => {
  event.preventDefault()
  open()
}

/**
 * The tighter corner tells the sides apart: bottom right for the teacher's messages, bottom left
 * for the contact's.
 */
const styles = StyleSheet.create({
  bubble: {
    minWidth: 96,
    maxWidth: '100%', // Breaks a word that is longer than a line.
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    borderRadius: corner.l,
    gap: 2,
    cursor: 'auto',
    ...shadow.low,
  },
  mine: { backgroundColor: colors.myMessageBackground, borderBottomRightRadius: corner.s },
  theirs: { backgroundColor: colors.customerMessageBackground, borderBottomLeftRadius: corner.s },
  text: { textAlign: 'right' },
  foot: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
})
