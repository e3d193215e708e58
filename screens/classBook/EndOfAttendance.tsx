import { useReducer } from 'react'
import { StyleSheet, View } from 'react-native'

import { useAppState } from '../../app/state/store'
import { Button } from '../../components'
import { Guide } from '../../components/guides'
import { shadow, space } from '../../components/styles'
import { colors } from '../../config/colors'
import { CARD } from '../../config/sizes'
import { spoken_endOfAttendance } from '../../texts/keys'
import { processFlags } from '../../utils/processFlags'
import { useEndOfAttendance } from './useEndOfAttendance'

/** At the foot of a lesson's attendance: tells the school that everyone has been called. */
export function EndOfAttendance() {
  useAppState((state) => state.userData) // The choice of a class or bell brings the hint back.
  const [, redraw] = useReducer((count: number) => count + 1, 0)
  const { isSending, confirm } = useEndOfAttendance()
  const closeHint = () => {
    processFlags.showAttendanceGuid = false
    redraw()
  }
  return (
    <>
      {processFlags.showAttendanceGuid && (
        <View style={styles.hint}>
          <Guide type="endOfAttendance" onPressClose={closeHint} />
        </View>
      )}
      <View style={styles.foot}>
        <Button
          type="submitOrSave"
          isLoading={isSending}
          style={styles.button}
          onPress={() => {
            closeHint()
            void confirm()
          }}
        >
          {spoken_endOfAttendance}
        </Button>
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  foot: { paddingHorizontal: space.l, paddingVertical: space.s, backgroundColor: colors.colorWhite, ...shadow.high },
  button: { backgroundColor: colors.colorGreen_v4 },
  /** Has room of its own: no student stands behind it. */
  hint: { height: CARD.height.helpMinHeight + space.xl },
})
