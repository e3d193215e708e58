/*
 * Shows one student's remarks of the current semester below a head with their totals. One useRows
 * call reads the list, the sums and the date for the title, and each record becomes a
 * DisciplinaryItem. The head stands outside the list, so the totals stay in view while the records
 * scroll.
 */
import { useCallback } from 'react'
import { FlatList, StyleSheet } from 'react-native'

import { Header, LoadingView, loadingStatus, Page } from '../../../components'
import { space } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { screensKey } from '../../../config/routes'
import { useClose, useParams } from '../../../navigation/navigation'
import { useAppState } from '../../../state/store'
import { Disciplinary } from '../../../stores/disciplinary'
import { useRows } from '../../../stores/useRows'
import { disciplinary_noData, disciplinary_title } from '../../../texts/keys'
import { RecordsTitle } from '../RecordsTitle'
import { StudentHead } from '../../common/students/StudentHead'
import { needsOf, useNothing } from '../../common/useNeeds'
import { DisciplinaryItem } from './DisciplinaryItem'
import { DisciplinaryTotals } from './DisciplinaryTotals'
import { mayRemark } from './remarks'

/** Everything that a student was praised or punished for in this semester. */
export function StudentDisciplinary() {
  const { student } = useParams(screensKey.StudentDisciplinary)
  // Without a chosen semester the queries below run with 0, so they get a number in every case.
  const semesterID = useAppState((state) => state.userData.currentSemesterID) ?? 0
  // All three are read in one callback, so the totals and the list come from the same reading of
  // the table. The fields of sums are spread into DisciplinaryTotals and must keep the names it
  // expects.
  const { records, sums, since } = useRows(
    ['Disciplinary'],
    useCallback(
      () => ({
        records: Disciplinary.GetStudentDisciplinary(student.StudentID, semesterID),
        sums: Disciplinary.GetAllDisciplinaryByStudent(student.StudentID, semesterID),
        since: Disciplinary.GetFirstUpdateDate(semesterID),
      }),
      [student.StudentID, semesterID],
    ),
  )
  const nothing = useNothing(needsOf(semesterID, ['Disciplinary']), disciplinary_noData)
  // Asked once per render and handed to all rows, so they agree on whether a record may be
  // changed.
  const isAccess = mayRemark()
  const close = useClose()
  return (
    <Page>
      <Header type="Header" hideShadow onPressBackIcon={close} />
      <StudentHead student={student} style={styles.head}>
        <DisciplinaryTotals {...sums} />
      </StudentHead>
      <FlatList
        data={records}
        keyExtractor={({ ClientDisciplinaryID }) => String(ClientDisciplinaryID)}
        renderItem={({ item }) => <DisciplinaryItem disciplinary={item} student={student} isAccess={isAccess} />}
        ListHeaderComponent={<RecordsTitle title={disciplinary_title} table="Disciplinary" since={since} />}
        ListEmptyComponent={<LoadingView status={loadingStatus.NO_DATA.card} message={nothing} />}
        contentContainerStyle={styles.list}
      />
    </Page>
  )
}

/**
 * With flexGrow the content fills the height even when there are few records or none.
 */
const styles = StyleSheet.create({
  head: { paddingBottom: space.m, backgroundColor: colors.colorWhite },
  list: { flexGrow: 1, gap: space.s, padding: space.m, paddingBottom: space.xxl },
})
