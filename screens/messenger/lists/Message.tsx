import { useCallback, useEffect, useMemo, useState } from 'react'
import { TabView } from 'react-native-tab-view'

import { Header, LoadingView, loadingStatus, Page, TabBar, TabScene } from '../../../components'
import { SCREEN } from '../../../config/sizes'
import { useClose } from '../../../navigation/navigation'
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
import { processFlags } from '../../../utils/processFlags'
import { SnackBars, snackBarTypes } from '../../../utils/snackBars'
import { useConnected } from '../../../utils/useConnected'
import { MessageUsersTab } from './MessageUsersTab'
import { UnsentConversations } from './UnsentConversations'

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
  const [index, setIndex] = useState(routes.length - 1)
  const [refresh, setRefresh] = useState(0)
  const [suffix, setSuffix] = useState('')
  const onGoBack = useCallback(() => setRefresh((times) => times + 1), [])

  useEffect(() => void (processFlags.MessengerIDForDontShowUnreadMessage = undefined), [])
  useEffect(() => {
    if (!isOnline) SnackBars.show(snackBarTypes.noInternet)
  }, [isOnline])

  const given = useMemo(() => ({ refresh, onGoBack, setSuffix }), [refresh, onGoBack])
  return (
    <Page>
      <Header type="Header" hideShadow isTranslate={false} onPressBackIcon={close}>
        {t(message_title) + suffix}
      </Header>
      {isOnline ? (
        <TabView
          lazy
          navigationState={{ index, routes }}
          onIndexChange={setIndex}
          initialLayout={{ width: SCREEN.WIDTH }}
          renderTabBar={(props) => <TabBar props={props} onPress={setIndex} SameWidth={false} />}
          renderScene={({ route }) => (
            <TabScene isShown={route === routes[index]}>
              <MessageUsersTab {...given} userType={route.userType} />
            </TabScene>
          )}
        />
      ) : (
        <UnsentConversations onGoBack={onGoBack}>
          <LoadingView status={loadingStatus.NO_DATA.normal} message={global_NoInternet} />
        </UnsentConversations>
      )}
    </Page>
  )
}
