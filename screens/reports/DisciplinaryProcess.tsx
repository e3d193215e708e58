/*
 * Lists the students with discipline records on the chosen day, for the current class and the
 * search text. It follows the same path as the attendance tab, from user data through a useRows
 * query to StudentList, but knows no bell and draws cards instead of rows.
 */
import { memo, useCallback } from 'react'

import { useAppState } from '../../state/store'
import { Disciplinary } from '../../stores/disciplinary'
import { useRows } from '../../stores/useRows'
import { disciplinary_noData } from '../../texts/keys'
import { StudentList } from '../common/students/StudentList'
import { useSearchText } from '../common/students/useSearchText'
import type { ReportTabProps } from './DailyReport'
import { leastCardHeight, StudentItem } from './StudentItem'

/** Who was praised or punished on the day, the latest first. */
export const DisciplinaryProcess = memo(function DisciplinaryProcess(props: ReportTabProps) {
  const { currentSchool, currentClass, currentDate } = useAppState((state) => state.userData)
  const search = useSearchText()
  const schoolID = currentSchool?.SchoolID
  const classID = currentClass?.ClassID
  const date = currentDate?.date
  // An id of 0 passes the test on purpose, as it means all classes; only a missing class or date
  // makes the query answer undefined. The callback changes with its four inputs, so a new search
  // text leads to a new query.
  const students = useRows(
    ['Disciplinary', 'Student', 'Class'],
    useCallback(
      () =>
        classID !== undefined && date
          ? Disciplinary.GetAllDisciplinaryStudentByDate(classID, date, search.searchText, schoolID)
          : undefined,
      [schoolID, classID, date, search.searchText],
    ),
  )
  // The cards grow with their records, so the list is given the least height a card can have
  // rather than a fixed one.
  return (
    <StudentList
      {...search}
      data={students}
      isIncomplete={props.isIncomplete}
      nothing={disciplinary_noData}
      leastHeight={leastCardHeight}
      renderItem={({ item }) => <StudentItem student={item} />}
      openClassList={props.openClassList}
      setStateMenuIsShow={props.setStateMenuIsShow}
    />
  )
})
