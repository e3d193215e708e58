/*
 * Lays out a chat's messages in a list that is filled from the foot, and works out from the
 * neighbours of a message how its row looks. Older messages are asked for when the head is reached
 * or its button is pressed. A floating button with the count of unseen messages leads back to the
 * foot. The scroll position belongs to the list, which is moved through a ref.
 */
import { useCallback, useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'

import { Button, Icon, iconsName, Spinner, TextComponent, Touchable } from '../../../components'
import { corner, shadow, space, touch } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { BottomUpList } from '../../../platform/BottomUpList'
import type { BottomUpListHandle } from '../../../platform/bottomUpListProps'
import type { ChatState } from '../../../server/messenger/chat'
import { global_retry, message_lastMessages, message_new } from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { dayOf, type ChatItem } from './chatItem'
import { MessageRow, type RowActions } from './MessageRow'

interface ChatListProps extends RowActions {
  /** Newest first. */
  items: readonly ChatItem[]
  /** Pictures of the two sides. */
  pictures: { readonly [side in ChatItem['user']]: string | undefined }
  hasOlder: boolean
  /**
   * In 'waiting' the next page loads by itself at the head. After 'failed' it takes a press on the
   * button, so a broken connection doesn't cause request after request.
   */
  older: ChatState['older']
  loadOlder: () => void
  /** How many messages have come below what is on view. */
  unseen: number
  onLook: (atFoot: boolean) => void
}

const keyOf = ({ key }: ChatItem) => String(key)

/** The messages from the foot up: the newest one stands at the bottom. */
export function ChatList(props: ChatListProps) {
  const { items, pictures, hasOlder, older, loadOlder, unseen, onLook, onMenu, onRetry } = props
  const list = useRef<BottomUpListHandle>(null)

  // What the teacher has just written comes into view.
  const newest = items[0]?.unsent?.RandomSaveID
  // The id is undefined when the message at the foot isn't an unsent one. Going from undefined to
  // 7 moves the list down. When message 7 is sent and the id is gone, the view stays where it is.
  useEffect(() => {
    if (newest !== undefined) list.current?.toFoot()
  }, [newest])

  // Inside this function older is the neighbouring message and hides the loading state of the same
  // name. New counts or loading states don't change the function, as it depends on the pictures
  // and the two handlers.
  const renderItem = useCallback(
    (item: ChatItem, newer?: ChatItem, older?: ChatItem) => {
      // A message from Monday above which stands one from Sunday gets the day, and so does the
      // oldest one loaded. An empty day gives no heading. A new day also breaks a run of the same
      // sender, so the avatar comes both at the end of a run and at the end of a day.
      const isFirstOfDay = dayOf(item) !== '' && (!older || dayOf(older) !== dayOf(item))
      return (
        <MessageRow
          item={item}
          isFirstOfDay={isFirstOfDay}
          isFirstOfRun={isFirstOfDay || older?.user !== item.user}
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
    <>
      <BottomUpList
        setRef={list}
        items={items}
        keyOf={keyOf}
        renderItem={renderItem}
        // What has failed waits for the teacher's word.
        onReachHead={() => older === 'waiting' && loadOlder()}
        onLook={onLook}
        contentStyle={styles.content}
        head={
          hasOlder && (
            <View style={styles.older}>
              {older === 'loading' ? (
                <Spinner size={24} color={colors.colorPrimary} />
              ) : (
                <Button type="transparent_boldText" textType="item" onPress={loadOlder}>
                  {older === 'failed' ? global_retry : message_lastMessages}
                </Button>
              )}
            </View>
          )
        }
      />
      {unseen > 0 && (
        <Touchable onPress={() => list.current?.toFoot()} activeOpacity={0.8} aria-live="polite" style={styles.news}>
          <TextComponent type="item" color={colors.text_White} isTranslate={false}>
            {`${unseen} ${t(message_new)}`}
          </TextComponent>
          <Icon name={iconsName.arrowDown} width={12} height={12} fill={colors.text_White} />
        </Touchable>
      )}
    </>
  )
}

/**
 * The head keeps a height of 56 whether it holds the spinner or the button, so swapping them
 * doesn't shift the messages.
 */
const styles = StyleSheet.create({
  content: { paddingHorizontal: space.s, paddingVertical: space.s },
  news: {
    position: 'absolute',
    bottom: space.m,
    alignSelf: 'center',
    flexDirection: 'row-reverse',
    alignItems: 'center',
    gap: space.s,
    minHeight: touch.least,
    paddingHorizontal: space.l,
    borderRadius: corner.round,
    backgroundColor: colors.colorPrimary,
    ...shadow.high,
  },
  older: { height: 56, alignItems: 'center', justifyContent: 'center' },
})
