import { StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'

import { colors } from '../config/colors'
import type { TextKey } from '../texts/fa'
import { Button } from './Button'
import { Icon, iconsName, type IconName } from './Icon'
import { corner, globalStyles, shadow, tint } from './styles'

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
  const ownColor = isSelected ? colors.colorWhite : colors.button_Blue
  const background = isGray
    ? isSelected && !isIconNotif
      ? colors.button_green
      : colors.card_gray
    : isSelected
      ? colors.button_Blue
      : colors.colorWhite
  return (
    <View style={[styles.card, isGray ? styles.gray : styles.white, props.style, { backgroundColor: background }]}>
      <Button
        type="transparent_icon_Text"
        icon={props.icon}
        iconSize={22}
        fill={isGray ? (props.iconColor ?? colors.text_Black) : isSelected ? ownColor : (props.iconColor ?? ownColor)}
        isLoading={props.isLoading}
        name={props.name}
        onPress={onPress && (() => onPress())}
        helpProps={isChecked === undefined ? undefined : { role: 'checkbox', 'aria-checked': isChecked }}
        textStyle={[styles.text, { color: isGray ? colors.text_Black : ownColor }, props.textStyle]}
        style={[styles.button, props.isReverse && globalStyles.reverse]}
      >
        {props.children}
      </Button>
      {isIconNotif && (
        <View pointerEvents="none" style={styles.badge}>
          <Icon name={iconsName.notifAttendance} width={12} height={12} fill={colors.colorRed} />
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  card: { borderRadius: corner.m, minHeight: 56 },
  white: { width: 56, height: 64, ...shadow.low },
  gray: { width: 48, height: 56, backgroundColor: tint(colors.text_Black, 0.06) },
  button: { width: '100%', height: '100%' },
  text: { fontSize: 12, lineHeight: 15 },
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
