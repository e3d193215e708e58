import { useCallback, useState } from 'react'
import { Keyboard } from 'react-native'

import { screensKey } from '../../../config/routes'
import type { ToStore } from '../../../database/tables'
import { NOTE, type NoteModel } from '../../../database/tables/note'
import { navigate, useParams } from '../../../navigation/navigation'
import { useAppState } from '../../../state/store'
import { draftKeysOf, hasDraft, useDraft } from '../../../state/useDraft'
import { tryToStore } from '../../../stores/common/saving'
import { Note } from '../../../stores/note'
import { useRows } from '../../../stores/useRows'
import { global_askQuestion, note_noNote } from '../../../texts/keys'
import { addCurrentTimeToDate } from '../../../utils/dates'
import { SnackBars, snackBarTypes } from '../../../utils/snackBars'
import { dayOfLesson } from '../../common/lesson'
import { placeOf, placeOfStudent } from '../../common/place'
import { tellNoAccess } from '../../common/rights'
import { useGivingUp } from '../../common/useGivingUp'

const { DONE, UNDONE } = NOTE.NOTE_STATUS
const { STUDENT } = NOTE.NOTE_TYPE

const draftOf = (note: NoteModel) => draftKeysOf('Note', note)

/** The notes about one student or class, and the one that is being written or changed. */
export function useNotes() {
  const params = useParams(screensKey.StudentOrClassNotes)
  const { isAccess, isOfLesson, pageType } = params
  const data = useAppState((state) => state.userData.data)

  const FK_StudentID = params.pageType === STUDENT ? params.student.StudentID : null
  const FK_ClassID = params.pageType === STUDENT ? null : params.classModel.ClassID
  const { semesterID = 0 } = FK_StudentID === null ? placeOf(FK_ClassID) : placeOfStudent(FK_StudentID)
  const summary = useRows(
    ['Note'],
    useCallback(
      () =>
        FK_StudentID === null
          ? Note.GetNoteByClassID(FK_ClassID ?? 0, semesterID)
          : Note.GetNoteByStudentID(FK_StudentID, semesterID),
      [FK_StudentID, FK_ClassID, semesterID],
    ),
  )

  // A change that was left half written goes on. Below it, the next new note keeps its words.
  const [edited, setEdited] = useState(() => summary?.NoteList.find((note) => hasDraft(draftOf(note))))
  const newNote = `Note of ${FK_StudentID === null ? `class ${FK_ClassID}` : `student ${FK_StudentID}`}`
  const draft = useDraft(edited ? draftOf(edited) : newNote, { text: edited?.Description ?? '' })
  const { text } = draft.fields
  const mayLeave = useGivingUp({ draft, asksAbout: ['text'], isStored: edited !== undefined })

  function cancel() {
    draft.drop()
    setEdited(undefined)
    Keyboard.dismiss()
  }

  /** False when nothing was stored. */
  function store(note: ToStore<'Note'>) {
    if (isAccess) return tryToStore(() => Note.InsertClientNotes([note]))
    tellNoAccess()
    return false
  }
  const change = (note: NoteModel, fields: ToStore<'Note'>) => store(Note.changeOf(note, fields))

  const newNoteOf = (Description: string) =>
    Note.addNote({
      FK_CreatorUserID: data?.UserID,
      FK_SemesterID: semesterID,
      FK_ClassID,
      FK_StudentID,
      Description,
      Date: addCurrentTimeToDate(isOfLesson ? dayOfLesson() : undefined),
      Type: pageType,
      Status: UNDONE,
    })

  return {
    semesterID,
    summary,
    text,
    setText: (typed: string) => draft.change({ text: typed }),
    isEditing: edited !== undefined,
    /** There is something to save, or to give up. */
    isDue: text !== '' || edited !== undefined,
    cancel,
    save() {
      if (!text) SnackBars.show(snackBarTypes.error, note_noNote)
      else if (edited ? change(edited, { Description: text }) : store(newNoteOf(text))) cancel()
    },
    onPressEdit(note: NoteModel) {
      const turn = () => setEdited(note)
      if (isAccess && (note.ClientNoteID === edited?.ClientNoteID || mayLeave(turn))) turn()
    },
    onPressStatus: (note: NoteModel) => void change(note, { Status: note.Status === DONE ? UNDONE : DONE }),
    onPressDelete: (note: NoteModel) =>
      navigate(screensKey.Dialog_alert, {
        title: global_askQuestion,
        onPressSubmit() {
          if (change(note, { IsDeleted: true }) && note.ClientNoteID === edited?.ClientNoteID) cancel()
        },
      }),
  }
}
