import { FlatList, StyleSheet, View } from 'react-native'

import { useAppState } from '../../../app/state/store'
import { Header, LoadingView, loadingStatus, Page, TextComponent, TitleRow, UserInfo } from '../../../components'
import { corner, space } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { screensKey } from '../../../config/routes'
import { SCREEN } from '../../../config/sizes'
import { ATTENDANCE } from '../../../database/tables/attendance'
import { navigate, useClose, useParams } from '../../../navigation/navigation'
import { Attendance } from '../../../stores/attendance'
import { useRows } from '../../../stores/useRows'
import {
  attendance_bell_absent,
  attendance_daily_absent,
  attendance_delay,
  attendance_noData,
  attendance_title,
} from '../../../texts/keys'
import type { TextKey } from '../../../texts/fa'
import { GetShamsDate8 } from '../../../utils/dates'
import { useHardwareBack } from '../../../utils/useHardwareBack'
import { AttendanceItem } from './AttendanceItem'

/** All that is recorded about one student's attendance in this semester. */
export function StudentAttendances() {
  const { studentID, student, onGoBack } = useParams(screensKey.StudentAttendances)
  const { currentClass, currentSemesterID = 0 } = useAppState((state) => state.userData)
  const { rows, firstDate } = useRows(
    ['Attendance'],
    () => ({
      rows: Attendance.GetStudentAttendance(studentID, currentSemesterID),
      firstDate: GetShamsDate8(Attendance.GetFirstUpdateDate(currentSemesterID)),
    }),
    [studentID, currentSemesterID],
  )
  const close = useClose()
  const leave = () => {
    onGoBack()
    close()
  }
  useHardwareBack(leave)

  return (
    <Page>
      <Header type="Header" hideShadow onPressBackIcon={leave} />
      <View style={styles.head}>
        <UserInfo
          type="header"
          firstText={[student.FirstName, student.LastName].filter(Boolean).join(' ')}
          secondText={currentClass?.Name}
          imageUrl={student.ImageUrl}
        />
        <View style={styles.totals}>
          <Total label={attendance_delay} count={rows.AttendanceDelayCount} />
          <Total label={attendance_bell_absent} count={rows.AttendanceBellAbsentCount} />
          <Total label={attendance_daily_absent} count={rows.AttendanceDailyAbsentCount} />
        </View>
      </View>
      <FlatList
        data={rows.AttendanceList}
        keyExtractor={(row) => String(row.ClientAttendanceID)}
        renderItem={({ item }) => <AttendanceItem attendance={item} studentID={studentID} onGoBack={onGoBack} />}
        ListHeaderComponent={
          <TitleRow
            title={attendance_title}
            buttonText={`از تاریخ ${firstDate}`}
            isTranslateButtonText={false}
            onPress={() =>
              navigate(screensKey.SyncWithDateLightBox, { dataNameList: [ATTENDANCE.TABLE_NAME], onGoBack })
            }
          />
        }
        ListEmptyComponent={<LoadingView status={loadingStatus.NO_DATA.normal} message={attendance_noData} />}
        contentContainerStyle={styles.list}
      />
    </Page>
  )
}

const Total = ({ label, count }: { label: TextKey; count: number }) => (
  <View style={styles.total}>
    <TextComponent type="title" color={colors.text_red} isTranslate={false}>
      {count}
    </TextComponent>
    <TextComponent type="date" color={colors.text_BlackLight} numberOfLines={2}>
      {label}
    </TextComponent>
  </View>
)

const styles = StyleSheet.create({
  head: { paddingHorizontal: space.m, paddingBottom: space.m, backgroundColor: colors.colorWhite },
  totals: {
    flexDirection: 'row-reverse',
    paddingVertical: space.s,
    borderRadius: corner.m,
    backgroundColor: colors.colorBackgroundMedium,
  },
  total: { flex: 1, alignItems: 'center', paddingHorizontal: space.xs },
  list: { alignSelf: 'center', width: SCREEN.WIDTH * 0.98, padding: space.s, gap: space.s, paddingBottom: space.xxl },
})
