import type { Ref } from 'react'
import type { GestureResponderEvent, PressableProps, StyleProp, TextStyle, View, ViewStyle } from 'react-native'

import type { buttonSwitchStatus, ButtonType } from './buttonLooks'
import type { IconName } from './Icon'
import type { Caption, TextType } from './Text'

/** What every kind of button takes. */
export interface ButtonExtras {
  onPress?: (event: GestureResponderEvent) => void
  /** The button takes no presses; a plain one shows a spinner meanwhile. */
  isLoading?: boolean
  /** Greyed out and out of reach, until the form is complete for example. */
  disabled?: boolean
  icon?: IconName
  iconSize?: number
  fill?: string
  iconStyle?: StyleProp<ViewStyle>
  style?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
  textType?: TextType
  /** Of the caption; a plain button cuts it after the first one. */
  numberOfLines?: number
  activeOpacity?: number
  gradientColors?: readonly string[]
  /** Second line of `transparent_boldText_withBorder`: a text key, or a finished text like the caption. */
  description?: string
  /** Which of its two looks a `switchButton` shows. */
  status?: keyof typeof buttonSwitchStatus
  cardStyle?: StyleProp<ViewStyle>
  colorTag?: string
  isRight?: boolean
  isQualitative?: boolean
  /** Extra entries of the pressable area, such as the reference by which the guided tour finds it. */
  helpProps?: Omit<PressableProps, 'style' | 'children'> & { ref?: Ref<View> }
  /** What a screen reader says, in finished words, where the caption doesn't say it. */
  name?: string
}

export type ButtonProps = Caption & ButtonExtras & { type?: ButtonType }
