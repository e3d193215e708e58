import { FlashList } from '@shopify/flash-list'
import { useMemo, useState } from 'react'
import { StyleSheet } from 'react-native'

import { useAppState } from '../../../app/state/store'
import { LoadingView, loadingStatus } from '../../../components'
import { space } from '../../../components/styles'
import { ShowBell } from '../../../database/tables/schoolAppearance'
import { student_noData } from '../../../texts/keys'
import type { SessionTabProps } from '../session'
import { AttendanceTabHead } from './AttendanceTabHead'
import { StudentAttendanceItem } from './StudentAttendanceItem'
import { useClassMarks } from './useClassMarks'

/** The class of the hour: who is missing, who came late. */
export function AttendanceTab(props: SessionTabProps) {
  const { currentClass, currentBell, currentDate, currentSemesterID = 0 } = useAppState((state) => state.userData)
  const [searchText, setSearchText] = useState('')

  const date = currentDate?.date
  const bell = ShowBell(props.attendanceType) ? currentBell : undefined
  const period = useMemo(() => (date ? { date, bell } : undefined), [date, bell])
  const students = useClassMarks(currentClass?.ClassID, period, currentSemesterID, searchText)

  return (
    <FlashList
      data={students}
      keyExtractor={({ student }) => String(student.StudentID)}
      renderItem={({ item }) => (period ? <StudentAttendanceItem {...item} period={period} /> : null)}
      ListHeaderComponent={<AttendanceTabHead {...props} searchText={searchText} onSearch={setSearchText} />}
      ListEmptyComponent={<LoadingView status={loadingStatus.NO_DATA.card} message={student_noData} />}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={styles.list}
    />
  )
}

const styles = StyleSheet.create({
  /** The last student can be scrolled clear of the floating button. */
  list: { paddingHorizontal: space.m, paddingTop: space.s, paddingBottom: 96 },
})
