import { useReducer } from 'react'
import { StyleSheet, View } from 'react-native'

import { useAppState } from '../../app/state/store'
import { Guide } from '../../components/guides'
import { space } from '../../components/styles'
import { CARD } from '../../config/sizes'
import { spoken_endOfAttendance } from '../../texts/keys'
import { t } from '../../texts/translator'
import { processFlags } from '../../utils/processFlags'
import { FootButton } from './FootButton'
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
      <FootButton
        isLoading={isSending}
        onPress={() => {
          closeHint()
          void confirm()
        }}
      >
        {t(spoken_endOfAttendance)}
      </FootButton>
    </>
  )
}

const styles = StyleSheet.create({
  /** Has room of its own: no student stands behind it. */
  hint: { height: CARD.height.helpMinHeight + space.xl },
})
