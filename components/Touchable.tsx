import type { Ref } from 'react'
import {
  Pressable,
  type GestureResponderEvent,
  type PressableProps,
  type StyleProp,
  type View,
  type ViewStyle,
} from 'react-native'

import { pressByKey } from '../platform/pressByKey'
import { SnackBars } from '../utils/snackBars'
import { usePress } from '../utils/taps'

export interface TouchableProps extends Omit<PressableProps, 'style' | 'aria-label'> {
  /** What a screen reader says, in finished words. Not needed where the content has a text. */
  name?: string
  /** How much of the area stays visible under the finger; 1 shows no press. */
  activeOpacity?: number
  style?: StyleProp<ViewStyle>
  ref?: Ref<View>
}

/** Whatever can be pressed. Without a handler it lets presses through to what stands around it. */
export function Touchable({ name, activeOpacity = 0.6, style, disabled, onPress, ...rest }: TouchableProps) {
  const idle = disabled || !(onPress || rest.onLongPress)
  const { role = 'button' } = rest
  const press = (event: GestureResponderEvent) => {
    if (role === 'button') SnackBars.beginAttempt()
    onPress?.(event)
  }
  return (
    <Pressable
      {...pressByKey}
      {...rest}
      role={role}
      aria-label={name}
      disabled={idle}
      onPress={usePress(press)}
      style={({ pressed }) => [style, pressed && { opacity: activeOpacity }]}
    />
  )
}
