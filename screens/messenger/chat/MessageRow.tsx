/*
 * Sets a bubble into its row, with the day above, the avatar on one side and the sending state on
 * the other. Which of these appear is decided by the caller, who knows the neighbouring messages.
 * The teacher's own rows use the same order of elements, turned round by the row's direction.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'

import { TextComponent } from '../../../components'
import { corner, shadow, space } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { message_isEdited } from '../../../texts/keys'
import { GetShamsiDate2 } from '../../../utils/dates'
import { Avatar } from '../Avatar'
import { Sending } from './Delivery'
import { Item } from './Item'
import { My_UserChat_ID, type ChatItem } from './chatItem'

export interface RowActions {
  /** What can be done with a message. */
  onMenu: (item: ChatItem) => void
  /**
   * Takes the RandomSaveID of the unsent message, not the key of the item.
   */
  onRetry: (id: number) => void
}

interface MessageRowProps extends RowActions {
  item: ChatItem
  /** The day stands above it. */
  isFirstOfDay: boolean
  /**
   * Gives the row a wider space above, so messages of one sender stand close together.
   */
  isFirstOfRun: boolean
  /** The last message of a run carries the sender's picture. */
  hasAvatar: boolean
  picture?: string
}

/** A message with what stands around its bubble: the day, the sender's picture, whether it was edited, and how sending goes. */
export const MessageRow = memo(function MessageRow(props: MessageRowProps) {
  // The memo compares props shallowly. A row is skipped while its item, flags, picture and both
  // handlers stay the same, and a caller that makes new handlers on each render would undo that.
  const { item, isFirstOfDay, isFirstOfRun, hasAvatar, picture, onMenu, onRetry } = props
  const isMine = item.user === My_UserChat_ID
  // The date is worked out just for rows that show it.
  const day = isFirstOfDay && GetShamsiDate2(item.createdAt)
  return (
    <View style={isFirstOfRun ? styles.first : styles.next}>
      {!!day && (
        <View style={styles.day}>
          <TextComponent type="date" isTranslate={false}>
            {day}
          </TextComponent>
        </View>
      )}
      <View style={[styles.row, isMine && styles.mine]}>
        <View style={styles.side}>{hasAvatar && <Avatar address={picture} size={avatar} />}</View>
        <View style={[styles.message, isMine && styles.myMessage]}>
          <Item item={item} onMenu={onMenu} />
          {item.isEdited && (
            <TextComponent type="date" color={colors.text_GrayLight} style={styles.edited}>
              {message_isEdited}
            </TextComponent>
          )}
        </View>
        {item.unsent && <Sending message={item.unsent} onRetry={onRetry} />}
      </View>
    </View>
  )
})

/**
 * The picture and its column share this width. The column stays when there is no avatar, so all
 * bubbles of a run line up.
 */
const avatar = 32

/**
 * In a row 350 wide a bubble's column grows to 280 at most. Aligning at the end puts the avatar
 * level with the foot of a tall message.
 */
const styles = StyleSheet.create({
  first: { paddingTop: space.m },
  next: { paddingTop: 2 },
  day: {
    alignSelf: 'center',
    marginBottom: space.m,
    paddingHorizontal: space.m,
    paddingVertical: space.xs,
    borderRadius: corner.round,
    backgroundColor: colors.colorWhite,
    ...shadow.low,
  },
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: space.s },
  mine: { flexDirection: 'row-reverse' },
  side: { width: avatar },
  message: { flexShrink: 1, maxWidth: '80%', alignItems: 'flex-start' },
  myMessage: { alignItems: 'flex-end' },
  edited: { paddingHorizontal: space.s },
})
