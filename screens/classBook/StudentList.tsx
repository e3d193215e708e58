import { useDeferredValue, useLayoutEffect, useRef, useState, type ReactElement } from 'react'
import { FlatList, StyleSheet, View, type FlatListProps } from 'react-native'

import { Button, LoadingView, loadingStatus } from '../../components'
import { shadow, space, touch } from '../../components/styles'
import { colors } from '../../config/colors'
import { SCREEN } from '../../config/sizes'
import { useAppState } from '../../state/store'
import { bell_list, class_label, student_noData } from '../../texts/keys'
import { t } from '../../texts/translator'
import { rowsBelow, studentRowHeight } from './StudentRow'

interface LessonBarProps {
  openClassList: () => void
  /** Only where the entries are for a bell. */
  openBellList?: () => void
}

interface StudentListProps<Item>
  extends LessonBarProps,
    Pick<FlatListProps<Item>, 'renderItem' | 'extraData' | 'onScrollBeginDrag'> {
  data?: readonly Item[]
  /** Ends with the rows in which the class and the bell are chosen. */
  head: ReactElement
  /** Follows the last student, and appears when that one does. */
  foot?: ReactElement
}

const none: readonly never[] = []

/** What the bars of a lesson and the least head take of a screen, and what a bell and its end add to it. */
const [barsHeight, bellHeight] = [200, 100]

/** Another class begins with its first students. Their rows change at once, those out of sight follow afterwards. */
function useClassRows<Item>(data: readonly Item[], firstRows: number) {
  const list = useRef<FlatList<Item>>(null)
  const classID = useAppState((state) => state.userData.currentClass?.ClassID)
  const offset = useRef(0)
  useLayoutEffect(() => {
    if (offset.current > 0) list.current?.scrollToOffset({ offset: 0, animated: false })
  }, [classID])
  const before = useDeferredValue(data)
  const isNewClass = useDeferredValue(classID) !== classID
  return { list, offset, rows: isNewClass ? data.map((row, place) => (place < firstRows ? row : (before[place] ?? row))) : data }
}

/**
 * A tab's students. The class and the bell stay in view, and can be changed, once their rows have scrolled away. All
 * students' rows are equally high, so that a list appears without being measured first.
 */
export function StudentList<Item>({ data, head, foot, openClassList, openBellList, ...list }: StudentListProps<Item>) {
  const headHeight = useRef(0)
  const [isPastHead, setIsPastHead] = useState(false)
  const [isAtEnd, setIsAtEnd] = useState(false)
  const room = SCREEN.HEIGHT - barsHeight - (openBellList ? bellHeight : 0)
  const firstRows = Math.ceil(room / studentRowHeight)
  const shown = useClassRows(data ?? none, firstRows)
  return (
    <View style={styles.tab}>
      <FlatList
        {...list}
        ref={shown.list}
        data={shown.rows}
        keyExtractor={(_, place) => String(place)}
        {...rowsBelow(headHeight)}
        initialNumToRender={firstRows}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.list}
        ListHeaderComponent={
          <View onLayout={({ nativeEvent }) => (headHeight.current = nativeEvent.layout.height)}>{head}</View>
        }
        ListEmptyComponent={<LoadingView status={loadingStatus.NO_DATA.card} message={student_noData} />}
        ListFooterComponent={isAtEnd ? foot : undefined}
        onEndReached={() => setIsAtEnd(true)}
        onEndReachedThreshold={0.1}
        onScroll={({ nativeEvent }) => {
          shown.offset.current = nativeEvent.contentOffset.y
          setIsPastHead(nativeEvent.contentOffset.y > headHeight.current - touch.least)
        }}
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
