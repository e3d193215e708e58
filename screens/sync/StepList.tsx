import { useRef, type ReactNode } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'

import { LoadingView, loadingStatus } from '../../components'
import { space } from '../../components/styles'
import { colors } from '../../config/colors'
import { state, type DataType } from '../../server/sync/progress'
import { global_pleaseWaite } from '../../texts/keys'

interface StepListProps {
  rows: readonly DataType[]
  isRunning: boolean
  hasEnded: boolean
  renderRow: (row: DataType) => ReactNode
}

/** The steps of a run. The newest stays in view; when the run has ended, the first that failed does. */
export function StepList({ rows, isRunning, hasEnded, renderRow }: StepListProps) {
  const list = useRef<ScrollView>(null)
  const places = useRef(new Map<number, number>())
  const height = useRef(0)

  function follow() {
    const failed = hasEnded && rows.find((row) => row.State === state.failed)
    if (failed) list.current?.scrollTo({ y: places.current.get(failed.DataTypeID) })
    else if (isRunning || hasEnded) list.current?.scrollToEnd()
  }

  // Another run is still under way.
  if (isRunning && rows.length === 0) {
    return (
      <LoadingView status={loadingStatus.LOADING.normal} isSmall message={global_pleaseWaite} style={styles.waiting} />
    )
  }
  return (
    <ScrollView
      ref={list}
      onContentSizeChange={(_, now) => {
        if (now > height.current) follow() // A row that is discarded leaves the others where they are.
        height.current = now
      }}
      // Buttons appear below when the run has ended.
      onLayout={follow}
      contentContainerStyle={styles.content}
    >
      {rows.map((row) => (
        <View
          key={row.DataTypeID}
          onLayout={({ nativeEvent }) => places.current.set(row.DataTypeID, nativeEvent.layout.y)}
        >
          {renderRow(row)}
        </View>
      ))}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: space.l, paddingBottom: space.m },
  waiting: { backgroundColor: colors.colorWhite },
})
