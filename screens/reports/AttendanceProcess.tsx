/*
 * Lists the absent and late students of the current class for the chosen day, narrowed to one bell
 * when the attendance type works by bell. Class, date and bell come from the shared user data and
 * the search text from a hook; together they feed one query that useRows runs over three tables.
 * The report screen hands in the openers of the sheets, the sign that data are still incomplete
 * and the setter that hides the tab strip.
 */
import { memo, useCallback } from 'react'

import { ShowBell } from '../../database/tables/schoolAppearance'
import { useAppState } from '../../state/store'
import { Attendance } from '../../stores/attendance'
import { useRows } from '../../stores/useRows'
import { attendance_daily_absent, attendance_noData } from '../../texts/keys'
import { t } from '../../texts/translator'
import { AttendanceTabHead } from '../common/AttendanceTabHead'
import { BellField } from '../common/BellField'
import { StudentList } from '../common/students/StudentList'
import { useSearchText } from '../common/students/useSearchText'
import { useAttendanceMode } from '../common/useAttendanceMode'
import type { ReportTabProps } from './DailyReport'
import { StudentAttendanceItem } from './StudentAttendanceItem'

/** Who was absent or late on the day, or in one bell of it. */
export const AttendanceProcess = memo(function AttendanceProcess(props: ReportTabProps) {
  const { currentSchool, currentClass, currentDate, currentBell } = useAppState((state) => state.userData)
  const mode = useAttendanceMode()
  const search = useSearchText()
  const isByBell = ShowBell(mode.attendanceType)
  // Stays undefined when attendance isn't by bell, so a bell still chosen in the state can't reach
  // the query.
  const bellID = isByBell ? currentBell?.SchoolBellID : undefined
  const schoolID = currentSchool?.SchoolID
  const classID = currentClass?.ClassID
  const date = currentDate?.date
  const bell = isByBell && currentBell?.Name // Others of the day may hold many.
  // The class is compared with undefined because its id may be 0, which stands for all classes; a
  // plain truth test would drop that choice. Without a class or a date the query answers
  // undefined.
  const students = useRows(
    ['Attendance', 'Student', 'Class'],
    useCallback(
      () =>
        classID !== undefined && date
          ? Attendance.GetClassAttendanceStudent(classID, bellID, date, search.searchText, true, schoolID)
          : undefined,
      [schoolID, classID, bellID, date, search.searchText],
    ),
  )
  // For a bell named "Bell 2" the empty list says "Bell 2: " and the translated text; without a
  // bell name it gets the bare text key.
  return (
    <StudentList
      {...search}
      data={students}
      isIncomplete={props.isIncomplete}
      nothing={bell ? `${bell}: ${t(attendance_noData)}` : attendance_noData}
      renderItem={({ item }) => <StudentAttendanceItem student={item} />}
      openClassList={props.openClassList}
      setStateMenuIsShow={props.setStateMenuIsShow}
      besideClass={isByBell && <BellField onPress={props.openBellList} />}
      head={<AttendanceTabHead {...mode} daily={attendance_daily_absent} />}
    />
  )
})
