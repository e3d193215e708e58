import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { TextComponent } from '../../components'
import { colors } from '../../config/colors'
import type { TextKey } from '../../texts/fa'
import { t } from '../../texts/translator'

interface FigureProps {
  label: TextKey
  value: number | string
  color: string
  /** Smaller, for a row among others. */
  isSmall?: boolean
  style?: StyleProp<ViewStyle>
}

/** A number that a student has collected, above what it counts; heard in one go, "absent: 3". */
export const Figure = ({ label, value, color, isSmall, style }: FigureProps) => (
  <View accessible role="group" aria-label={`${t(label)}: ${value}`} style={[styles.figure, style]}>
    <TextComponent type="date" color={colors.text_Black} numberOfLines={2}>
      {label}
    </TextComponent>
    <TextComponent type={isSmall ? 'switchText' : 'title'} color={color} isTranslate={false}>
      {value}
    </TextComponent>
  </View>
)

const styles = StyleSheet.create({
  figure: { flexDirection: 'column-reverse', alignItems: 'center', justifyContent: 'center', minWidth: 24 },
})
