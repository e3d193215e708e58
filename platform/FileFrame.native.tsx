import { File } from 'expo-file-system'
import { ScrollView, StyleSheet, Text } from 'react-native'
import { WebView } from 'react-native-webview'

import type { FileFrameProps } from './storedFile'

/** A document may consist of parts, which an iPhone's web view names in its own way. */
const isOfDocument = (address: string) => /^(file|about|x-apple-ql-id\d*):/.test(address)

/** A document of the device, as far as the system's web view can show it. It runs no script. */
export const FileFrame = ({ address, type = '', title, onLink }: FileFrameProps) =>
  /^text\/(plain|csv)$/.test(type) ? (
    // The web view takes the letters of a bare text for Latin ones.
    <ScrollView contentContainerStyle={styles.text}>
      <Text selectable>{new File(address).textSync()}</Text>
    </ScrollView>
  ) : (
    <WebView
      accessibilityLabel={title}
      source={{ uri: address }}
      // The list lets every address through to the question below: what it keeps back would open outside, unasked.
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={({ url }) => {
        if (!isOfDocument(url)) onLink(url)
        return isOfDocument(url)
      }}
      allowFileAccess
      allowingReadAccessToURL={address}
      javaScriptEnabled={false}
      style={styles.frame}
    />
  )

const styles = StyleSheet.create({ frame: { flex: 1 }, text: { padding: 16 } })
