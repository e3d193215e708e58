import { memo } from 'react'

import { Icon, iconsName } from '../../components'
import { colors } from '../../config/colors'
import { screensKey } from '../../config/routes'
import { navigate } from '../../navigation/navigation'
import type { AttendanceStudent } from '../../stores/attendance'
import { AttendanceMarks } from '../common/students/AttendanceMarks'
import { StudentRow } from '../common/students/StudentRow'

/** One student who was absent or late. A press shows the whole semester. */
export const StudentAttendanceItem = memo(function StudentAttendanceItem({ student }: { student: AttendanceStudent }) {
  const { StudentID: studentID, Attendance: mark } = student
  return (
    <StudentRow
      student={student}
      onPress={() => navigate(screensKey.StudentAttendances, { studentID, student, onGoBack: () => undefined })}
      entry={<AttendanceMarks student={student} />}
    >
      {mark?.IsTeacherSee === false && (
        <Icon name={iconsName.notifAttendance} width={16} height={16} fill={colors.colorRed} />
      )}
    </StudentRow>
  )
})
