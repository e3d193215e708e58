import { FlashList } from '@shopify/flash-list'
import { useState } from 'react'
import { StyleSheet } from 'react-native'

import { useAppState } from '../../../app/state/store'
import { Button, LoadingView, loadingStatus } from '../../../components'
import { space } from '../../../components/styles'
import { screensKey } from '../../../config/routes'
import { menu_types } from '../../../database/tables/capability'
import { GUIDE } from '../../../database/tables/guide'
import { NOTE } from '../../../database/tables/note'
import { navigate } from '../../../navigation/navigation'
import { Note } from '../../../stores/note'
import { useRows } from '../../../stores/useRows'
import { note_addForClass, student_noData } from '../../../texts/keys'
import { isAllowed } from '../rights'
import type { SessionTabProps } from '../session'
import { StudentListHead } from './StudentListHead'
import { StudentNoteItem } from './StudentNoteItem'

/** The way to the notes about a student, or about the whole class. */
export function NotesTab({ openClassList }: SessionTabProps) {
  const { currentClass, currentDate } = useAppState((state) => state.userData)
  const [searchText, setSearchText] = useState('')
  const ClassID = currentClass?.ClassID
  const students = useRows(
    ['Student', 'Class'],
    () => (ClassID ? Note.GetClassNoteStudent(ClassID, searchText) : undefined),
    [ClassID, searchText],
  )

  function openClassNotes() {
    if (!ClassID) return
    navigate(screensKey.StudentOrClassNotes, {
      pageType: NOTE.NOTE_TYPE.CLASS,
      classModel: { ClassID },
      isAccess: isAllowed(menu_types.SUBMIT_NOTE),
      date: currentDate?.date,
    })
  }
  return (
    <FlashList
      data={students}
      keyExtractor={({ StudentID }) => String(StudentID)}
      renderItem={({ item }) => <StudentNoteItem student={item} />}
      ListHeaderComponent={
        <StudentListHead
          pageName={GUIDE.GUIDE_TYPES.Note}
          searchText={searchText}
          onSearch={setSearchText}
          openClassList={openClassList}
        >
          <Button type="submitOrSave" onPress={openClassNotes}>
            {note_addForClass}
          </Button>
        </StudentListHead>
      }
      ListEmptyComponent={<LoadingView status={loadingStatus.NO_DATA.card} message={student_noData} />}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={styles.list}
    />
  )
}

const styles = StyleSheet.create({
  list: { paddingHorizontal: space.m, paddingTop: space.s, paddingBottom: space.xl },
})
