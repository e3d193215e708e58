import { memo } from 'react'
import { StyleSheet, View } from 'react-native'

import { IconButton, iconsName, TextComponent, UserInfo } from '../../../components'
import { corner, space } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { screensKey } from '../../../config/routes'
import { navigate } from '../../../navigation/navigation'
import { global_userInfo } from '../../../texts/keys'
import { t } from '../../../texts/translator'
import type { MessagePreviewModel } from '../../../utils/chatRecords'
import { GetShamsiDate4 } from '../../../utils/dates'
import { processFlags } from '../../../utils/processFlags'

interface MessageItemProps {
  conversation: MessagePreviewModel
  onPress: (conversation: MessagePreviewModel) => void
}

/** One conversation: who it is with, its date, and how much the teacher hasn't read. */
export const MessageItem = memo(function MessageItem({ conversation, onPress }: MessageItemProps) {
  const { Name = '', CreateDate, ImageUrl, NewMessageCount = 0, MessengerID } = conversation
  const isUnread = NewMessageCount > 0 && processFlags.MessengerIDForDontShowUnreadMessage !== MessengerID
  const openProfile = () => navigate(screensKey.MessengerUserProfile, { message: conversation, onGoBack: () => undefined })
  return (
    <UserInfo
      type="item"
      firstText={GetShamsiDate4(CreateDate)}
      secondText={Name}
      imageUrl={ImageUrl?.trim()}
      onPress={() => onPress(conversation)}
    >
      {isUnread && (
        <View style={styles.badge}>
          <TextComponent type="date" color={colors.text_White} isTranslate={false}>
            {NewMessageCount}
          </TextComponent>
        </View>
      )}
      <IconButton
        icon={iconsName.userInfo}
        name={`${t(global_userInfo)} ${Name}`}
        fill={colors.colorPrimary}
        onPress={openProfile}
      />
    </UserInfo>
  )
})

const styles = StyleSheet.create({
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
