import { useState } from 'react'
import { Keyboard } from 'react-native'

import { screensKey } from '../../../config/routes'
import type { Draft } from '../../../database/tables'
import { NOTE, type NoteModel } from '../../../database/tables/note'
import { navigate, useParams } from '../../../navigation/navigation'
import { useAppState } from '../../../state/store'
import { tryToStore } from '../../../stores/common/saving'
import { Note } from '../../../stores/note'
import { useRows } from '../../../stores/useRows'
import { global_askQuestion, note_noNote } from '../../../texts/keys'
import { addCurrentTimeToDate } from '../../../utils/dates'
import { SnackBars, snackBarTypes } from '../../../utils/snackBars'
import { tellNoAccess } from '../../common/rights'

const { DONE, UNDONE } = NOTE.NOTE_STATUS
const { STUDENT } = NOTE.NOTE_TYPE

/** The notes about one student or class, and the one that is being written or changed. */
export function useNotes() {
  const params = useParams(screensKey.StudentOrClassNotes)
  const { isAccess, date, pageType } = params
  const { currentSemesterID = 0, data } = useAppState((state) => state.userData)
  const [text, setText] = useState('')
  const [edited, setEdited] = useState<NoteModel>()

  const FK_StudentID = params.pageType === STUDENT ? params.student.StudentID : null
  const FK_ClassID = params.pageType === STUDENT ? null : params.classModel.ClassID
  const summary = useRows(
    ['Note'],
    () =>
      FK_StudentID === null
        ? Note.GetNoteByClassID(FK_ClassID ?? 0, currentSemesterID)
        : Note.GetNoteByStudentID(FK_StudentID, currentSemesterID),
    [FK_StudentID, FK_ClassID, currentSemesterID],
  )

  function cancel() {
    setText('')
    setEdited(undefined)
    Keyboard.dismiss()
  }

  /** Any stored change ends what was being written. */
  function store(note: Draft<'Note'>) {
    if (!isAccess) tellNoAccess()
    else if (tryToStore(() => Note.InsertClientNotes([note]))) cancel()
  }
  const change = (note: NoteModel, fields: Draft<'Note'>) => store(Note.changeOf(note, fields))

  return {
    summary,
    text,
    setText,
    isEditing: edited !== undefined,
    /** There is something to save, or to give up. */
    isDue: text !== '' || edited !== undefined,
    cancel,
    save() {
      if (!text) SnackBars.show(snackBarTypes.error, note_noNote)
      else if (edited) change(edited, { Description: text })
      else {
        store(
          Note.addNote({
            FK_CreatorUserID: data?.UserID,
            FK_SemesterID: currentSemesterID,
            FK_ClassID,
            FK_StudentID,
            Description: text,
            Date: addCurrentTimeToDate(date),
            Type: pageType,
            Status: UNDONE,
          }),
        )
      }
    },
    onPressEdit(note: NoteModel) {
      if (!isAccess) return
      setText(note.Description ?? '')
      setEdited(note)
    },
    onPressStatus: (note: NoteModel) => change(note, { Status: note.Status === DONE ? UNDONE : DONE }),
    onPressDelete: (note: NoteModel) =>
      navigate(screensKey.Dialog_alert, {
        title: global_askQuestion,
        onPressSubmit: () => change(note, { IsDeleted: true }),
      }),
  }
}
