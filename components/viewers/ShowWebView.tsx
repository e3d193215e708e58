/*
 * Shows the page from the route's url in a web frame, or a waiting message that closes the screen
 * on a tap when the url is no page. A spinner lies over the frame until the page has loaded, has
 * failed or the longest wait is over, whichever comes first.
 */
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { screensKey } from '../../config/routes'
import { SCREEN } from '../../config/sizes'
import { useClose, useParams } from '../../navigation/navigation'
import { WebFrame } from '../../platform/WebFrame'
import { webView_please_wait } from '../../texts/keys'
import { wordsOf } from '../../texts/translator'
import { isPage, staysInFrame } from '../../utils/links'
import { secureAddress } from '../../utils/secureAddress'
import { Header } from '../Header'
import { LoadingView, loadingStatus } from '../LoadingView'
import { Page } from '../Page'
import { Spinner } from '../Spinner'

/** The spinner never covers a slow page longer than this. */
const longestWait = 1000

/** A page of the web inside the application. It is told nothing about the teacher. */
export function ShowWebView() {
  const params = useParams(screensKey.ShowWebView)
  const close = useClose()
  const [isWaiting, setWaiting] = useState(true)
  // Runs once for each opening. The cleanup stops the timer when the screen is left earlier.
  useEffect(() => {
    const timer = setTimeout(() => setWaiting(false), longestWait)
    return () => clearTimeout(timer)
  }, [])

  const address = secureAddress(params.url ?? '')
  // Asked of the secured address and not of the raw url, since this is the one that the frame
  // loads.
  const hasPage = isPage(address)
  const title = wordsOf(params.title, params.isTranslateTitle)
  // Serves failures too, else the spinner would stay above a failed page until the timer ends.
  const endWaiting = () => setWaiting(false)
  return (
    <Page>
      <Header type="Header" isTranslate={false} onPressBackIcon={close}>
        {title ?? ''}
      </Header>
      {hasPage ? (
        <WebFrame
          address={address}
          title={title ?? ''}
          mayLoad={staysInFrame}
          onLoad={endWaiting}
          onError={endWaiting}
        />
      ) : (
        <LoadingView status={loadingStatus.LOADING.normal} message={webView_please_wait} onPress={close} />
      )}
      {isWaiting && hasPage && (
        <View style={styles.spinner}>
          <Spinner />
        </View>
      )}
    </Page>
  )
}

/**
 * The spinner takes no touches, so the page below it can already be used.
 */
const styles = StyleSheet.create({
  spinner: { position: 'absolute', top: SCREEN.HEIGHT / 2, alignSelf: 'center', pointerEvents: 'none' },
})
