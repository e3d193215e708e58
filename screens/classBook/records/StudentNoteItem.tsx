/*
 * Draws one student's row whose surface and button both open the notes about that student.
 */
import { memo } from 'react'

import { AttendanceButton, iconsName } from '../../../components'
import { screensKey } from '../../../config/routes'
import { menu_types } from '../../../database/tables/capability'
import { NOTE } from '../../../database/tables/note'
import type { StudentModel } from '../../../database/tables/student'
import { navigate } from '../../../navigation/navigation'
import { note_text } from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { fullName } from '../../../utils/fullName'
import { isAllowed } from '../../common/rights'
import { StudentRow } from '../../common/students/StudentRow'

/**
 * The right is asked for at the press, not while rendering, so a row that memo has kept unchanged
 * still passes on the present answer.
 */
const openNotes = (student: StudentModel) =>
  navigate(screensKey.StudentOrClassNotes, {
    pageType: NOTE.NOTE_TYPE.STUDENT,
    student,
    isAccess: isAllowed(menu_types.SUBMIT_NOTE),
    isOfLesson: true,
  })

/** One student of the class, on the way to the notes about them. */
export const StudentNoteItem = memo(function StudentNoteItem({ student }: { student: StudentModel }) {
  // Shared by the row and its button, so both lead to the same place.
  const open = () => openNotes(student)
  return (
    <StudentRow
      student={student}
      onPress={open}
      entry={
        <AttendanceButton icon={iconsName.addNote} name={`${t(note_text)} ${fullName(student)}`} onPress={open}>
          {note_text}
        </AttendanceButton>
      }
    />
  )
})
