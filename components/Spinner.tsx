import { useEffect, useState } from 'react'
import { ActivityIndicator, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { colors } from '../config/colors'
import { global_waiting } from '../texts/keys'
import { t } from '../texts/translator'

interface SpinnerProps {
  size?: 'large' | 'small' | number
  color?: string
  style?: StyleProp<ViewStyle>
  /** What is waited for, in finished words. */
  name?: string
}

/** Turns in the middle of whatever room it is given. */
export const Spinner = ({ size = 'large', color = colors.colorPrimary, style, name }: SpinnerProps) => (
  <View style={[styles.room, style]}>
    <ActivityIndicator aria-label={name ?? t(global_waiting)} size={size} color={color} />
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
