/*
 * Shows the conversations of one kind and lets the teacher narrow them by words or by class. The
 * class filter belongs to the parent and comes back as a prop after onFilter, while the search
 * text is held by useConversations. The list from there passes through useUnsentFirst, which puts
 * conversations with unsent messages on top and supplies the IDs that mark their rows. Loading and
 * failure replace the whole tab, whereas an empty result keeps the search field in place.
 */
import { useRef, useState } from 'react'
import { FlatList, RefreshControl, StyleSheet, View } from 'react-native'

import {
  DropDownWithLabelRow,
  IconButton,
  iconsName,
  LoadingView,
  loadingStatus,
  SearchInput,
  Spinner,
} from '../../../components'
import { HelpButton } from '../../../components/guides'
import { ClassListModal } from '../../../components/modals'
import type { SheetHandle } from '../../../components/modals/BaseModal'
import { space } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { GUIDE } from '../../../database/tables/guide'
import { useClose } from '../../../navigation/navigation'
import { store } from '../../../state/store'
import {
  class_notExistClass,
  global_errorDescription,
  global_search,
  message_classFilter,
  message_noClassFilter,
  message_searchPlaceHolder,
  message_withoutClassFilter,
} from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { USER_TYPE_CHANNEL, USER_TYPE_PERSONEL, USER_TYPE_TEACHER } from '../../../utils/chatRecords'
import { SnackBars, snackBarTypes } from '../../../utils/snackBars'
import { FailedView } from '../../common/FailedView'
import { MessageItem } from './MessageItem'
import { UnsentConversations, useUnsentFirst } from './UnsentConversations'
import { useConversations } from './useConversations'

interface TabProps {
  userType: number
  /** Another number asks for fresh lists. */
  refresh: number | undefined
  filter: ClassFilter
  onFilter: (filter: ClassFilter) => void
}

/**
 * ClassID 0 stands for no filter, which is why the code can test it for truth.
 */
export interface ClassFilter {
  ClassID: number
  Name?: string | null
}

export const everyClass: ClassFilter = { ClassID: 0 }

/** The teacher's classes, behind the entry that takes the filter away. */
function filterEntries(): readonly ClassFilter[] {
  // The first entry of the stored list is left out, and a list with nothing behind it gives no
  // entries at all. From classes A, B and C the sheet offers the entry without a filter, then B
  // and C.
  const [, ...classes] = store.getState().userData.currentClassList ?? []
  if (classes.length === 0) return []
  const noFilter = { ...everyClass, Name: t(message_withoutClassFilter) }
  // A class whose ClassID is 0 or missing is dropped, since choosing it would be the same as
  // choosing no filter.
  return [noFilter, ...classes.flatMap(({ ClassID, Name }) => (ClassID ? [{ ClassID, Name }] : []))]
}

/** Nobody from these belongs to a class. */
const withoutClass: readonly number[] = [USER_TYPE_CHANNEL, USER_TYPE_PERSONEL, USER_TYPE_TEACHER]

