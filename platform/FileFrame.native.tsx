import { File } from 'expo-file-system'
import { ScrollView, StyleSheet, Text } from 'react-native'
import { WebView } from 'react-native-webview'

import { useNewFrame } from './frameProcess'
import type { FileFrameProps } from './storedFile'

/** A document may consist of parts, which an iPhone's web view names in its own way. */
const isOfDocument = (address: string) => /^(file|about|x-apple-ql-id\d*):/.test(address)

/** Nothing for a text in an encoding that an iPhone doesn't recognise, such as the old Persian one. */
function textAt(address: string) {
  try {
    return new File(address).textSync()
  } catch {
    return undefined
  }
}

/** The web view takes the letters of a bare text for Latin ones. */
function BareText({ address, fallback }: Pick<FileFrameProps, 'address' | 'fallback'>) {
  const text = textAt(address)
  if (text === undefined) return fallback
  return (
    <ScrollView contentContainerStyle={styles.text}>
      <Text selectable>{text}</Text>
    </ScrollView>
  )
}

/** A document of the device, as far as the system's web view can show it. It runs no script. */
export function FileFrame({ address, type = '', title, onLink, fallback }: FileFrameProps) {
  const { key, renew } = useNewFrame()
  if (/^text\/(plain|csv)$/.test(type)) return <BareText address={address} fallback={fallback} />
  return (
    <WebView
      key={key}
      accessibilityLabel={title}
      source={{ uri: address }}
      // The list lets every address through to the question below: what it keeps back would open outside, unasked.
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={({ url }) => {
        if (!isOfDocument(url)) onLink(url)
        return isOfDocument(url)
      }}
      onContentProcessDidTerminate={renew}
      onRenderProcessGone={renew}
      allowFileAccess
      allowingReadAccessToURL={address}
      javaScriptEnabled={false}
      style={styles.frame}
    />
  )
}

const styles = StyleSheet.create({ frame: { flex: 1 }, text: { padding: 16 } })
