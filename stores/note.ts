import { db } from '../database/db'
import { not, type Filter } from '../database/filter'
import type { ToStore } from '../database/tables'
import type { ClassModel } from '../database/tables/class'
import { NOTE, type NoteModel } from '../database/tables/note'
import type { StudentModel } from '../database/tables/student'
import { Class } from './class'
import { writtenKind } from './common/kinds'
import { newestFirst } from './common/lists'
import { storeOwn } from './common/ownRecords'
import { Students, studentsOfLesson } from './students'

const { DONE, UNDONE } = NOTE.NOTE_STATUS
const { CLASS, STUDENT } = NOTE.NOTE_TYPE

/** A note with whom it is about. */
export type NoteWithSubject = NoteModel & { readonly Class?: ClassModel; readonly Student?: StudentModel }

/** Of the same moment, the one written last stands first. */
const newestNotes = (filter: Filter<NoteModel>, isMeant: (note: NoteModel) => boolean = () => true) =>
  newestFirst(
    db.QueryByMultiFilter('Note', [filter, { IsDeleted: not(true) }], 'ClientNoteID').filter(isMeant),
    ({ Date }) => Date,
  )

/** A note without a status counts in neither number. */
const summaryOf = (notes: readonly NoteModel[]) =>
  notes.length > 0
    ? {
        NoteList: notes,
        DoneCount: notes.filter(({ Status }) => Status === DONE).length,
        UnDoneCount: notes.filter(({ Status }) => Status === UNDONE).length,
      }
    : undefined

export const Note = {
  ...writtenKind('Note'),

  /** A new note of the teacher about a class or about a student, ready to be stored. */
  addNote: (
    fields: Pick<ToStore<'Note'>, 'FK_CreatorUserID' | 'FK_SemesterID' | 'FK_ClassID' | 'FK_StudentID'> &
      Pick<ToStore<'Note'>, 'Description' | 'Date' | 'Type' | 'Status'>,
  ): ToStore<'Note'> => fields,

  /** Stores notes of the teacher, new, changed or marked as deleted. */
  InsertClientNotes: (records: readonly ToStore<'Note'>[]) => void storeOwn('Note', records),

  /** The students about whom notes can be written. */
  GetClassNoteStudent: (classID: number, searchText?: string, date?: string) =>
    classID ? studentsOfLesson(classID, searchText, date) : undefined,

  GetNoteByStudentID: (studentID: number, semesterID: number) =>
    summaryOf(newestNotes({ FK_StudentID: studentID, FK_SemesterID: semesterID, Type: STUDENT })),

  GetNoteByClassID: (classID: number, semesterID: number) =>
    summaryOf(newestNotes({ FK_ClassID: classID, FK_SemesterID: semesterID, Type: CLASS })),

  /** The day's notes that are not done, each with its class or its student. */
  GetNoteByDate(date: string, semesterID: number): NoteWithSubject[] {
    return newestNotes(
      { FK_SemesterID: semesterID, Status: not(DONE) },
      (note) => note.Date?.slice(0, 10) === date.slice(0, 10),
    ).map((note) => {
      if (note.Type === CLASS) return { ...note, Class: Class.GetByClassID(note.FK_ClassID) }
      if (note.Type === STUDENT) return { ...note, Student: Students.GetByStudentID(note.FK_StudentID) }
      return note
    })
  },

  GetLastClientNoteID: () => db.greatestKey('Note'),
  // These two give the record itself, also a deleted one.
  IsExistByClientNoteID: (deviceID: number) => db.get('Note', deviceID),
  IsExistByNoteID: (serverID: number) => db.with('Note', 'NoteID', serverID)[0],
}
