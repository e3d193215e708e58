/*
 * Shows how far a message of the teacher's has come, in two places: a mark or a failure text
 * inside the bubble, and a spinner or a retry button beside it. Both read the same send status, so
 * the failure text and the retry button appear together.
 */
import { StyleSheet, View } from 'react-native'

import { Icon, IconButton, iconsName, Spinner, TextComponent, type IconName } from '../../../components'
import { space } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { SEND_STATUS_ITEMS, type UnsentMessage } from '../../../server/messenger/unsent'
import type { TextKey } from '../../../texts/fa'
import {
  global_retry,
  message_isReceived,
  message_isSent,
  message_isWaiting,
  message_notSent,
} from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { My_UserChat_ID, type ChatItem } from './chatItem'

const hasFailed = (message?: UnsentMessage) => message?.SendStatus === SEND_STATUS_ITEMS.UNSUCCESSFUL_SUBMISSION

/**
 * Received is tested before sent, so a message with both flags at 1 shows as received. With
 * neither at 1 it counts as waiting.
 */
function markOf({ isSend, isReceived }: ChatItem): { icon: IconName; color: string; name: TextKey } {
  if (isReceived === 1) return { icon: iconsName.isRecieve, color: colors.colorDarkGreen, name: message_isReceived }
  if (isSend === 1) return { icon: iconsName.isSend, color: colors.colorGray_v4, name: message_isSent }
  return { icon: iconsName.pending, color: colors.colorGray_v4, name: message_isWaiting }
}

/** Inside the bubble: whether the service and the contact have the teacher's message. */
export function Delivery({ item }: { item: ChatItem }) {
  // Failure comes first, because the mark below would show such a message as merely waiting.
  if (hasFailed(item.unsent)) {
    return (
      <TextComponent type="date" color={colors.colorRed}>
        {message_notSent}
      </TextComponent>
    )
  }
  // A message with both flags at 0 that isn't in the unsent queue gets no mark at all. The same
  // flags on an unsent message give the waiting mark.
  const isKnown = item.unsent || item.isSend || item.isReceived
  if (item.user !== My_UserChat_ID || !isKnown) return null
  const { icon, color, name } = markOf(item)
  return (
    <View role="img" aria-label={t(name)}>
      <Icon name={icon} width={16} height={16} fill={color} />
    </View>
  )
}

/** Beside the bubble of a message that isn't sent yet: it is on its way, or can be sent again. */
export const Sending = ({ message, onRetry }: { message: UnsentMessage; onRetry: (id: number) => void }) =>
  hasFailed(message) ? (
    <IconButton
      icon={iconsName.retry}
      name={t(global_retry)}
      size={20}
      fill={colors.colorRed}
      onPress={() => onRetry(message.RandomSaveID)}
      style={styles.retry}
    />
  ) : (
    <View style={styles.sending}>
      <Spinner size={16} color={colors.colorPrimary} />
    </View>
  )

const styles = StyleSheet.create({
  sending: { alignSelf: 'center', padding: space.xs },
  retry: { alignSelf: 'center' },
})
