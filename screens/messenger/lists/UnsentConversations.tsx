import { useMemo, type ReactNode } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'

import { space } from '../../../components/styles'
import { USER_TYPE_ALL, type MessagePreviewModel } from '../../../utils/chatRecords'
import { createFinder } from '../../../utils/finder'
import { useFailedMessages } from '../../common/useFailedMessages'
import { MessageItem } from './MessageItem'

/** The conversations with a message that couldn't be sent, as this device knows them. */
function useUnsentConversations() {
  const messages = useFailedMessages()
  return useMemo(
    () =>
      messages.map(({ to: { MessengerID, Type, Name, ImageUrl, isChannel }, CreateDate }): MessagePreviewModel => {
        return { MessengerID, Type, Name, ImageUrl, IsAdmin: isChannel, CreateDate }
      }),
    [messages],
  )
}

interface Choice {
  userType: number
  /** 0 for all classes. */
  classID: number
  searchText: string
}

/**
 * Puts the conversations first in which something waits to be sent again, also those that the list hasn't come to yet. Which
 * class they belong to only the service knows.
 */
export function useUnsentFirst(list: readonly MessagePreviewModel[], { userType, classID, searchText }: Choice) {
  const unsent = useUnsentConversations()
  return useMemo(() => {
    const unsentIDs = new Set(unsent.map(({ MessengerID }) => MessengerID))
    const listed = new Map(list.map((conversation) => [conversation.MessengerID, conversation]))
    const isFound = createFinder(searchText)
    const isMeant = ({ Type, Name }: MessagePreviewModel) =>
      classID === 0 && (userType === USER_TYPE_ALL || userType === Type) && isFound(Name)
    const first = unsent.flatMap((known) => listed.get(known.MessengerID) ?? (isMeant(known) ? [known] : []))
    return { unsentIDs, conversations: [...first, ...list.filter(({ MessengerID }) => !unsentIDs.has(MessengerID))] }
  }, [unsent, list, userType, classID, searchText])
}

/** All that can be shown without the service, and what else there is to say. */
export const UnsentConversations = ({ children }: { children: ReactNode }) => (
  <ScrollView contentContainerStyle={styles.content}>
    <View style={styles.rows}>
      {useUnsentConversations().map((conversation) => (
        <MessageItem key={conversation.MessengerID} conversation={conversation} isUnsent />
      ))}
    </View>
    {children}
  </ScrollView>
)

const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  rows: { gap: space.s, padding: space.m },
})
