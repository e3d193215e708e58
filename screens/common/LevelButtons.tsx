import { StyleSheet, View } from 'react-native'

import { Button } from '../../components'
import { space } from '../../components/styles'
import { colors } from '../../config/colors'
import { qualitativeBands, type QualitativeGradeType } from '../../stores/qualitativeScale'
import { t } from '../../texts/translator'
import { inkOn } from '../../utils/contrast'

interface LevelButtonsProps {
  selected?: QualitativeGradeType | null
  onPress: (level: QualitativeGradeType) => void
  /** Whose level it is, for a screen reader. */
  studentName?: string
}

/** The four levels of a grade in words, the best one first; the chosen one is filled with its colour. */
export const LevelButtons = ({ selected, onPress, studentName }: LevelButtonsProps) => (
  <View style={styles.levels}>
    {qualitativeBands.map(({ type, name, color }) => (
      <Button
        key={type}
        type="grade_process_without_icon"
        colorTag={color}
        name={[t(name), studentName].filter(Boolean).join(' ')}
        helpProps={{ role: 'radio', 'aria-checked': selected === type }}
        onPress={() => onPress(type)}
        style={styles.level}
        cardStyle={selected === type && { backgroundColor: color }}
        textStyle={[styles.text, { color: selected === type ? inkOn(color) : colors.text_BlackLight }]}
      >
        {name}
      </Button>
    ))}
  </View>
)

const styles = StyleSheet.create({
  levels: { flexDirection: 'row', gap: space.xs },
  level: { height: 60 },
  text: { lineHeight: 18 },
})
