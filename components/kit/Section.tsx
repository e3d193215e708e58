/*
 * Frames a group of samples under a heading: the title is drawn untranslated above a content box,
 * and both levels space their children by the same small gap. `row` makes the children wrap side
 * by side, and `style` is applied last, so a caller can override either layout.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { colors } from '../../config/colors'
import { space } from '../styles'
import { TextComponent } from '../Text'

interface SectionProps {
  title: string
  row?: boolean
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/** Some controls that belong together, under their name in code. */
export const Section = ({ title, row, style, children }: SectionProps) => (
  <View style={styles.section}>
    <TextComponent isTranslate={false} color={colors.text_GrayDark} style={styles.title}>
      {title}
    </TextComponent>
    <View style={[styles.content, row && styles.row, style]}>{children}</View>
  </View>
)

const styles = StyleSheet.create({
  section: { gap: space.s, marginBottom: space.xl },
  title: { textAlign: 'left' },
  content: { gap: space.s },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
})
