import { StyleSheet, View } from 'react-native'

import { TextComponent } from '../../components'
import { space } from '../../components/styles'
import { colors } from '../../config/colors'
import type { TextKey } from '../../texts/fa'
import { t } from '../../texts/translator'

interface ProgressHeadProps {
  /** From 0 to 1. */
  progress: number
  /** What is under way, for whoever hears it. */
  title: TextKey
  /** Stands before the figure. */
  label?: string
}

/** How much is done, as a figure and as a bar that fills towards the left. */
export function ProgressHead({ progress, title, label = '' }: ProgressHeadProps) {
  const percent = Math.round(progress * 100)
  return (
    <View style={styles.head}>
      <TextComponent type="title" color={colors.text_Blue} isTranslate={false} style={styles.figure}>
        {`${label}${percent}%`}
      </TextComponent>
      <View
        role="progressbar"
        aria-label={t(title)}
        aria-valuenow={percent}
        aria-valuemin={0}
        aria-valuemax={100}
        style={styles.track}
      >
        <View style={[styles.filled, { width: `${percent}%` }]} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  head: { gap: space.xs, paddingHorizontal: space.l, paddingVertical: space.m },
  figure: { textAlign: 'right' },
  track: {
    height: 8,
    borderRadius: 4,
    overflow: 'hidden',
    alignItems: 'flex-end',
    backgroundColor: colors.colorGray_v6,
  },
  filled: { height: 8, borderRadius: 4, backgroundColor: colors.button_Blue },
})
