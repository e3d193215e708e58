/*
 * Lays a save and a cancel button side by side and leaves both actions to the owner, who also
 * words the saving.
 */
import { StyleSheet, View } from 'react-native'

import { Button } from '../../components'
import { space } from '../../components/styles'
import type { TextKey } from '../../texts/fa'
import { global_cancel } from '../../texts/keys'

interface SaveRowProps {
  saveText: TextKey
  onPressSave: () => void
  onPressCancel: () => void
}

/** Stands below what is being written: to keep it, or to give it up. */
export const SaveRow = ({ saveText, onPressSave, onPressCancel }: SaveRowProps) => (
  <View style={styles.row}>
    <Button type="submitOrSave" onPress={onPressSave} style={styles.save}>
      {saveText}
    </Button>
    <Button type="transparent_boldText" onPress={onPressCancel} style={styles.cancel}>
      {global_cancel}
    </Button>
  </View>
)

/**
 * Save takes two parts of the width and cancel one: of 300 left after the gap, 200 and 100.
 * `row-reverse` starts the row from the opposite side, with save first.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row-reverse', gap: space.s },
  save: { flex: 2 },
  cancel: { flex: 1 },
})
