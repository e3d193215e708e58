import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native'

import { colors } from '../config/colors'
import { Icon, type IconName } from './Icon'
import { corner, touch } from './styles'
import { Touchable, type TouchableProps } from './Touchable'

interface IconButtonProps extends Omit<TouchableProps, 'children'> {
  icon: IconName
  /** What it does, in finished words: there is no caption. */
  name: string
  size?: number
  /** Null leaves the icon in its own colours. */
  fill?: string | null
  style?: StyleProp<ViewStyle>
}

/** An icon alone that is pressed, with room enough for a finger. */
export const IconButton = ({ icon, size = 24, fill = colors.text_BlackLight, style, ...rest }: IconButtonProps) => (
  <Touchable {...rest} style={[styles.area, style]}>
    <Icon name={icon} width={size} height={size} fill={fill ?? undefined} />
  </Touchable>
)

const styles = StyleSheet.create({
  area: {
    width: touch.least,
    height: touch.least,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: corner.round,
  },
})