/** The conversations of one kind, with a search and, where it makes sense, a choice of the class. */
export function MessageUsersTab({ userType, refresh, filter, onFilter }: TabProps) {
  const close = useClose()
  // Passed as a function, so the entries are built once, when the tab is mounted. The store is
  // read without a subscription: classes that change later appear only after the tab is mounted
  // anew.
  const [entries] = useState(filterEntries)
  const sheet = useRef<SheetHandle>(null)
  const rows = useRef<FlatList>(null)
  const classID = filter.ClassID
  const conversationList = useConversations(userType, classID, refresh)
  const { view, busy, list, searchText, setSearchText, search, reload, loadMore } = conversationList
  // Takes the search text as it is typed, not as it was last submitted, so unsent conversations
  // the list doesn't hold are already sifted while the teacher types.
  const { conversations, unsentIDs } = useUnsentFirst(list, { userType, classID, searchText })

  const openFilter = () => {
    // With no entries the sheet stays shut and a message says that there are no classes.
    if (entries.length > 0) sheet.current?.open()
    else SnackBars.show(snackBarTypes.error, class_notExistClass)
  }
  /** Another choice of conversations is read from its beginning. */
  const toTop = () => rows.current?.scrollToOffset({ offset: 0, animated: false })
  // Jumps without animation. While there are no rows the list isn't mounted, and the optional call
  // does nothing.
  const find = (words: string) => {
    toTop()
    search(words)
  }
  // Typing changes the text but doesn't search; that waits for the keyboard's submit or the
  // button. Emptying the field searches at once, so the full list returns without another press.
  const type = (words: string) => {
    setSearchText(words)
    if (words === '') find(words)
  }
  const choose = (entry: ClassFilter) => {
    toTop()
    onFilter(entry)
    sheet.current?.close()
  }

  // These exits come after all the hooks, because React needs the same hooks in the same order at
  // every render.
  if (view === 'loading') return <LoadingView status={loadingStatus.LOADING.fullScreen} onPress={close} />
  // The size counts every conversation with an unsent message, whatever the tab's kind, class or
  // search. If there is one, the next branch lists them all above the failure card instead of
  // giving the whole tab to the failure.
  if (view === 'failed' && unsentIDs.size === 0) return <FailedView onRetry={reload} />
  if (view === 'failed') {
    return (
      <UnsentConversations>
        <FailedView isCard message={global_errorDescription} onRetry={reload} />
      </UnsentConversations>
    )
  }
  // The two values of busy keep the spinners apart: 'head' turns the one for pulling down, 'foot'
  // the one below the last row. Taps are let through while the keyboard is open, so a found
  // conversation opens at the first touch.
  return (
    <View style={styles.tab}>
      {!withoutClass.includes(userType) && (
        <DropDownWithLabelRow
          label={message_classFilter}
          isTranslateValue={false}
          hint={classID ? (filter.Name ?? '') : t(message_noClassFilter)}
          onPress={openFilter}
          style={styles.filter}
        />
      )}
      <SearchInput
        placeholder={message_searchPlaceHolder}
        value={searchText}
        onChangeText={type}
        onSubmitEditing={() => find(searchText)}
        styleComponent={styles.search}
      >
        <IconButton
          icon={iconsName.search}
          name={t(global_search)}
          size={20}
          fill={colors.text_Gray}
          onPress={() => find(searchText)}
        />
      </SearchInput>
      {conversations.length === 0 ? (
        <LoadingView status={loadingStatus.NO_DATA.normal} />
      ) : (
        <FlatList
          ref={rows}
          data={conversations}
          keyExtractor={({ MessengerID }) => String(MessengerID)}
          renderItem={({ item }) => <MessageItem conversation={item} isUnsent={unsentIDs.has(item.MessengerID)} />}
          style={inPlace}
          refreshControl={<RefreshControl refreshing={busy === 'head'} onRefresh={reload} />}
          onEndReached={loadMore}
          onEndReachedThreshold={0.1}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.list}
          ListHeaderComponent={<HelpButton pageName={GUIDE.GUIDE_TYPES.Messages} />}
          ListFooterComponent={busy === 'foot' ? <Spinner size={24} color={colors.colorPrimary} /> : undefined}
        />
      )}
      <ClassListModal
        setRef={sheet}
        classList={entries}
        isCurrent={({ ClassID }) => ClassID === classID}
        onPress={choose}
      />
    </View>
  )
}

/** A browser would follow a conversation on view to the top, where its next message takes it. */
const inPlace = { flex: 1, overflowAnchor: 'none' } as const

const styles = StyleSheet.create({
  tab: { flex: 1 },
  filter: { marginHorizontal: space.m, marginTop: space.m },
  search: { marginHorizontal: space.m, marginVertical: space.m },
  list: { gap: space.s, paddingHorizontal: space.m, paddingBottom: space.xl },
})
