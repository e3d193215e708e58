import { StyleSheet } from 'react-native'
import { WebView } from 'react-native-webview'

import type { FileFrameProps } from './storedFile'

/** A document of the device, as far as the system's web view can show it. It runs no script. */
export const FileFrame = ({ address, title }: FileFrameProps) => (
  <WebView
    accessibilityLabel={title}
    source={{ uri: address }}
    originWhitelist={['file://*']}
    allowFileAccess
    allowingReadAccessToURL={address}
    javaScriptEnabled={false}
    style={styles.frame}
  />
)

const styles = StyleSheet.create({ frame: { flex: 1 } })
