import { useDrawerStatus } from '@react-navigation/drawer'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { isBrowser } from '../config/platform'

/** While the drawer is open, neither the keyboard nor a screen reader enters what lies beside it. */
export function BesideDrawer({ children }: { children: ReactNode }) {
  const isOpen = useDrawerStatus() === 'open'
  return (
    <View {...(isBrowser && { inert: isOpen })} style={styles.screens}>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({ screens: { flex: 1 } })
