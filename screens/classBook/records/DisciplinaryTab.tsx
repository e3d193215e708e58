/*
 * Lists the students of the current class with their remarks of the chosen day. Class, day and
 * search text go into one query, and its rows go to StudentList. The switch beside the class sets
 * a local flag that each row receives, which decides how a press there records a point.
 */
import { useCallback, useState } from 'react'

import { iconsName } from '../../../components'
import { Disciplinary } from '../../../stores/disciplinary'
import { useRows } from '../../../stores/useRows'
import { disciplinary_adding_fast } from '../../../texts/keys'
import type { SessionTabProps } from '../session'
import { SlideButton } from '../SlideButton'
import { StudentList } from '../../common/students/StudentList'
import { useSearchText } from '../../common/students/useSearchText'
import { StudentDisciplinaryItem } from './StudentDisciplinaryItem'

/** Praise and punishment: what each student of the class got on the day of the lesson. */
export function DisciplinaryTab({ userData, openClassList, setStateMenuIsShow }: SessionTabProps) {
  const { currentClass, currentDate } = userData
  const { searchText, onSearch } = useSearchText()
  /** A praise or punishment counts one point at once, without the box for its words. */
  const [isFastRecord, setIsFastRecord] = useState(false)

  // Without a class or a day no query is made, and the list gets undefined instead of an empty
  // array, so the two cases stay distinct.
  const classID = currentClass?.ClassID
  const date = currentDate?.date
  // The search is part of the query, so a new text reads the rows again. isFastRecord isn't a
  // dependency because it changes no data; it reaches the list through extraData.
  const students = useRows(
    ['Disciplinary', 'Student', 'Class'],
    useCallback(
      () => (classID && date ? Disciplinary.GetClassDisciplinaryStudent(classID, date, searchText) : undefined),
      [classID, date, searchText],
    ),
  )
  return (
    <StudentList
      data={students}
      extraData={isFastRecord}
      renderItem={({ item }) => <StudentDisciplinaryItem student={item} isFastRecord={isFastRecord} />}
      searchText={searchText}
      onSearch={onSearch}
      openClassList={openClassList}
      setStateMenuIsShow={setStateMenuIsShow}
      besideClass={
        <SlideButton
          iconName={iconsName.fastRecord}
          text={disciplinary_adding_fast}
          isDisable={!isFastRecord}
          onPress={() => setIsFastRecord(!isFastRecord)}
        />
      }
    />
  )
}
