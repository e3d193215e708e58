import { memo } from 'react'
import { StyleSheet, View } from 'react-native'

import { AttendanceButton, Icon, iconsName, TextComponent } from '../../../components'
import { colors } from '../../../config/colors'
import { screensKey } from '../../../config/routes'
import { ATTENDANCE } from '../../../database/tables/attendance'
import { navigate } from '../../../navigation/navigation'
import { attendance_absent, attendance_delay } from '../../../texts/keys'
import type { TextKey } from '../../../texts/fa'
import { t } from '../../../texts/translator'
import { fullName } from '../../../utils/fullName'
import { StudentRow } from '../StudentRow'
import { pressAbsent, pressDelay, type Period } from './marks'
import type { MarkedStudent } from './useClassMarks'

const { ABSENT, DELAY } = ATTENDANCE.ATTENDANCE_TYPE

interface StudentAttendanceItemProps extends MarkedStudent {
  period: Period
}

/** One student of the class: a tap marks them, another one takes it back. Drawn again only when its own values change. */
export const StudentAttendanceItem = memo(function StudentAttendanceItem(props: StudentAttendanceItemProps) {
  const { student, absences, delays, period } = props
  const { StudentID, Attendance } = student
  const name = fullName(student)
  return (
    <StudentRow
      student={student}
      onPress={() => navigate(screensKey.StudentAttendances, { studentID: StudentID, student, onGoBack: () => undefined })}
      entry={
        <>
          <AttendanceButton
            icon={iconsName.attendance}
            isSelected={Attendance?.Type === ABSENT}
            name={`${t(attendance_absent)} ${name}`}
            onPress={() => pressAbsent(StudentID, period)}
          >
            {attendance_absent}
          </AttendanceButton>
          <AttendanceButton
            icon={iconsName.delay}
            isSelected={Attendance?.Type === DELAY}
            name={`${t(attendance_delay)} ${name}`}
            onPress={() => pressDelay(StudentID, period)}
          >
            {attendance_delay}
          </AttendanceButton>
        </>
      }
    >
      <View style={styles.counts}>
        {Attendance?.IsTeacherSee === false && (
          <Icon name={iconsName.notifAttendance} width={16} height={16} fill={colors.colorRed} />
        )}
        <Count label={attendance_absent} count={absences} />
        <Count label={attendance_delay} count={delays} />
      </View>
    </StudentRow>
  )
})

/** A student who was never missing has nothing written beside the name. */
const Count = ({ label, count }: { label: TextKey; count: number }) =>
  count > 0 && (
    <TextComponent type="CardButtonText" color={colors.text_GrayDark} isTranslate={false}>
      {`${count} ${t(label)}`}
    </TextComponent>
  )

const styles = StyleSheet.create({ counts: { alignItems: 'flex-start', gap: 2 } })
