import { useEffect, useRef, type ReactNode } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'

import { space } from '../../components/styles'
import { state, type DataType } from '../../server/sync/progress'

interface StepListProps {
  rows: readonly DataType[]
  isRunning: boolean
  renderRow: (row: DataType) => ReactNode
}

/** The steps of a run. The newest stays in view; when the run has ended, the first that failed does. */
export function StepList({ rows, isRunning, renderRow }: StepListProps) {
  const list = useRef<ScrollView>(null)
  const places = useRef(new Map<number, number>())
  const failed = isRunning ? undefined : rows.find((row) => row.State === state.failed)?.DataTypeID

  useEffect(() => {
    if (failed !== undefined) list.current?.scrollTo({ y: places.current.get(failed) })
  }, [failed])

  return (
    <ScrollView
      ref={list}
      onContentSizeChange={() => isRunning && list.current?.scrollToEnd()}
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

const styles = StyleSheet.create({ content: { paddingHorizontal: space.l, paddingBottom: space.m } })
