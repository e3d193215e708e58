/*
 * Draws one row of a conversation list and leads from it to the chat or to the profile. The row is
 * memoized on its two props, while the unread badge also draws on state outside React: the unseen
 * count kept for the conversation, and a flag naming the conversation whose badge stays hidden.
 * Both are read during rendering, so they take effect when the row is next drawn.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'

import { CardCustomize, IconButton, iconsName, TextComponent, Touchable } from '../../../components'
import { corner, space } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { screensKey } from '../../../config/routes'
import { navigate } from '../../../navigation/navigation'
import { conversationOf } from '../../../server/messenger/unsent'
import { global_userInfo, message_notSent } from '../../../texts/keys'
import { t } from '../../../texts/translator'
import type { MessagePreviewModel } from '../../../utils/chatRecords'
import { GetShamsiDate4 } from '../../../utils/dates'
import { processFlags } from '../../../utils/processFlags'
import { Avatar } from '../Avatar'

/**
 * These are compared by identity: a row is drawn again when its parent passes another conversation
 * object, even one with equal contents, or when isUnsent flips.
 */
interface MessageItemProps {
  conversation: MessagePreviewModel
  /** Something written here couldn't be sent. */
  isUnsent: boolean
}

/** One conversation: who it is with, its date, and how much the teacher hasn't read. */
export const MessageItem = memo(function MessageItem({ conversation, isUnsent }: MessageItemProps) {
  const { Name = '', CreateDate, ImageUrl, NewMessageCount = 0, MessengerID } = conversation
  // The larger of two counts, not their sum, as both may count the same messages: 2 from the list
  // and 5 kept on the device show 5. If neither is there, the result is 0 and no badge appears.
  const unread = Math.max(NewMessageCount, conversationOf(MessengerID).unseen ?? 0)
  // The chat sets this flag on leaving, so the conversation just read shows no badge even while
  // the list still carries its old count. Other conversations aren't affected.
  const isUnread = unread > 0 && processFlags.MessengerIDForDontShowUnreadMessage !== MessengerID
  // Hands over the whole conversation, as the press on the row does, so the next screen has
  // something to start from without a lookup by MessengerID.
  const openProfile = () => navigate(screensKey.MessengerUserProfile, { message: conversation })
  // The profile button stands beside the touchable area, not inside it, so pressing it doesn't
  // open the chat as well. The avatar, the texts and the badge all belong to the area that opens
  // the chat.
  return (
    <CardCustomize type="rightMoreRadius" style={styles.row}>
      <Touchable onPress={() => navigate(screensKey.MessageDetail, { message: conversation })} style={styles.contact}>
        <Avatar address={ImageUrl} size={52} />
        <View style={styles.texts}>
          <TextComponent
            type="label"
            color={colors.text_Black}
            isTranslate={false}
            numberOfLines={1}
            style={styles.line}
          >
            {Name}
          </TextComponent>
          <View style={styles.state}>
            {isUnsent && (
              <TextComponent type="date" color={colors.colorRed}>
                {message_notSent}
              </TextComponent>
            )}
            <TextComponent type="date" isTranslate={false} numberOfLines={1} style={styles.line}>
              {GetShamsiDate4(CreateDate)}
            </TextComponent>
          </View>
        </View>
        {isUnread && (
          <View style={styles.badge}>
            <TextComponent type="date" color={colors.text_White} isTranslate={false}>
              {unread}
            </TextComponent>
          </View>
        )}
      </Touchable>
      <IconButton
        icon={iconsName.userInfo}
        name={`${t(global_userInfo)} ${Name}`}
        fill={colors.colorPrimary}
        onPress={openProfile}
      />
    </CardCustomize>
  )
})

/**
 * With row-reverse the first child stands at the right: the avatar, then the texts, then the
 * badge. The badge has a minimum width and side padding, so one digit sits in a circle and longer
 * numbers widen it.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row-reverse', alignItems: 'center', paddingLeft: space.s },
  contact: {
    flex: 1,
    flexDirection: 'row-reverse',
    alignItems: 'center',
    gap: space.m,
    minHeight: 68,
    padding: space.s,
  },
  texts: { flex: 1, gap: 2 },
  line: { textAlign: 'right' },
  state: { flexDirection: 'row-reverse', gap: space.s },
  badge: {
    minWidth: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: space.xs,
    borderRadius: corner.round,
    backgroundColor: colors.colorGreen_v4,
  },
})
