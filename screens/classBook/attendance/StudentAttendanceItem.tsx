import { memo } from 'react'
import { StyleSheet, View } from 'react-native'

import { AttendanceButton, Icon, iconsName, TextComponent, UserInfo } from '../../../components'
import { space } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { screensKey } from '../../../config/routes'
import { ATTENDANCE } from '../../../database/tables/attendance'
import { navigate } from '../../../navigation/navigation'
import { attendance_absent, attendance_delay } from '../../../texts/keys'
import type { TextKey } from '../../../texts/fa'
import { t } from '../../../texts/translator'
import { fullName } from '../StudentHead'
import { pressAbsent, pressDelay, type Period } from './marks'
import type { MarkedStudent } from './useClassMarks'

const { ABSENT, DELAY } = ATTENDANCE.ATTENDANCE_TYPE

export interface StudentAttendanceItemProps extends MarkedStudent {
  period: Period
}

/** One student of the class: a tap marks them, another one takes it back. Drawn again only when its own values change. */
export const StudentAttendanceItem = memo(function StudentAttendanceItem(props: StudentAttendanceItemProps) {
  const { student, absences, delays, period } = props
  const { StudentID, FirstName, LastName, Attendance } = student
  const name = fullName(student)
  return (
    <View style={styles.row}>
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
      <UserInfo
        type="item"
        firstText={FirstName}
        secondText={LastName}
        imageUrl={student.ImageUrl}
        onPress={() =>
          navigate(screensKey.StudentAttendances, { studentID: StudentID, student, onGoBack: () => undefined })
        }
        style={styles.card}
      >
        <View style={styles.counts}>
          {Attendance?.IsTeacherSee === false && (
            <Icon name={iconsName.notifAttendance} width={16} height={16} fill={colors.colorRed} />
          )}
          <Count label={attendance_absent} count={absences} />
          <Count label={attendance_delay} count={delays} />
        </View>
      </UserInfo>
    </View>
  )
})

/** A student who was never missing has nothing written beside the name. */
const Count = ({ label, count }: { label: TextKey; count: number }) =>
  count > 0 && (
    <TextComponent type="CardButtonText" color={colors.text_GrayDark} isTranslate={false}>
      {`${count} ${t(label)}`}
    </TextComponent>
  )

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s, paddingBottom: space.s },
  card: { flex: 1 },
  counts: { alignItems: 'flex-start', gap: 2 },
})
