import { useImperativeHandle, useMemo, useRef, useState } from 'react'
import { Linking, Platform, StyleSheet, View } from 'react-native'
import { WebView } from 'react-native-webview'

import { useNewFrame } from './frameProcess'
import { emptySite, followScript, nativeAppScript, recordingScript, turnOf } from './pageScripts'
import type { WebFrameProps } from './webFrameProps'

/** What frames within the page begin with. */
const isEmptyPage = (address: string) => address.startsWith('about:')

/** A page of another origin inside the application. It has no access to the device's files. */
export function WebFrame(props: WebFrameProps) {
  const {
    setRef,
    address = '',
    html,
    title,
    headers,
    teacher,
    isNativeApp,
    mayLoad,
    onLoad,
    onError,
    onMessage,
    onNavigate,
  } = props
  const view = useRef<WebView>(null)
  const { key, renew } = useNewFrame()
  // The same object as long as nothing has changed: another one loads the page anew.
  const source = useMemo(() => (html === undefined ? { uri: address, headers } : { html }), [address, html, headers])
  const [owner] = useState(() => (teacher === undefined ? undefined : turnOf(teacher)))
  useImperativeHandle(setRef, () => ({
    goBack: () => view.current?.goBack(),
    reload: () => view.current?.reload(),
    giveRecording: (recording) => view.current?.injectJavaScript(recordingScript(recording)),
  }))
  return (
    <WebView
      key={key}
      ref={view}
      accessibilityLabel={title}
      source={source}
      // The list lets every address through to the question below: what it keeps back would open outside, unasked.
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={({ url }) => isEmptyPage(url) || mayLoad(url)}
      javaScriptEnabled={html === undefined}
      setSupportMultipleWindows={false}
      // On Android this drops all cookies at once and keeps the new ones; on iOS it would keep nothing.
      incognito={Platform.OS === 'android' && owner?.isNew}
      injectedJavaScriptBeforeContentLoaded={[owner && emptySite(owner.turn), isNativeApp && nativeAppScript, 'true;']
        .filter(Boolean)
        .join('\n')}
      injectedJavaScript={onMessage && followScript}
      onLoad={onLoad}
      onError={onError}
      renderError={() => <View style={styles.failed} />}
      // An iPhone can load the page on view again, but not a finished document.
      onContentProcessDidTerminate={html === undefined ? () => view.current?.reload() : renew}
      onRenderProcessGone={renew}
      // Android saves such a file by itself; an iPhone does nothing with it.
      onFileDownload={({ nativeEvent }) => void Linking.openURL(nativeEvent.downloadUrl).catch(() => undefined)}
      onMessage={(event) => onMessage?.(event.nativeEvent.data, event.nativeEvent.url)}
      onNavigationStateChange={({ url, canGoBack }) => onNavigate?.(url, canGoBack)}
      style={styles.frame}
    />
  )
}

const styles = StyleSheet.create({
  frame: { flex: 1, backgroundColor: 'transparent' },
  /** Lies over the system's own words about the failure, which name the address. */
  failed: { ...StyleSheet.absoluteFill, backgroundColor: 'white' },
})
