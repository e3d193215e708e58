import type { ListRenderItem } from '@shopify/flash-list'
import { useCallback, useMemo, useState } from 'react'

import { useAppState } from '../../../app/state/store'
import { ShowBell } from '../../../database/tables/schoolAppearance'
import type { SessionTabProps } from '../session'
import { StudentList } from '../StudentList'
import { AttendanceTabHead } from './AttendanceTabHead'
import { StudentAttendanceItem } from './StudentAttendanceItem'
import { useClassMarks, type MarkedStudent } from './useClassMarks'

/** Points beyond the edge for which rows are drawn. Each of them delays the first sight of a class. */
const drawnAhead = 100

/** The class of the hour: who is missing, who came late. */
export function AttendanceTab(props: SessionTabProps) {
  const { attendanceType, onChangeAttendanceType, openClassList, openBellList } = props
  const { currentClass, currentBell, currentDate, currentSemesterID = 0 } = useAppState((state) => state.userData)
  const [searchText, setSearchText] = useState('')

  const isByBell = ShowBell(attendanceType)
  const date = currentDate?.date
  const { SchoolBellID, Name } = (isByBell && currentBell) || {}
  const period = useMemo(
    () => (date ? { date, bell: SchoolBellID ? { SchoolBellID, Name } : undefined } : undefined),
    [date, SchoolBellID, Name],
  )
  const students = useClassMarks(currentClass?.ClassID, period, currentSemesterID, searchText)

  const renderItem: ListRenderItem<MarkedStudent> = useCallback(
    ({ item }) => (period ? <StudentAttendanceItem {...item} period={period} /> : null),
    [period],
  )

  return (
    <StudentList
      data={students}
      keyExtractor={({ student }) => String(student.StudentID)}
      renderItem={renderItem}
      drawDistance={drawnAhead}
      openClassList={openClassList}
      openBellList={isByBell ? openBellList : undefined}
      head={
        <AttendanceTabHead
          attendanceType={attendanceType}
          onChangeAttendanceType={onChangeAttendanceType}
          openClassList={openClassList}
          openBellList={openBellList}
          searchText={searchText}
          onSearch={setSearchText}
        />
      }
    />
  )
}
