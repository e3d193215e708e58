import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { useAppState } from '../../app/state/store'
import { Button } from '../../components'
import { Guide } from '../../components/guides'
import { shadow, space } from '../../components/styles'
import { colors } from '../../config/colors'
import { SCREEN } from '../../config/sizes'
import { spoken_endOfAttendance } from '../../texts/keys'
import { processFlags } from '../../utils/processFlags'
import { useEndOfAttendance } from './useEndOfAttendance'

/** Points at the button until the teacher closes it. */
function Hint() {
  const [isShown, setIsShown] = useState(processFlags.showAttendanceGuid)
  const close = () => {
    processFlags.showAttendanceGuid = false
    setIsShown(false)
  }
  return (
    isShown && (
      <View pointerEvents="box-none" style={styles.hint}>
        <Guide type="endOfAttendance" onPressClose={close} />
      </View>
    )
  )
}

/** At the foot of a lesson's attendance: tells the school that everyone has been called. */
export function EndOfAttendance() {
  const { currentClass, currentBell } = useAppState((state) => state.userData)
  const { isSending, confirm } = useEndOfAttendance()
  return (
    <View style={styles.foot}>
      <Hint key={`${currentClass?.ClassID}/${currentBell?.SchoolBellID}/${isSending}`} />
      <Button
        type="submitOrSave"
        isLoading={isSending}
        style={styles.button}
        onPress={() => {
          processFlags.showAttendanceGuid = false
          void confirm()
        }}
      >
        {spoken_endOfAttendance}
      </Button>
    </View>
  )
}

const styles = StyleSheet.create({
  foot: { paddingHorizontal: space.l, paddingVertical: space.s, backgroundColor: colors.colorWhite, ...shadow.high },
  button: { backgroundColor: colors.colorGreen_v4 },
  hint: { position: 'absolute', left: 0, right: 0, bottom: '100%', height: SCREEN.HEIGHT * 0.4 },
})
