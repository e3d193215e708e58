import { StyleSheet } from 'react-native'
import { WebView } from 'react-native-webview'

import type { WebFrameProps } from './webFrameProps'

/** A page of another origin inside the application. */
export const WebFrame = ({ address, html, title, onLoad, onError, onMessage }: WebFrameProps) => (
  <WebView
    accessibilityLabel={title}
    source={html === undefined ? { uri: address ?? '' } : { html }}
    originWhitelist={html === undefined ? ['http://*', 'https://*'] : ['about:blank']}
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
