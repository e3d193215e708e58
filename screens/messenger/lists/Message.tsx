/*
 * Shows one tab per kind of conversation and holds what the tabs share: the selected index, a
 * class filter for each tab and a counter that asks for fresh lists. Focus, a return to the app
 * and an arriving chat push raise the counter, which reaches the selected tab alone. The latter
 * two call expectNews before they raise it. Without a connection the tabs give way to the
 * conversations with unsent messages.
 */
import { useCallback, useEffect, useReducer, useState } from 'react'
import { Keyboard } from 'react-native'
import { TabView } from 'react-native-tab-view'

import { Header, LoadingView, loadingStatus, Page, TabBar, TabScene } from '../../../components'
import { SCREEN } from '../../../config/sizes'
import { useClose, useFocusEffect } from '../../../navigation/navigation'
import { push } from '../../../platform/push'
import { chatMessageOf } from '../../../push/chatMessage'
import { useAppState } from '../../../state/store'
import {
  global_NoInternet,
  message_channel,
  message_new,
  message_parent,
  message_personel,
  message_student,
  message_teachers,
  message_title,
} from '../../../texts/keys'
import { t } from '../../../texts/translator'
import {
  USER_TYPE_ALL,
  USER_TYPE_CHANNEL,
  USER_TYPE_PARENT,
  USER_TYPE_PERSONEL,
  USER_TYPE_STUDENT,
  USER_TYPE_TEACHER,
} from '../../../utils/chatRecords'
import { SnackBars, snackBarTypes } from '../../../utils/snackBars'
import { useConnected } from '../../../utils/useConnected'
import { useReturn } from '../../../utils/useReturn'
import { everyClass, MessageUsersTab, type ClassFilter } from './MessageUsersTab'
import { UnsentConversations } from './UnsentConversations'
import { expectNews } from './useConversations'

/** The strip reads from the right: all conversations come first. */
const routes = [
  { key: 'sixth', title: message_student, userType: USER_TYPE_STUDENT },
  { key: 'fifth', title: message_parent, userType: USER_TYPE_PARENT },
  { key: 'forth', title: message_teachers, userType: USER_TYPE_TEACHER },
  { key: 'third', title: message_personel, userType: USER_TYPE_PERSONEL },
  { key: 'second', title: message_channel, userType: USER_TYPE_CHANNEL },
  { key: 'first', title: message_new, userType: USER_TYPE_ALL },
]

/** Everyone with whom the teacher talks, by kind. The messenger works online only. */
export function Message() {
  const close = useClose()
  const isOnline = useConnected(true)
  // Starts at the last of the six routes, index 5, which is the tab of all conversations.
  const [index, setIndex] = useState(routes.length - 1)
  const school = useAppState((state) => state.userData.currentSchool?.Name ?? '')
  // Kept by route key, so a filter chosen in one tab leaves the others alone and is still there
  // when the teacher comes back to it. A tab without an entry falls back to everyClass.
  const [filters, setFilters] = useState<Readonly<Record<string, ClassFilter>>>({})
  const { ClassID, Name } = filters[routes[index]?.key ?? ''] ?? everyClass

  // Only the change of the number matters, not its value: going from 3 to 4 is what asks the tab
  // to read again.
  const [refresh, readAgain] = useReducer((times: number) => times + 1, 0)
  useReturn(() => {
    expectNews()
    readAgain()
  })
  // The empty dependency list keeps the callback the same between renders. A new one each time
  // would run the effect again, which raises the counter and so causes the next render, without
  // end.
  useFocusEffect(
    useCallback(() => {
      readAgain()
      const stop = push.onMessage((arrived) => {
        if (!chatMessageOf(arrived)) return
        expectNews()
        readAgain()
      })
      // Runs when the screen loses focus as well as when it goes away. From then on no push is
      // heard here, so news is expected in advance for the next reading.
      return () => {
        stop()
        expectNews()
      }
    }, []),
  )

  // For a press on the tab bar. A swipe reaches setIndex directly, and there keyboardDismissMode
  // puts the keyboard away.
  const turn = (to: number) => {
    Keyboard.dismiss()
    setIndex(to)
  }

  useEffect(expectNews, [])
  useEffect(() => {
    if (!isOnline) SnackBars.show(snackBarTypes.noInternet)
  }, [isOnline])

  // ClassID 0 is falsy, so the title names school and class only while the selected tab has a
  // filter. Tabs out of view get undefined for refresh; once selected, they receive the current
  // number.
  return (
    <Page>
      <Header type="Header" hideShadow isTranslate={false} onPressBackIcon={close}>
        {t(message_title) + (ClassID ? ` (${school} - ${Name ?? ''}) ` : '')}
      </Header>
      {isOnline ? (
        <TabView
          lazy
          keyboardDismissMode="on-drag" // Else it takes the cursor from the chat above, too, each time the connection returns.
          navigationState={{ index, routes }}
          onIndexChange={setIndex}
          initialLayout={{ width: SCREEN.WIDTH }}
          renderTabBar={(props) => <TabBar props={props} onPress={turn} SameWidth={false} />}
          renderScene={({ route }) => (
            <TabScene isShown={route === routes[index]}>
              <MessageUsersTab
                userType={route.userType}
                refresh={route === routes[index] ? refresh : undefined}
                filter={filters[route.key] ?? everyClass}
                onFilter={(filter) => setFilters({ ...filters, [route.key]: filter })}
              />
            </TabScene>
          )}
        />
      ) : (
        <UnsentConversations>
          <LoadingView status={loadingStatus.NO_DATA.normal} message={global_NoInternet} />
        </UnsentConversations>
      )}
    </Page>
  )
}
