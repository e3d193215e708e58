import { useImperativeHandle, useRef } from 'react'
import { FlatList, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native'

import type { BottomUpListProps } from './bottomUpListProps'

const nearFoot = 40

/** What comes in at either end leaves what is being read where it is; whoever reads the foot follows it. */
const keepPlace = { minIndexForVisible: 0, autoscrollToTopThreshold: nearFoot }

/** A list that is read from the foot up, like a conversation. */
export function BottomUpList<Item extends object>(props: BottomUpListProps<Item>) {
  const { setRef, items, keyOf, renderItem, head, onReachHead, onLook, contentStyle } = props
  const isAway = useRef(false)
  const list = useRef<FlatList<Item>>(null)
  useImperativeHandle(
    setRef,
    () => ({ toFoot: () => list.current?.scrollToOffset({ offset: 0, animated: false }) }),
    [],
  )
  const follow = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const isNowAway = nativeEvent.contentOffset.y > nearFoot
    if (isNowAway !== isAway.current) onLook?.(!isNowAway)
    isAway.current = isNowAway
  }
  return (
    <FlatList
      ref={list}
      inverted
      data={items}
      keyExtractor={keyOf}
      renderItem={({ item, index }) => renderItem(item, items[index - 1], items[index + 1])}
      initialNumToRender={12}
      maxToRenderPerBatch={10}
      updateCellsBatchingPeriod={0}
      windowSize={5}
      maintainVisibleContentPosition={keepPlace}
      keyboardShouldPersistTaps="handled"
      onScroll={follow}
      onEndReached={onReachHead}
      onEndReachedThreshold={0.2}
      contentContainerStyle={contentStyle}
      ListFooterComponent={<>{head}</>}
    />
  )
}
