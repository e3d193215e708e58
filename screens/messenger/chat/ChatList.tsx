import { useCallback, useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'

import { Button, Spinner } from '../../../components'
import { space } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { BottomUpList } from '../../../platform/BottomUpList'
import type { BottomUpListHandle } from '../../../platform/bottomUpListProps'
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

/** The messages from the foot up: the newest one stands at the bottom. */
export function ChatList({ items, pictures, hasOlder, isLoadingOlder, loadOlder, onMenu, onRetry }: ChatListProps) {
  const list = useRef<BottomUpListHandle>(null)

  // What the teacher has just written comes into view.
  const newest = items[0]?.unsent?.RandomSaveID
  useEffect(() => {
    if (newest !== undefined) list.current?.toFoot()
  }, [newest])

  const renderItem = useCallback(
    (item: ChatItem, newer?: ChatItem, older?: ChatItem) => {
      const isFirstOfDay = !older || dayOf(older) !== dayOf(item)
      return (
        <MessageRow
          item={item}
          isFirstOfDay={isFirstOfDay}
          isFirstOfRun={isFirstOfDay || older.user !== item.user}
          hasAvatar={!newer || newer.user !== item.user || dayOf(newer) !== dayOf(item)}
          picture={pictures[item.user]}
          onMenu={onMenu}
          onRetry={onRetry}
        />
      )
    },
    [pictures, onMenu, onRetry],
  )

  return (
    <BottomUpList
      setRef={list}
      items={items}
      keyOf={keyOf}
      renderItem={renderItem}
      onReachHead={loadOlder}
      contentStyle={styles.content}
      head={
        hasOlder && (
          <View style={styles.older}>
            {isLoadingOlder ? (
              <Spinner size={24} color={colors.colorPrimary} />
            ) : (
              <Button type="transparent_boldText" textType="item" onPress={loadOlder}>
                {message_lastMessages}
              </Button>
            )}
          </View>
        )
      }
    />
  )
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: space.s, paddingVertical: space.s },
  older: { height: 56, alignItems: 'center', justifyContent: 'center' },
})
