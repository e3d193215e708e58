import { memo, useCallback } from 'react'

import { Choice } from '../../components'
import { ShowBell } from '../../database/tables/schoolAppearance'
import { useAppState } from '../../state/store'
import { Attendance } from '../../stores/attendance'
import { useRows } from '../../stores/useRows'
import { attendance_daily_absent, bell_choose, bell_list } from '../../texts/keys'
import { t } from '../../texts/translator'
import { AttendanceTabHead } from '../common/AttendanceTabHead'
import { StudentList } from '../common/students/StudentList'
import { useSearchText } from '../common/students/useSearchText'
import { useAttendanceMode } from '../common/useAttendanceMode'
import type { ReportTabProps } from './DailyReport'
import { StudentAttendanceItem } from './StudentAttendanceItem'

/** Who was absent or late on the day, or in one bell of it. */
export const AttendanceProcess = memo(function AttendanceProcess(props: ReportTabProps) {
  const { currentClass, currentDate, currentBell } = useAppState((state) => state.userData)
  const mode = useAttendanceMode()
  const search = useSearchText()
  const isByBell = ShowBell(mode.attendanceType)
  const bellID = isByBell ? currentBell?.SchoolBellID : undefined
  const classID = currentClass?.ClassID
  const date = currentDate?.date
  const students = useRows(
    ['Attendance', 'Student', 'Class'],
    useCallback(
      () =>
        classID !== undefined && date
          ? Attendance.GetClassAttendanceStudent(classID, bellID, date, search.searchText, true)
          : undefined,
      [classID, bellID, date, search.searchText],
    ),
  )
  return (
    <StudentList
      {...search}
      data={students}
      isIncomplete={props.isIncomplete}
      renderItem={({ item }) => <StudentAttendanceItem student={item} />}
      openClassList={props.openClassList}
      setStateMenuIsShow={props.setStateMenuIsShow}
      besideClass={
        isByBell && (
          <Choice label={bell_list} value={currentBell?.Name ?? t(bell_choose)} onPress={props.openBellList} />
        )
      }
      head={<AttendanceTabHead {...mode} daily={attendance_daily_absent} />}
    />
  )
})
