import { memo, useCallback } from 'react'
import { StyleSheet, View } from 'react-native'

import { Icon, iconsName, TextComponent } from '../../../components'
import { colors } from '../../../config/colors'
import { screensKey } from '../../../config/routes'
import { navigate } from '../../../navigation/navigation'
import { useAppState } from '../../../state/store'
import { Attendance, type AttendanceStudent } from '../../../stores/attendance'
import { useRows } from '../../../stores/useRows'
import { attendance_absent, attendance_delay } from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { useIsNarrower } from '../../../utils/useIsNarrower'
import { AttendanceMarks } from '../../common/students/AttendanceMarks'
import { onlyNames, StudentRow } from '../../common/students/StudentRow'
import { pressAbsent, pressDelay, type Period } from './marks'

interface StudentAttendanceItemProps {
  student: AttendanceStudent
  period: Period
}

/** One student of the class: a tap marks them, another one takes it back. Drawn again only when its own values change. */
export const StudentAttendanceItem = memo(function StudentAttendanceItem({
  student,
  period,
}: StudentAttendanceItemProps) {
  const { StudentID, Attendance: mark } = student
  const isNarrow = useIsNarrower(onlyNames)
  return (
    <StudentRow
      student={student}
      onPress={() => navigate(screensKey.StudentAttendances, { studentID: StudentID, student })}
      entry={
        <AttendanceMarks
          student={student}
          onPressDelay={() => pressDelay(StudentID, period)}
          onPressAbsent={() => pressAbsent(StudentID, period)}
        />
      }
    >
      <View style={styles.counts}>
        {mark?.IsTeacherSee === false && (
          <Icon name={iconsName.notifAttendance} width={16} height={16} fill={colors.colorRed} />
        )}
        {!isNarrow && <SemesterCounts studentID={StudentID} />}
      </View>
    </StudentRow>
  )
})

/** How often a student was missing or late. Whoever never was has nothing written beside the name. */
function SemesterCounts({ studentID }: { studentID: number }) {
  const semesterID = useAppState((state) => state.userData.currentSemesterID ?? 0)
  const { AttendanceDailyAbsentCount, AttendanceBellAbsentCount, AttendanceDelayCount } = useRows(
    ['Attendance'],
    useCallback(() => Attendance.GetStudentAttendance(studentID, semesterID), [studentID, semesterID]),
  )
  const counts = [
    [AttendanceDailyAbsentCount + AttendanceBellAbsentCount, attendance_absent],
    [AttendanceDelayCount, attendance_delay],
  ] as const
  return counts.map(([count, label]) =>
    count > 0 ? (
      <TextComponent key={label} type="date" isTranslate={false}>
        {`${count} ${t(label)}`}
      </TextComponent>
    ) : null,
  )
}

const styles = StyleSheet.create({ counts: { alignItems: 'flex-start', gap: 2 } })
