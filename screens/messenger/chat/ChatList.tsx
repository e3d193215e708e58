import { useCallback, useEffect, useRef } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'

import { Button, Spinner } from '../../../components'
import { space } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { message_lastMessages } from '../../../texts/keys'
import { dayOf, type ChatItem } from './chatItem'
import { MessageRow, type RowActions } from './MessageRow'

interface ChatListProps extends RowActions {
  /** Newest first. */
  items: readonly ChatItem[]
  /** Pictures of the two sides. */
  pictures: { readonly [side in ChatItem['user']]: string | undefined }
  hasOlder: boolean
  isLoadingOlder: boolean
  loadOlder: () => void
}

const keyOf = ({ key }: ChatItem) => String(key)

/** Arrivals and older pages leave what is being read where it is; whoever reads the end follows it. */
const keepPlace = { minIndexForVisible: 0, autoscrollToTopThreshold: 40 }

/** The messages from the foot up: the newest one stands at the bottom. */
export function ChatList({ items, pictures, hasOlder, isLoadingOlder, loadOlder, onMenu, onRetry }: ChatListProps) {
  const list = useRef<FlatList<ChatItem>>(null)

  // What the teacher has just written comes into view.
  const newest = items[0]?.unsent?.RandomSaveID
  useEffect(() => {
    if (newest !== undefined) list.current?.scrollToOffset({ offset: 0, animated: false })
  }, [newest])

  const renderItem = useCallback(
    ({ item, index }: { item: ChatItem; index: number }) => {
      const [newer, older] = [items[index - 1], items[index + 1]]
      const isFirstOfDay = !older || dayOf(older) !== dayOf(item)
      const isLast = !newer || newer.user !== item.user || dayOf(newer) !== dayOf(item)
      return (
        <MessageRow
          item={item}
          isFirstOfDay={isFirstOfDay}
          isFirstOfRun={isFirstOfDay || older.user !== item.user}
          hasAvatar={isLast}
          picture={pictures[item.user]}
          onMenu={onMenu}
          onRetry={onRetry}
        />
      )
    },
    [items, pictures, onMenu, onRetry],
  )

  return (
    <FlatList
      ref={list}
      inverted
      data={items}
      keyExtractor={keyOf}
      renderItem={renderItem}
      initialNumToRender={12}
      maxToRenderPerBatch={10}
      windowSize={7}
      maintainVisibleContentPosition={keepPlace}
      keyboardShouldPersistTaps="handled"
      onEndReached={loadOlder}
      onEndReachedThreshold={0.2}
      contentContainerStyle={styles.content}
      ListFooterComponent={
        hasOlder ? (
          <View style={styles.older}>
            {isLoadingOlder ? (
              <Spinner size={24} color={colors.colorPrimary} />
            ) : (
              <Button type="transparent_boldText" textType="item" onPress={loadOlder}>
                {message_lastMessages}
              </Button>
            )}
          </View>
        ) : undefined
      }
    />
  )
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: space.s, paddingVertical: space.s },
  older: { height: 56, alignItems: 'center', justifyContent: 'center' },
})
