import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { Icon, TextComponent, Touchable, type IconName } from '../../components'
import { corner, shadow, space, touch } from '../../components/styles'
import { colors } from '../../config/colors'
import type { TextKey } from '../../texts/fa'
import { t } from '../../texts/translator'

interface SlideButtonProps {
  onPress: () => void
  /** The pill's colour while the switch is on. */
  color?: string
  iconName: IconName
  text: TextKey
  /** The switch is off; it can be pressed all the same. */
  isDisable: boolean
  /** The icon stands at the left, for a pill that rests behind the right edge. */
  isRight?: boolean
  containerStyle?: StyleProp<ViewStyle>
}

/** An on/off switch for the way in which a list takes its entries. It reports presses; its owner holds the state. */
export const SlideButton = (props: SlideButtonProps) => {
  const { onPress, color = colors.colorGreen_v4, iconName, text, isDisable, isRight, containerStyle } = props
  const shade = isDisable ? colors.text_GrayDark : color
  return (
    <Touchable
      role="switch"
      aria-checked={!isDisable}
      name={t(text)}
      onPress={onPress}
      style={[styles.pill, isRight && styles.right, { borderColor: shade }, containerStyle]}
    >
      <View style={[styles.box, { borderColor: shade }, !isDisable && { backgroundColor: shade }]} />
      <TextComponent type="description" color={shade} numberOfLines={1}>
        {text}
      </TextComponent>
      <Icon name={iconName} width={18} height={18} fill={shade} />
    </Touchable>
  )
}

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
  right: { flexDirection: 'row-reverse', justifyContent: 'flex-end' },
  box: { width: 14, height: 14, borderWidth: 2, borderRadius: 4 },
})
