import { Button } from '../../../components'
import { screensKey } from '../../../config/routes'
import { menu_types } from '../../../database/tables/capability'
import { GUIDE } from '../../../database/tables/guide'
import { NOTE } from '../../../database/tables/note'
import { navigate } from '../../../navigation/navigation'
import { Note } from '../../../stores/note'
import { useRows } from '../../../stores/useRows'
import { note_addForClass } from '../../../texts/keys'
import { isAllowed } from '../../common/rights'
import type { SessionTabProps } from '../session'
import { StudentList } from '../StudentList'
import { StudentListHead } from '../StudentListHead'
import { useSearchText } from '../useSearchText'
import { StudentNoteItem } from './StudentNoteItem'

/** The way to the notes about a student, or about the whole class. */
export function NotesTab({ userData, openClassList }: SessionTabProps) {
  const { currentClass, currentDate } = userData
  const { searchText, onSearch } = useSearchText()
  const ClassID = currentClass?.ClassID
  const students = useRows(
    ['Student', 'Class'],
    () => (ClassID ? Note.GetClassNoteStudent(ClassID, searchText, currentDate?.date) : undefined),
    [ClassID, searchText, currentDate?.date],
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
    <StudentList
      data={students}
      renderItem={({ item }) => <StudentNoteItem student={item} />}
      openClassList={openClassList}
      head={
        <StudentListHead
          pageName={GUIDE.GUIDE_TYPES.Note}
          searchText={searchText}
          onSearch={onSearch}
          openClassList={openClassList}
        >
          <Button type="submitOrSave" onPress={openClassNotes}>
            {note_addForClass}
          </Button>
        </StudentListHead>
      }
    />
  )
}
