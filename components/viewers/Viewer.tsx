import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { useClose } from '../../navigation/navigation'
import { Header } from '../Header'
import { Page } from '../Page'

/** One file on a page of its own, under a header that leads back. */
export function Viewer({ isDark, children }: { isDark?: boolean; children: ReactNode }) {
  const close = useClose()
  return (
    <Page>
      <Header type="Header" onPressBackIcon={close} />
      <View style={[styles.content, isDark && styles.dark]}>{children}</View>
    </Page>
  )
}

const styles = StyleSheet.create({ content: { flex: 1 }, dark: { backgroundColor: 'black' } })
