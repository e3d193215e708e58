import { StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'

import { colors } from '../config/colors'
import type { TextKey } from '../texts/fa'
import { t } from '../texts/translator'
import { inkOn } from '../utils/contrast'
import { Icon, iconsName, type IconName } from './Icon'
import { corner, globalStyles, onColor, shadow, space } from './styles'
import { TextComponent } from './Text'
import { Touchable } from './Touchable'

export const attendanceButton_type = { grayCard: 'grayCard', whiteCard: 'whiteCard' } as const

interface AttendanceButtonProps {
  type?: keyof typeof attendanceButton_type
  children?: TextKey
  icon?: IconName
  /** Unselected. */
  iconColor?: string
  /** With it, true or false, the button is a switch to a screen reader. */
  isSelected?: boolean
  /** The same where nothing but the icon shows it. */
  isChecked?: boolean
  /** A small red bell at the edge: the parents were told. */
  isIconNotif?: boolean
  isLoading?: boolean
  isReverse?: boolean
  /** What a screen reader says where there is no text, or more than the text: whose absence it is. */
  name?: string
  textStyle?: StyleProp<TextStyle>
  onPress?: () => void
  style?: StyleProp<ViewStyle>
}

/** The square beside a student's row: absent, late, a plus, a note. Selected, it is filled. */
export function AttendanceButton(props: AttendanceButtonProps) {
  const { type, isSelected = false, isIconNotif = false, onPress } = props
  const isChecked = props.isSelected ?? props.isChecked
  const isGray = type === attendanceButton_type.grayCard
  const isFilled = isSelected && !(isGray && isIconNotif)
  const own = isGray ? colors.card_gray : colors.colorWhite
  const fill = isFilled ? (isGray ? colors.button_green : colors.button_Blue) : own
  const color = isFilled ? inkOn(fill) : isGray ? colors.text_Black : colors.button_Blue
  return (
    <Touchable
      role={isChecked === undefined ? 'button' : 'checkbox'}
      aria-checked={isChecked}
      name={props.name ?? (props.children && t(props.children))}
      onPress={onPress && (() => onPress())}
      disabled={props.isLoading}
      style={[styles.card, isGray ? styles.gray : styles.white, props.style, onColor(fill)]}
    >
      {props.icon && (
        <Icon
          name={props.icon}
          width={22}
          height={22}
          fill={isFilled ? color : (props.iconColor ?? color)}
          style={props.isReverse && globalStyles.reverse}
        />
      )}
      {props.children && (
        <TextComponent color={color} style={[styles.text, props.textStyle]}>
          {props.children}
        </TextComponent>
      )}
      {isIconNotif && (
        <View pointerEvents="none" style={styles.badge}>
          <Icon name={iconsName.notifAttendance} width={12} height={12} fill={colors.colorRed} />
        </View>
      )}
    </Touchable>
  )
}

const styles = StyleSheet.create({
  card: { alignItems: 'center', justifyContent: 'center', gap: space.xs, borderRadius: corner.m },
  white: { minWidth: 56, height: 60, paddingHorizontal: 2, ...shadow.low },
  gray: { minWidth: 48, height: 56, paddingHorizontal: 2 },
  text: { lineHeight: 17 },
  badge: {
    position: 'absolute',
    top: -6,
    right: -2,
    width: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    backgroundColor: colors.colorWhite,
    ...shadow.low,
  },
})
