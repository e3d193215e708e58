import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { CardCustomize } from '../../components'
import { space } from '../../components/styles'
import { Type_Sync, type SyncType } from '../../config/constants'
import { onConnectivity } from '../../platform/connectivity'
import * as kinds from '../../server/sync/progress'
import { pendingKinds, sentTables, synchronise, tablesSentBy } from '../../server/sync/upload'
import { typedExams } from '../../state/examGrades'
import { useAppState } from '../../state/store'
import { Attachment } from '../../stores/attachment'
import { refusedRecords } from '../../stores/refused'
import { useRows } from '../../stores/useRows'
import {
  attachment_attachmentsWillSend,
  examPreview_gradesWait,
  global_back,
  global_sync,
  global_sync_again,
} from '../../texts/keys'
import { t } from '../../texts/translator'
import { Alerts } from '../../utils/alerts'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'
import { useConnected } from '../../utils/useConnected'
import { refreshRecords } from '../common/refreshRecords'
import { RunButton } from '../common/RunButton'
import { FileProgress } from './FileProgress'
import { LeftSchools } from './LeftSchools'
import { ProgressHead } from './ProgressHead'
import { RefusedRow } from './RefusedRow'
import { StepList } from './StepList'
import { SyncDataItem } from './SyncDataItem'
import { useProgress } from './useProgress'

const { state } = kinds

/** What the opener of the screen cares about; everything for the full synchronisation. */
const shownKinds: Partial<Record<SyncType, readonly kinds.DataKind[]>> = {
  [Type_Sync.workbook]: [kinds.DataType_Post_Exam, kinds.DataType_Post_Grade],
  [Type_Sync.attendance]: [kinds.DataType_Post_Attendance],
}

const receivedKinds = [
  kinds.DataType_GetCategory,
  kinds.DataType_GetExam,
  kinds.DataType_GetGrade,
  kinds.DataType_GetAttendance,
  kinds.DataType_GetAttachment,
  kinds.DataType_GetAssignment,
  kinds.DataType_GetDisciplinary,
  kinds.DataType_GetNote,
]

/** What a run would do. */
function preparedRows(type: SyncType): kinds.DataType[] {
  const shown = shownKinds[type]
  const sent = pendingKinds().filter((kind) => !shown || shown.includes(kind))
  return [
    ...sent.map((kind) => ({ ...kind, State: state.send, Progress: 0 })),
    ...(shown ? [] : receivedKinds).map((kind) => ({ ...kind, State: state.receive, Progress: 0 })),
  ]
}

/** What the service hasn't taken of a kind. */
function Refused({ kind, onDiscard }: { kind: number; onDiscard: () => void }) {
  const tables = tablesSentBy(kind)
  const records = useRows(tables, () => refusedRecords(tables))
  return records.map((record) => <RefusedRow key={record.id} record={record} onDiscard={onDiscard} />)
}

export function SyncData({ type, onPressBack }: { type: SyncType; onPressBack: () => void }) {
  const { userID, token } = useAppState((state) => state.userData)
  const isConnected = useConnected()
  const prepared = useRows(
    sentTables,
    useCallback(() => preparedRows(type), [type]),
  )
  const { rows, progress, isRunning, hasEnded } = useProgress(kinds.SyncDataListener)
  const [isSync, setIsSync] = useState(false)
  if (hasEnded && !isSync) setIsSync(true)
  useEffect(() => kinds.RefreshDataListener.listen(kinds.SyncDataListener.forget), [])

  // What was discarded comes again as the service has it.
  const hasDiscarded = useRef(false)
  const discarded = () => void (hasDiscarded.current = true)
  useEffect(() => () => void (hasDiscarded.current && refreshRecords()), [])

  const isAll = type === Type_Sync.all
  function onPressButton() {
    if (isSync && !isAll) return onPressBack()
    if (!isConnected) return SnackBars.show(snackBarTypes.noInternet)
    send()
  }
  function send() {
    void synchronise(userID, token, type)
    if (isRunning) return // That run begins anew.
    if (type !== Type_Sync.workbook && Attachment.GetNotSynced().length > 0) {
      SnackBars.show(snackBarTypes.warning, attachment_attachmentsWillSend)
    }
    const exams = isAll && typedExams()
    if (exams) Alerts.show(`${exams}\n${t(examPreview_gradesWait)}`, { translate: false })
  }

  // Whoever comes here has pressed "send" already. Without a connection the button waits for another press.
  const arrive = useEffectEvent((isOnline: boolean) => (isOnline ? send() : SnackBars.show(snackBarTypes.noInternet)))
  // The run under way also sends what a lost connection has left behind.
  const comeBack = useEffectEvent(() => isRunning && send())
  useEffect(() => {
    let wasOnline: boolean | undefined
    return onConnectivity(({ isConnected: isOnline }) => {
      if (wasOnline === undefined) arrive(isOnline)
      else if (isOnline && !wasOnline) comeBack()
      wasOnline = isOnline
    })
  }, [])

  // The opener goes on once all that it waits for is sent, whatever else is still under way.
  const isDone = !isAll && prepared.length === 0
  const goOn = useEffectEvent(onPressBack)
  useEffect(() => {
    if (isDone) goOn()
  }, [isDone])

  return (
    <View style={styles.tab}>
      <CardCustomize style={styles.card}>
        <FileProgress />
        {isAll && <ProgressHead title={global_sync} progress={progress} />}
        <StepList
          rows={isRunning || hasEnded ? rows : prepared}
          isRunning={isRunning}
          hasEnded={hasEnded}
          renderRow={(row) => (
            <>
              <SyncDataItem {...row} />
              {hasEnded && <Refused kind={row.DataTypeID} onDiscard={discarded} />}
            </>
          )}
        />
      </CardCustomize>
      {!isRunning && <LeftSchools />}
      {!isRunning && (
        <RunButton onPress={onPressButton}>{!isSync ? global_sync : isAll ? global_sync_again : global_back}</RunButton>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  tab: { flex: 1, padding: space.l, gap: space.m },
  card: { flex: 1, overflow: 'hidden', paddingTop: space.s },
})
