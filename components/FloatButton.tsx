import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native'

import { colors } from '../config/colors'
import { Icon, iconsName, type IconName } from './Icon'
import { useKeptClear } from './keptClear'
import { shadow, space } from './styles'
import { Touchable } from './Touchable'

interface FloatButtonProps {
  onPress: () => void
  /** What it does, in finished words. */
  name: string
  color?: string
  size?: number
  iconName?: IconName
  fill?: string
  iconSize?: number
  style?: StyleProp<ViewStyle>
}

/** The one action of a screen, over its lower left corner: the thumb's place in a page that reads from the right. */
export function FloatButton(props: FloatButtonProps) {
  const { onPress, name, color = colors.colorPrimary, size = 56, iconSize = 26 } = props
  return (
    <Touchable
      ref={useKeptClear()}
      name={name}
      onPress={onPress}
      onLongPress={onPress}
      activeOpacity={0.8}
      style={[
        styles.button,
        { width: size, height: size, borderRadius: size / 2, backgroundColor: color },
        props.style,
      ]}
    >
      <Icon
        name={props.iconName ?? iconsName.note}
        width={iconSize}
        height={iconSize}
        fill={props.fill ?? colors.colorWhite}
      />
    </Touchable>
  )
}

const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    left: space.l,
    bottom: space.xl,
    alignItems: 'center',
    justifyContent: 'center',
    ...shadow.high,
  },
})
