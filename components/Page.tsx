import type { ReactNode } from 'react'
import { KeyboardAvoidingView, StyleSheet, type StyleProp, type ViewStyle } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'

import { isBrowser } from '../config/platform'
import { globalStyles } from './styles'

interface PageProps {
  /** True for a screen without a `Header`, which keeps clear of the status bar itself. */
  withoutHeader?: boolean
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** The outermost area of a screen: clear of the device's edges and of the keyboard. */
export const Page = ({ withoutHeader, style, children }: PageProps) => (
  <SafeAreaView
    edges={withoutHeader ? ['top', 'left', 'right', 'bottom'] : ['left', 'right', 'bottom']}
    style={[globalStyles.safeArea, style]}
  >
    <KeyboardAvoidingView behavior="padding" enabled={!isBrowser} style={styles.inner}>
      {children}
    </KeyboardAvoidingView>
  </SafeAreaView>
)

const styles = StyleSheet.create({ inner: { flex: 1 } })
