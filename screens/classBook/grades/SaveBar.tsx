import { StyleSheet, View } from 'react-native'

import { countTypedGrades } from '../../../app/state/gradeList'
import { useAppState } from '../../../app/state/store'
import { Button } from '../../../components'
import { shadow, space } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { grade_submit } from '../../../texts/keys'
import { t } from '../../../texts/translator'

/** Stands below the list, above a keyboard too: stores what was typed, and says how much that is. */
export function SaveBar({ onPress }: { onPress: () => void }) {
  const count = useAppState(countTypedGrades)
  return (
    <View style={styles.bar}>
      <Button type="submitOrSave" isTranslate={false} onPress={onPress} style={styles.button}>
        {count > 0 ? `${t(grade_submit)} (${count})` : t(grade_submit)}
      </Button>
    </View>
  )
}

const styles = StyleSheet.create({
  bar: { paddingHorizontal: space.l, paddingVertical: space.s, backgroundColor: colors.colorWhite, ...shadow.high },
  button: { backgroundColor: colors.colorGreen_v4 },
})
