import { StyleSheet } from 'react-native'

import { Card, Header, Page } from '../../components'
import { space } from '../../components/styles'
import { screensKey } from '../../config/routes'
import { useClose, useParams } from '../../navigation/navigation'
import { CustomizeWebView } from './CustomizeWebView'

/** A news text on the whole screen. */
export function NewsContentPage() {
  const { Title, Content } = useParams(screensKey.NewsContentPage)
  const close = useClose()
  return (
    <Page>
      <Header type="Header" isTranslate={false} onPressBackIcon={close}>
        {Title ?? ''}
      </Header>
      <Card style={styles.card}>
        <CustomizeWebView htmlContent={Content} />
      </Card>
    </Page>
  )
}

const styles = StyleSheet.create({ card: { flex: 1, width: '95%', alignSelf: 'center', marginVertical: space.m } })
