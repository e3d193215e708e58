import { useEffect, useState } from 'react'
import { ActivityIndicator, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { colors } from '../config/colors'

interface SpinnerProps {
  size?: 'large' | 'small' | number
  color?: string
  style?: StyleProp<ViewStyle>
}

/** Turns in the middle of whatever room it is given. */
export const Spinner = ({ size = 'large', color = colors.colorPrimary, style }: SpinnerProps) => (
  <View style={[styles.room, style]}>
    <ActivityIndicator size={size} color={color} />
  </View>
)

const patience = 300

/** For what is usually there at once: it shows only when the wait gets noticeable, and never just flashes. */
export function LateSpinner(props: SpinnerProps) {
  const [isLate, setLate] = useState(false)
  useEffect(() => {
    const timer = setTimeout(() => setLate(true), patience)
    return () => clearTimeout(timer)
  }, [])
  return isLate && <Spinner {...props} />
}

const styles = StyleSheet.create({ room: { flex: 1, alignItems: 'center', justifyContent: 'center' } })
