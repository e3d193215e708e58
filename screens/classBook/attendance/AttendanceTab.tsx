import { useCallback, useMemo } from 'react'
import type { ListRenderItem } from 'react-native'

import { FootButton } from '../../../components/FootButton'
import { Guide } from '../../../components/guides'
import { ShowBell } from '../../../database/tables/schoolAppearance'
import { Attendance, type AttendanceStudent } from '../../../stores/attendance'
import { School } from '../../../stores/school'
import { useRows } from '../../../stores/useRows'
import { spoken_endOfAttendance } from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { AttendanceTabHead } from '../../common/AttendanceTabHead'
import { BellField } from '../../common/BellField'
import { StudentList } from '../../common/students/StudentList'
import { useSearchText } from '../../common/students/useSearchText'
import { useAttendanceMode } from '../../common/useAttendanceMode'
import type { SessionTabProps } from '../session'
import { StudentAttendanceItem } from './StudentAttendanceItem'
import { useEndOfAttendance } from './useEndOfAttendance'

/** The class of the hour: who is missing, who came late. */
export function AttendanceTab({ userData, openClassList, openBellList, setStateMenuIsShow }: SessionTabProps) {
  const { currentClass, currentBell, currentDate, currentSchool } = userData
  const mode = useAttendanceMode(`${currentClass?.ClassID} ${currentDate?.date?.slice(0, 10)}`)
  const search = useSearchText()

  const isByBell = ShowBell(mode.attendanceType)
  const date = currentDate?.date
  const { SchoolBellID, Name } = (isByBell && currentBell) || {}
  const period = useMemo(
    () => (date ? { date, bell: SchoolBellID ? { SchoolBellID, Name } : undefined } : undefined),
    [date, SchoolBellID, Name],
  )
  const classID = currentClass?.ClassID
  const students = useRows(
    ['Attendance', 'Student', 'Class'],
    useCallback(
      () =>
        classID && period
          ? Attendance.GetClassAttendanceStudent(classID, period.bell?.SchoolBellID, period.date, search.searchText)
          : undefined,
      [classID, period, search.searchText],
    ),
  )

  const renderItem: ListRenderItem<AttendanceStudent> = useCallback(
    ({ item }) => (period ? <StudentAttendanceItem student={item} period={period} /> : null),
    [period],
  )

  // Only schools that count by lessons hear of their end; the teacher's own school has nobody to tell.
  const hasEnd = isByBell && !School.IsPublicSchool(currentSchool)
  const end = useEndOfAttendance(userData)

  return (
    <StudentList
      {...search}
      data={students}
      renderItem={renderItem}
      openClassList={openClassList}
      setStateMenuIsShow={setStateMenuIsShow}
      besideClass={isByBell && <BellField onPress={openBellList} />}
      head={<AttendanceTabHead {...mode} />}
      foot={hasEnd && end.isHintShown ? <Guide type="endOfAttendance" onPressClose={end.closeHint} /> : undefined}
      action={
        hasEnd && (
          <FootButton isLoading={end.isSending} onPress={end.onPress}>
            {t(spoken_endOfAttendance)}
          </FootButton>
        )
      }
    />
  )
}
