import type { ReactNode } from 'react'
import { KeyboardAvoidingView, StyleSheet, type StyleProp, type ViewStyle } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'

import { isiOS } from '../config/platform'
import { useKeyboardHeight } from '../utils/useKeyboardShown'
import { globalStyles } from './styles'

interface PageProps {
  /** True for a screen without a `Header`, which keeps clear of the status bar itself. */
  withoutHeader?: boolean
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** The outermost area of a screen: clear of the device's edges and of the keyboard. */
export function Page({ withoutHeader, style, children }: PageProps) {
  // When a keyboard closes, Android names an edge that is too high by the status bar: nobody may listen to it by then.
  const isAvoiding = useKeyboardHeight() !== undefined || isiOS
  return (
    <SafeAreaView
      edges={withoutHeader ? ['top', 'left', 'right', 'bottom'] : ['left', 'right', 'bottom']}
      style={[globalStyles.safeArea, style]}
    >
      <KeyboardAvoidingView behavior="padding" enabled={isAvoiding} style={styles.inner}>
        {children}
      </KeyboardAvoidingView>
    </SafeAreaView>
  )
}

const styles = StyleSheet.create({ inner: { flex: 1 } })
