import { AttendanceButton, iconsName } from '../../../components'
import { ATTENDANCE } from '../../../database/tables/attendance'
import type { AttendanceStudent } from '../../../stores/attendance'
import { attendance_absent, attendance_delay } from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { fullName } from '../../../utils/fullName'

const { ABSENT, DELAY } = ATTENDANCE.ATTENDANCE_TYPE

interface AttendanceMarksProps {
  student: AttendanceStudent
  onPressDelay?: () => void
  onPressAbsent?: () => void
}

/** Whether a student is late or absent, beside the name. Without something to do on a press they only tell. */
export function AttendanceMarks({ student, onPressDelay, onPressAbsent }: AttendanceMarksProps) {
  const type = student.Attendance?.Type
  const name = fullName(student)
  return (
    <>
      <AttendanceButton
        icon={iconsName.delay}
        isSelected={type === DELAY}
        name={`${t(attendance_delay)} ${name}`}
        onPress={onPressDelay}
      >
        {attendance_delay}
      </AttendanceButton>
      <AttendanceButton
        icon={iconsName.attendance}
        isSelected={type === ABSENT}
        name={`${t(attendance_absent)} ${name}`}
        onPress={onPressAbsent}
      >
        {attendance_absent}
      </AttendanceButton>
    </>
  )
}
