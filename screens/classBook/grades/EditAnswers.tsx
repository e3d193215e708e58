import { StyleSheet, View } from 'react-native'

import { Button } from '../../../components'
import { space } from '../../../components/styles'
import { global_cancel, grade_submit } from '../../../texts/keys'

/** The two ways out of a correction. */
export const EditAnswers = ({ onPressSubmit, onPressCancel }: { onPressSubmit: () => void; onPressCancel: () => void }) => (
  <View style={styles.answers}>
    <Button type="transparent_boldText" onPress={onPressCancel} style={styles.share}>
      {global_cancel}
    </Button>
    <Button type="gradientColor_lowRadius" onPress={onPressSubmit} style={styles.share}>
      {grade_submit}
    </Button>
  </View>
)

const styles = StyleSheet.create({
  answers: { flexDirection: 'row', gap: space.s, padding: space.l, paddingTop: space.s },
  share: { flex: 1 },
})
