import {
  useDeferredValue,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
  type ReactElement,
  type ReactNode,
} from 'react'
import { FlatList, StyleSheet, View, type FlatListProps } from 'react-native'

import { LoadingView, loadingStatus } from '../../../components'
import { space } from '../../../components/styles'
import { useAppState } from '../../../state/store'
import { records_incomplete, student_noData } from '../../../texts/keys'
import { StudentListHead } from './StudentListHead'
import { rowsBelow, rowsInView } from './StudentRow'
import { useSearch } from './useSearch'

interface StudentListProps<Item> extends Pick<FlatListProps<Item>, 'renderItem' | 'extraData'> {
  data?: readonly Item[]
  /** Nobody can say that there is no student as long as something is missing on this device. */
  isIncomplete?: boolean
  /** What an empty list says, unless a search has found nobody: a text key, or a finished text. */
  nothing?: string
  openClassList: () => void
  /** The bar of tabs gives its room away, for instance while a keyboard covers half of a small phone. */
  setStateMenuIsShow: (isShown: boolean) => void
  /** Of rows that aren't all as high as a `StudentRow`. */
  leastHeight?: number
  searchText: string
  onSearch: (text: string) => void
  /** Stands beside the class. */
  besideClass?: ReactNode
  /** Scrolls away with the students: what only some schools need. */
  head?: ReactElement | false
  /** Follows the last student, and appears when that one does. */
  foot?: ReactElement
  /** Stands below the list. */
  action?: ReactNode
}

const none: readonly never[] = []

/** What the bars of a lesson and the head take of a screen, and what an action below the list does. */
const [barsHeight, actionHeight] = [164, 64]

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
  return {
    list,
    offset,
    rows: isNewClass ? data.map((row, place) => (place < firstRows ? row : (before[place] ?? row))) : data,
  }
}

/**
 * A tab's students, below the one row that says whose they are. Their rows are equally high, so that a list appears
 * without being measured first.
 */
export function StudentList<Item>(props: StudentListProps<Item>) {
  const { data, isIncomplete, searchText, onSearch, besideClass, head, foot, action, openClassList, ...others } = props
  const { setStateMenuIsShow, leastHeight, nothing = student_noData, ...list } = others
  const message = isIncomplete ? records_incomplete : searchText ? student_noData : nothing
  const headHeight = useRef(0)
  const [isAtEnd, setIsAtEnd] = useState(false)
  const firstRows = rowsInView(barsHeight + (action ? actionHeight : 0), leastHeight)
  const shown = useClassRows(data ?? none, firstRows)
  const search = useSearch()
  const { isSearching } = search
  useEffect(() => {
    setStateMenuIsShow(!isSearching)
    return () => setStateMenuIsShow(true)
  }, [isSearching, setStateMenuIsShow])

  return (
    <View style={styles.tab}>
      <StudentListHead search={search} searchText={searchText} onSearch={onSearch} openClassList={openClassList}>
        {besideClass}
      </StudentListHead>
      <FlatList
        {...list}
        ref={shown.list}
        data={shown.rows}
        keyExtractor={(_, place) => String(place)}
        {...rowsBelow(headHeight)}
        {...(leastHeight && { getItemLayout: undefined })}
        initialNumToRender={firstRows}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.list}
        ListHeaderComponent={
          <View onLayout={({ nativeEvent }) => (headHeight.current = nativeEvent.layout.height)}>
            {!isSearching && head}
          </View>
        }
        ListEmptyComponent={<LoadingView status={loadingStatus.NO_DATA.card} message={message} />}
        ListFooterComponent={isAtEnd ? foot : undefined}
        onEndReached={() => setIsAtEnd(true)}
        onEndReachedThreshold={0.1}
        onScroll={({ nativeEvent }) => (shown.offset.current = nativeEvent.contentOffset.y)}
      />
      {!isSearching && action}
    </View>
  )
}

const styles = StyleSheet.create({
  tab: { flex: 1, overflow: 'hidden' },
  /** The last student can be scrolled clear of what floats above the list. */
  list: { paddingHorizontal: space.m, paddingBottom: 96 },
})
