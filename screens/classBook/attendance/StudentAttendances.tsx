import { useCallback } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'

import { Header, LoadingView, loadingStatus, Page } from '../../../components'
import { corner, space } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { screensKey } from '../../../config/routes'
import { useClose, useParams } from '../../../navigation/navigation'
import { useAppState } from '../../../state/store'
import { Attendance } from '../../../stores/attendance'
import { useRows } from '../../../stores/useRows'
import {
  attendance_bell_absent,
  attendance_daily_absences,
  attendance_delay,
  attendance_noData,
  attendance_title,
} from '../../../texts/keys'
import { Figure } from '../Figure'
import { needsOf, useNothing } from '../../common/useNeeds'
import { RecordsTitle } from '../RecordsTitle'
import { StudentHead } from '../../common/students/StudentHead'
import { AttendanceItem } from './AttendanceItem'

/** All that is recorded about one student's attendance in this semester. */
export function StudentAttendances() {
  const { studentID, student } = useParams(screensKey.StudentAttendances)
  const semesterID = useAppState((state) => state.userData.currentSemesterID) ?? 0
  const nothing = useNothing(needsOf(semesterID, ['Attendance']), attendance_noData)
  const { rows, since } = useRows(
    ['Attendance'],
    useCallback(
      () => ({
        rows: Attendance.GetStudentAttendance(studentID, semesterID),
        since: Attendance.GetFirstUpdateDate(semesterID),
      }),
      [studentID, semesterID],
    ),
  )
  const close = useClose()

  return (
    <Page>
      <Header type="Header" hideShadow onPressBackIcon={close} />
      <View style={styles.head}>
        <StudentHead student={{ ...student, StudentID: studentID }} />
        <View style={styles.totals}>
          <Figure
            label={attendance_delay}
            value={rows.AttendanceDelayCount}
            color={colors.text_red}
            style={styles.total}
          />
          <Figure
            label={attendance_bell_absent}
            value={rows.AttendanceBellAbsentCount}
            color={colors.text_red}
            style={styles.total}
          />
          <Figure
            label={attendance_daily_absences}
            value={rows.AttendanceDailyAbsentCount}
            color={colors.text_red}
            style={styles.total}
          />
        </View>
      </View>
      <FlatList
        data={rows.AttendanceList}
        keyExtractor={(row) => String(row.ClientAttendanceID)}
        renderItem={({ item }) => <AttendanceItem attendance={item} studentID={studentID} />}
        ListHeaderComponent={<RecordsTitle title={attendance_title} table="Attendance" since={since} />}
        ListEmptyComponent={<LoadingView status={loadingStatus.NO_DATA.normal} message={nothing} />}
        contentContainerStyle={styles.list}
      />
    </Page>
  )
}

const styles = StyleSheet.create({
  head: { paddingHorizontal: space.m, paddingBottom: space.m, backgroundColor: colors.colorWhite },
  totals: {
    flexDirection: 'row-reverse',
    paddingVertical: space.s,
    borderRadius: corner.m,
    backgroundColor: colors.colorBackgroundMedium,
  },
  total: { flex: 1, paddingHorizontal: space.xs },
  list: { padding: space.m, gap: space.s, paddingBottom: space.xxl },
})
