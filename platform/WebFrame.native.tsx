import { StyleSheet } from 'react-native'
import { WebView } from 'react-native-webview'

import type { WebFrameProps } from './webFrameProps'

/** What frames within the page begin with. */
const isEmptyPage = (address: string) => address.startsWith('about:')

/** A page of another origin inside the application. */
export const WebFrame = ({ address, html, title, mayLoad, onLoad, onError, onMessage }: WebFrameProps) => (
  <WebView
    accessibilityLabel={title}
    source={html === undefined ? { uri: address ?? '' } : { html }}
    // The list lets every address through to the question below: what it keeps back would open outside, unasked.
    originWhitelist={['*']}
    onShouldStartLoadWithRequest={({ url }) => isEmptyPage(url) || mayLoad(url)}
    javaScriptEnabled={html === undefined}
    setSupportMultipleWindows={false}
    onLoadEnd={onLoad}
    onError={onError}
    onHttpError={onError}
    onMessage={(event) => onMessage?.(event.nativeEvent.data, event.nativeEvent.url)}
    style={styles.frame}
  />
)

const styles = StyleSheet.create({ frame: { flex: 1, backgroundColor: 'transparent' } })
