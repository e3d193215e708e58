/*
 * Draws a pill-shaped switch whose colour, filled box and spoken state all follow from
 * `isDisable`. It keeps no state of its own, so a press changes nothing to see until the owner
 * passes a new value.
 */
import { StyleSheet, View } from 'react-native'

import { Icon, TextComponent, Touchable, type IconName } from '../../components'
import { corner, shadow, space, touch } from '../../components/styles'
import { colors } from '../../config/colors'
import type { TextKey } from '../../texts/fa'
import { t } from '../../texts/translator'
import { useIsNarrower } from '../../utils/useIsNarrower'
import { onlyNames } from '../common/students/StudentRow'

interface SlideButtonProps {
  onPress: () => void
  iconName: IconName
  text: TextKey
  /** The switch is off; it can be pressed all the same. */
  isDisable: boolean
}

/** An on/off switch for the way in which a list takes its entries. It reports presses; its owner holds the state. */
export const SlideButton = ({ onPress, iconName, text, isDisable }: SlideButtonProps) => {
  // On a narrow screen the icon gives way to the text; the switch stays understandable, since text
  // and box remain.
  const isNarrow = useIsNarrower(onlyNames)
  // One shade for border, box, text and icon. The box is filled only when the switch is on, so the
  // state doesn't show by colour alone.
  const shade = isDisable ? colors.text_GrayDark : colors.colorGreen_v4
  return (
    <Touchable
      role="switch"
      aria-checked={!isDisable}
      name={t(text)}
      onPress={onPress}
      style={[styles.pill, { borderColor: shade }]}
    >
      <View style={[styles.box, { borderColor: shade }, !isDisable && { backgroundColor: shade }]} />
      <TextComponent type="description" color={shade} numberOfLines={1}>
        {text}
      </TextComponent>
      {!isNarrow && <Icon name={iconName} width={18} height={18} fill={shade} />}
    </Touchable>
  )
}

/**
 * `minHeight` keeps the pill large enough to touch and still lets it grow with larger text.
 */
const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    minHeight: touch.least,
    paddingHorizontal: space.m,
    borderWidth: 1,
    borderRadius: corner.round,
    backgroundColor: colors.colorWhite,
    ...shadow.low,
  },
  box: { width: 14, height: 14, borderWidth: 2, borderRadius: 4 },
})
