import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list'
import { useEffect, useRef, useState, type ReactElement } from 'react'
import { StyleSheet, View } from 'react-native'

import { useAppState } from '../../app/state/store'
import { Button, LoadingView, loadingStatus } from '../../components'
import { shadow, space, touch } from '../../components/styles'
import { colors } from '../../config/colors'
import { bell_list, class_label, student_noData } from '../../texts/keys'
import { t } from '../../texts/translator'

interface LessonBarProps {
  openClassList: () => void
  /** Only where the entries are for a bell. */
  openBellList?: () => void
}

interface StudentListProps<Item>
  extends LessonBarProps,
    Omit<FlashListProps<Item>, 'ListHeaderComponent' | 'ListEmptyComponent' | 'onScroll'> {
  /** Ends with the rows in which the class and the bell are chosen. */
  head: ReactElement
}

/** A tab's students. The class and the bell stay in view, and can be changed, once their rows have scrolled away. */
export function StudentList<Item>({ head, openClassList, openBellList, ...list }: StudentListProps<Item>) {
  const scroller = useRef<FlashListRef<Item>>(null)
  const headHeight = useRef(0)
  const [isPastHead, setIsPastHead] = useState(false)

  // Another class begins with its first student.
  const classID = useAppState((state) => state.userData.currentClass?.ClassID)
  useEffect(() => scroller.current?.scrollToOffset({ offset: 0, animated: false }), [classID])

  return (
    <View style={styles.tab}>
      <FlashList
        ref={scroller}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.list}
        {...list}
        ListHeaderComponent={
          <View onLayout={({ nativeEvent }) => (headHeight.current = nativeEvent.layout.height)}>{head}</View>
        }
        ListEmptyComponent={<LoadingView status={loadingStatus.NO_DATA.card} message={student_noData} />}
        onScroll={({ nativeEvent }) => setIsPastHead(nativeEvent.contentOffset.y > headHeight.current - touch.least)}
      />
      {isPastHead && <LessonBar openClassList={openClassList} openBellList={openBellList} />}
    </View>
  )
}

function LessonBar({ openClassList, openBellList }: LessonBarProps) {
  const { currentClass, currentBell } = useAppState((state) => state.userData)
  return (
    <View style={styles.bar}>
      {openBellList && currentBell?.Name && (
        <Button
          type="spinnerButton"
          isTranslate={false}
          name={`${t(bell_list)}: ${currentBell.Name}`}
          onPress={openBellList}
          style={styles.choice}
        >
          {currentBell.Name}
        </Button>
      )}
      <Button
        type="spinnerButton"
        isTranslate={false}
        name={`${t(class_label)}: ${currentClass?.Name ?? ''}`}
        onPress={openClassList}
        style={styles.choice}
      >
        {currentClass?.Name ?? ''}
      </Button>
    </View>
  )
}

const styles = StyleSheet.create({
  tab: { flex: 1, overflow: 'hidden' },
  /** The last student can be scrolled clear of what floats above the list. */
  list: { paddingHorizontal: space.m, paddingTop: space.s, paddingBottom: 96 },
  bar: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    flexDirection: 'row',
    gap: space.s,
    paddingHorizontal: space.m,
    paddingVertical: space.xs,
    backgroundColor: colors.colorWhite,
    ...shadow.low,
  },
  choice: { flex: 1 },
})
