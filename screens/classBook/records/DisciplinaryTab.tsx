import { useCallback, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { Disciplinary } from '../../../stores/disciplinary'
import { useRows } from '../../../stores/useRows'
import type { SessionTabProps } from '../session'
import { StudentList } from '../../common/students/StudentList'
import { useSearchText } from '../../common/students/useSearchText'
import { FastRecordSwitch } from './FastRecordSwitch'
import { StudentDisciplinaryItem } from './StudentDisciplinaryItem'

/** Praise and punishment: what each student of the class got on the day of the lesson. */
export function DisciplinaryTab({ userData, openClassList, setStateMenuIsShow }: SessionTabProps) {
  const { currentClass, currentDate } = userData
  const { searchText, onSearch } = useSearchText()
  /** A praise or punishment counts one point at once, without the box for its words. */
  const [isFastRecord, setIsFastRecord] = useState(false)
  const [isShowButton, setIsShowButton] = useState(false)
  const hideButton = useCallback(() => setIsShowButton(false), [])

  const classID = currentClass?.ClassID
  const date = currentDate?.date
  const students = useRows(
    ['Disciplinary', 'Student', 'Class'],
    () => (classID && date ? Disciplinary.GetClassDisciplinaryStudent(classID, date, searchText) : undefined),
    [classID, date, searchText],
  )
  return (
    <View style={styles.tab}>
      <StudentList
        data={students}
        extraData={isFastRecord}
        renderItem={({ item }) => <StudentDisciplinaryItem student={item} isFastRecord={isFastRecord} />}
        searchText={searchText}
        onSearch={onSearch}
        openClassList={openClassList}
        setStateMenuIsShow={setStateMenuIsShow}
        onScrollBeginDrag={hideButton}
      />
      <FastRecordSwitch
        isOn={isFastRecord}
        isShown={isShowButton}
        onPress={() => {
          setIsFastRecord(!isFastRecord)
          setIsShowButton(true)
        }}
        onSlideBack={hideButton}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  tab: { flex: 1, overflow: 'hidden' },
})
