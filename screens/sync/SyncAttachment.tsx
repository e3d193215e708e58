import { useCallback, useEffect } from 'react'
import { StyleSheet, View } from 'react-native'

import { CardCustomize, LoadingView, loadingStatus } from '../../components'
import { space } from '../../components/styles'
import { convertAttachmentToDataType, uploadFiles } from '../../server/sync/files'
import { RefreshAttachmentListener, SyncAttachmentListener } from '../../server/sync/progress'
import { useAppState } from '../../state/store'
import { Attachment } from '../../stores/attachment'
import { useRows } from '../../stores/useRows'
import { attachment_noData, send_files } from '../../texts/keys'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'
import { useConnected } from '../../utils/useConnected'
import { RunButton } from '../common/RunButton'
import { FileProgress } from './FileProgress'
import { ProgressHead } from './ProgressHead'
import { StepList } from './StepList'
import { SyncAttachmentItem } from './SyncAttachmentItem'
import { useProgress } from './useProgress'

/** The files that wait, each with a row of its own: they can be looked at, taken back and sent. */
export function SyncAttachment() {
  const { userID, token } = useAppState((state) => state.userData)
  const isConnected = useConnected()
  const waiting = useRows(
    ['Attachment'],
    useCallback(() => Attachment.GetNotSynced().map(convertAttachmentToDataType), []),
  )
  const { rows: sent, progress, isRunning, hasEnded } = useProgress(SyncAttachmentListener)
  useEffect(() => RefreshAttachmentListener.listen(SyncAttachmentListener.forget), [])

  function send() {
    if (!isConnected) return SnackBars.show(snackBarTypes.noInternet)
    void uploadFiles(userID, token)
  }

  /** Of a finished run, files that were taken back since are left out. */
  const rows =
    isRunning || hasEnded ? sent.filter(({ DataTypeID }) => Attachment.GetByClientAttachmentID(DataTypeID)) : waiting
  const removeData = isRunning ? undefined : Attachment.DeletePhysicalByClientAttachmentID
  return (
    <View style={styles.tab}>
      <CardCustomize style={styles.card}>
        <FileProgress />
        {isRunning || rows.length > 0 ? (
          <>
            <ProgressHead title={send_files} progress={progress} />
            <StepList
              rows={rows}
              isRunning={isRunning}
              hasEnded={hasEnded}
              renderRow={(row) => <SyncAttachmentItem data={row} removeData={removeData} />}
            />
          </>
        ) : (
          <LoadingView status={loadingStatus.NO_DATA.normal} message={attachment_noData} />
        )}
      </CardCustomize>
      {!isRunning && rows.length > 0 && <RunButton onPress={send}>{send_files}</RunButton>}
    </View>
  )
}

const styles = StyleSheet.create({
  tab: { flex: 1, padding: space.l, gap: space.m },
  card: { flex: 1, overflow: 'hidden', paddingTop: space.s },
})
