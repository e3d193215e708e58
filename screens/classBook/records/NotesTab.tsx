/*
 * Lists the students of the current class, filtered by the search text, each leading to their own
 * notes. A button beside the class opens the notes about the class as a whole. Both ways end on
 * the same page, told apart by pageType.
 */
import { useCallback } from 'react'

import { screensKey } from '../../../config/routes'
import { menu_types } from '../../../database/tables/capability'
import { NOTE } from '../../../database/tables/note'
import { navigate } from '../../../navigation/navigation'
import { Note } from '../../../stores/note'
import { useRows } from '../../../stores/useRows'
import { note_addForClass } from '../../../texts/keys'
import { isAllowed } from '../../common/rights'
import { HeadButton } from '../HeadButton'
import type { SessionTabProps } from '../session'
import { StudentList } from '../../common/students/StudentList'
import { useSearchText } from '../../common/students/useSearchText'
import { StudentNoteItem } from './StudentNoteItem'

/** The way to the notes about a student, or about the whole class. */
export function NotesTab({ userData, openClassList, setStateMenuIsShow }: SessionTabProps) {
  const { currentClass, currentDate } = userData
  const { searchText, onSearch } = useSearchText()
  const ClassID = currentClass?.ClassID
  // The callback depends on the ID and the date value, not on the objects that hold them, so a new
  // object with the same content causes no new query. Without a class the result is undefined
  // rather than an empty list.
  const students = useRows(
    ['Student', 'Class'],
    useCallback(
      () => (ClassID ? Note.GetClassNoteStudent(ClassID, searchText, currentDate?.date) : undefined),
      [ClassID, searchText, currentDate?.date],
    ),
  )

  function openClassNotes() {
    if (!ClassID) return
    // The right is asked for at the press. Without it the page still opens, but shows no field to
    // write in.
    navigate(screensKey.StudentOrClassNotes, {
      pageType: NOTE.NOTE_TYPE.CLASS,
      classModel: { ClassID },
      isAccess: isAllowed(menu_types.SUBMIT_NOTE),
      isOfLesson: true,
    })
  }
  return (
    <StudentList
      data={students}
      renderItem={({ item }) => <StudentNoteItem student={item} />}
      searchText={searchText}
      onSearch={onSearch}
      openClassList={openClassList}
      setStateMenuIsShow={setStateMenuIsShow}
      besideClass={<HeadButton onPress={openClassNotes}>{note_addForClass}</HeadButton>}
    />
  )
}
