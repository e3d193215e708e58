/*
 * Draws one row of the attendance tab from the student that the query delivered, with the marks at
 * its entry place. Only the class name is looked up here, and a press hands the student on to the
 * screen of their attendances.
 */
import { memo, useCallback } from 'react'

import { Icon, iconsName } from '../../components'
import { colors } from '../../config/colors'
import { screensKey } from '../../config/routes'
import { navigate } from '../../navigation/navigation'
import { useAppState } from '../../state/store'
import type { AttendanceStudent } from '../../stores/attendance'
import { Students } from '../../stores/students'
import { useRows } from '../../stores/useRows'
import { AttendanceMarks } from '../common/students/AttendanceMarks'
import { StudentRow } from '../common/students/StudentRow'

/** One student who was absent or late, of all classes with their own. A press shows the whole semester. */
export const StudentAttendanceItem = memo(function StudentAttendanceItem({ student }: { student: AttendanceStudent }) {
  const { StudentID: studentID, Attendance: mark } = student
  // True only for the id 0, all classes; with no class chosen the comparison is false.
  const isOfAll = useAppState((state) => state.userData.currentClass?.ClassID === 0)
  // In a single class the name would be the same in every row, so the lookup is skipped and the
  // row gets none.
  const className = useRows(
    ['Student', 'Class'],
    useCallback(() => (isOfAll ? Students.GetClassOf(studentID)?.Name : undefined), [isOfAll, studentID]),
  )
  // The red icon needs IsTeacherSee to be exactly false. A student without a mark, or a mark where
  // the field is missing or null, shows no icon.
  return (
    <StudentRow
      student={student}
      className={className ?? undefined}
      onPress={() => navigate(screensKey.StudentAttendances, { studentID, student })}
      entry={<AttendanceMarks student={student} />}
    >
      {mark?.IsTeacherSee === false && (
        <Icon name={iconsName.notifAttendance} width={16} height={16} fill={colors.colorRed} />
      )}
    </StudentRow>
  )
})
