import { useCallback, useRef, useState } from 'react'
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
import { screensKey } from '../../../config/routes'
import { GUIDE } from '../../../database/tables/guide'
import { navigate, useClose } from '../../../navigation/navigation'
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
import {
  USER_TYPE_CHANNEL,
  USER_TYPE_PERSONEL,
  USER_TYPE_TEACHER,
  type MessagePreviewModel,
} from '../../../utils/chatRecords'
import { SnackBars, snackBarTypes } from '../../../utils/snackBars'
import { FailedView } from '../../common/FailedView'
import { MessageItem } from './MessageItem'
import { UnsentConversations, useUnsentFirst } from './UnsentConversations'
import { useConversations } from './useConversations'

interface TabProps {
  userType: number
  /** Another number asks for fresh lists. */
  refresh: number
  onGoBack: () => void
  /** What the header says behind its title. */
  setSuffix: (suffix: string) => void
}

interface Entry {
  ClassID: number
  Name?: string | null
}

const everyClass: Entry = { ClassID: 0 }

/** The teacher's classes, behind the entry that takes the filter away. */
function filterEntries(): readonly Entry[] {
  const [, ...classes] = store.getState().userData.currentClassList ?? []
  if (classes.length === 0) return []
  const noFilter = { ...everyClass, Name: t(message_withoutClassFilter) }
  return [noFilter, ...classes.flatMap(({ ClassID, Name }) => (ClassID ? [{ ClassID, Name }] : []))]
}

/** Nobody from these belongs to a class. */
const withoutClass: readonly number[] = [USER_TYPE_CHANNEL, USER_TYPE_PERSONEL, USER_TYPE_TEACHER]

/** The conversations of one kind, with a search and, where it makes sense, a choice of the class. */
export function MessageUsersTab({ userType, refresh, onGoBack, setSuffix }: TabProps) {
  const close = useClose()
  const [entries] = useState(filterEntries)
  const [chosen, setChosen] = useState(everyClass)
  const sheet = useRef<SheetHandle>(null)
  const rows = useRef<FlatList>(null)
  const { view, busy, list, searchText, setSearchText, reload, loadMore } = useConversations(
    userType,
    chosen.ClassID,
    refresh,
  )

  const { conversations, unsentIDs } = useUnsentFirst(list, { userType, classID: chosen.ClassID, searchText })

  const openChat = useCallback(
    (message: MessagePreviewModel) => navigate(screensKey.MessageDetail, { message, onGoBack }),
    [onGoBack],
  )
  const openFilter = () => {
    if (entries.length > 0) sheet.current?.open()
    else SnackBars.show(snackBarTypes.error, class_notExistClass)
  }
  /** Another choice of conversations is read from its beginning. */
  const toTop = () => rows.current?.scrollToOffset({ offset: 0, animated: false })
  const search = () => {
    toTop()
    reload()
  }
  const choose = (entry: Entry) => {
    toTop()
    setChosen(entry)
    const school = store.getState().userData.currentSchool?.Name ?? ''
    setSuffix(entry.ClassID ? ` (${school} - ${entry.Name ?? ''}) ` : '')
    sheet.current?.close()
  }

  if (view === 'loading') return <LoadingView status={loadingStatus.LOADING.fullScreen} onPress={close} />
  if (view === 'failed' && unsentIDs.size === 0) return <FailedView onRetry={reload} />
  if (view === 'failed') {
    return (
      <UnsentConversations onGoBack={onGoBack}>
        <FailedView isCard message={global_errorDescription} onRetry={reload} />
      </UnsentConversations>
    )
  }
  return (
    <View style={styles.tab}>
      {!withoutClass.includes(userType) && (
        <DropDownWithLabelRow
          label={message_classFilter}
          isTranslateValue={false}
          hint={chosen.ClassID ? (chosen.Name ?? '') : t(message_noClassFilter)}
          onPress={openFilter}
          style={styles.filter}
        />
      )}
      <SearchInput
        placeholder={message_searchPlaceHolder}
        value={searchText}
        onChangeText={setSearchText}
        onSubmitEditing={search}
        styleComponent={styles.search}
      >
        <IconButton
          icon={iconsName.search}
          name={t(global_search)}
          size={20}
          fill={colors.text_Gray}
          onPress={search}
        />
      </SearchInput>
      {conversations.length === 0 ? (
        <LoadingView status={loadingStatus.NO_DATA.normal} />
      ) : (
        <FlatList
          ref={rows}
          data={conversations}
          keyExtractor={({ MessengerID }) => String(MessengerID)}
          renderItem={({ item }) => (
            <MessageItem conversation={item} isUnsent={unsentIDs.has(item.MessengerID)} onPress={openChat} />
          )}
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
        isCurrent={({ ClassID }) => ClassID === chosen.ClassID}
        onPress={choose}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  tab: { flex: 1 },
  filter: { marginHorizontal: space.m, marginTop: space.m },
  search: { marginHorizontal: space.m, marginVertical: space.m },
  list: { gap: space.s, paddingHorizontal: space.m, paddingBottom: space.xl },
})
