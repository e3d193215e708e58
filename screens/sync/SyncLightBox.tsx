import { useEffect, useEffectEvent } from 'react'
import { StyleSheet, View } from 'react-native'

import { Button } from '../../components'
import { BaseLightBox } from '../../components/lightBoxes/BaseLightBox'
import { space } from '../../components/styles'
import { screensKey } from '../../config/routes'
import { navigate, useClose, useParams } from '../../navigation/navigation'
import { getBaseData } from '../../server/sync/download'
import { GetProgressListener, state } from '../../server/sync/progress'
import { leaveRun } from '../../server/sync/runs'
import { setIsFirstLogin } from '../../state/actions'
import { useAppDispatch, useAppState } from '../../state/store'
import { getting_data, global_done, global_retry } from '../../texts/keys'
import { GetSomeDayBefore } from '../../utils/dates'
import { useHardwareBack } from '../../utils/useHardwareBack'
import { RunButton } from '../common/RunButton'
import { ProgressHead } from './ProgressHead'
import { StepList } from './StepList'
import { SyncDataItem } from './SyncDataItem'
import { useProgress } from './useProgress'

/** Everything that a teacher works with arrives: after signing in, in a new semester, and when the teacher asks for it. */
export function SyncLightBox() {
  const { onGoBack, isComeFromDrawer, isNewTeacher } = useParams(screensKey.Dialog_sync)
  const dispatch = useAppDispatch()
  const { userID, token } = useAppState((state) => state.userData)
  const close = useClose()
  const { rows, progress, isRunning, hasEnded } = useProgress(GetProgressListener)

  /** What grows daily comes from the last month; a download that is already under way is only shown. */
  const download = () => void getBaseData(userID, token, true, GetSomeDayBefore())
  const open = useEffectEvent(download)
  useEffect(() => open(), [])

  function closePopUp() {
    if (!hasEnded) leaveRun(GetProgressListener)
    dispatch(setIsFirstLogin(false))
    if (!isComeFromDrawer && isNewTeacher) {
      return navigate(screensKey.ClassesManagePages.Classes, { isNewTeacher: true, onGoBack })
    }
    onGoBack?.(true)
    if (isComeFromDrawer) close()
    else navigate(screensKey.Dashboard, { refresh: Math.random(), isFromLogin: true })
  }
  // Nobody begins to work with half of the data. Whoever has had it all before goes on with that, however long this takes.
  useHardwareBack(() => void ((hasEnded || isComeFromDrawer) && closePopUp()))

  return (
    <BaseLightBox
      title={getting_data}
      isShowBackButton={isComeFromDrawer === true}
      onPressBack={closePopUp}
      verticalPercent={0.9}
    >
      <ProgressHead title={getting_data} progress={progress} />
      <StepList rows={rows} isRunning={isRunning} hasEnded={hasEnded} renderRow={(row) => <SyncDataItem {...row} />} />
      {hasEnded && (
        <View style={styles.buttons}>
          <Button type="submitOrSave" onPress={closePopUp} style={styles.button}>
            {global_done}
          </Button>
          {rows.some((row) => row.State === state.failed) && (
            <RunButton onPress={download} style={styles.button}>
              {global_retry}
            </RunButton>
          )}
        </View>
      )}
    </BaseLightBox>
  )
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row-reverse', gap: space.s, padding: space.l },
  button: { flex: 1 },
})
