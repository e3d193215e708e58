import { useState } from 'react'
import { TabView } from 'react-native-tab-view'

import { Header, Page, TabBar, TabScene } from '../../components'
import { SCREEN } from '../../config/sizes'
import { Type_Sync } from '../../config/constants'
import { screensKey } from '../../config/routes'
import { useParams } from '../../navigation/navigation'
import { global_files, global_information, global_sync } from '../../texts/keys'
import { useLeave } from '../common/useLeave'
import { SyncAttachment } from './SyncAttachment'
import { SyncData } from './SyncData'

const information = { key: 'first', title: global_information }
const files = { key: 'second', title: global_files }

/** Sends what the device alone knows, and fetches what others have changed. The strip reads from the right. */
export function Sync() {
  const { onGoBack, type = Type_Sync.all } = useParams(screensKey.Sync)
  const routes = type === Type_Sync.all ? [files, information] : [information]
  const [index, setIndex] = useState(routes.indexOf(information))

  const onPressBack = useLeave(onGoBack)

  return (
    <Page>
      <Header type="Header" hideShadow onPressBackIcon={onPressBack}>
        {global_sync}
      </Header>
      <TabView
        navigationState={{ index, routes }}
        onIndexChange={setIndex}
        initialLayout={{ width: SCREEN.WIDTH }}
        renderTabBar={(props) => <TabBar props={props} onPress={setIndex} />}
        renderScene={({ route }) => (
          <TabScene isShown={route === routes[index]}>
            {route === files ? <SyncAttachment /> : <SyncData type={type} onPressBack={onPressBack} />}
          </TabScene>
        )}
      />
    </Page>
  )
}
