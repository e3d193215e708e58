import { FlashList } from '@shopify/flash-list'
import { useCallback, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { useAppState } from '../../../app/state/store'
import { LoadingView, loadingStatus } from '../../../components'
import { space } from '../../../components/styles'
import { GUIDE } from '../../../database/tables/guide'
import { Disciplinary } from '../../../stores/disciplinary'
import { useRows } from '../../../stores/useRows'
import { student_noData } from '../../../texts/keys'
import type { SessionTabProps } from '../session'
import { FastRecordSwitch } from './FastRecordSwitch'
import { StudentDisciplinaryItem } from './StudentDisciplinaryItem'
import { StudentListHead } from './StudentListHead'

/** Praise and punishment: what each student of the class got on the day of the lesson. */
export function DisciplinaryTab({ openClassList, isFastRecord, onPressFastRecord }: SessionTabProps) {
  const { currentClass, currentDate } = useAppState((state) => state.userData)
  const [searchText, setSearchText] = useState('')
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
      <FlashList
        data={students}
        keyExtractor={({ StudentID }) => String(StudentID)}
        extraData={isFastRecord}
        renderItem={({ item }) => <StudentDisciplinaryItem student={item} isFastRecord={isFastRecord} />}
        ListHeaderComponent={
          <StudentListHead
            pageName={GUIDE.GUIDE_TYPES.Disciplinary}
            searchText={searchText}
            onSearch={setSearchText}
            openClassList={openClassList}
          />
        }
        ListEmptyComponent={<LoadingView status={loadingStatus.NO_DATA.card} message={student_noData} />}
        onScrollBeginDrag={hideButton}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.list}
      />
      <FastRecordSwitch
        isOn={isFastRecord}
        isShown={isShowButton}
        onPress={() => {
          onPressFastRecord()
          setIsShowButton(true)
        }}
        onSlideBack={hideButton}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  tab: { flex: 1, overflow: 'hidden' },
  /** The last student can be scrolled clear of the switch. */
  list: { paddingHorizontal: space.m, paddingTop: space.s, paddingBottom: 96 },
})
