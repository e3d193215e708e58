/*
 * Describes the teacher's notes, and derives the row type and the name constants. One table serves
 * both kinds of notes, so it has a column for the student and one for the class.
 */
import { describeTable, fieldNames, writtenColumns, type RowOf } from '../describe'

/** A note about a student or about a class. */
export const noteTable = describeTable({
  name: 'Note',
  key: 'ClientNoteID',
  serverId: 'NoteID',
  indexes: ['FK_StudentID'],
  scope: 'FK_SemesterID',
  columns: {
    ClientNoteID: 'int',
    NoteID: 'int',
    FK_CreatorUserID: 'int',
    FK_SemesterID: 'int',
    FK_ClassID: 'int',
    FK_StudentID: 'int',
    Title: 'text',
    Description: 'text',
    Date: 'text',
    Type: 'int',
    Status: 'int',
    ...writtenColumns,
  },
})
export type NoteModel = RowOf<typeof noteTable>

/**
 * Both STUDENT and UNDONE are 0, so compare with the constants and do not test for truth.
 */
export const NOTE = {
  TABLE_NAME: noteTable.name,
  ...fieldNames(noteTable.columns),
  TEMP_NOTELIST: 'NoteList',
  TEMP_DONECOUNT: 'DoneCount',
  TEMP_UNDONECOUNT: 'UnDoneCount',
  TEMP_CLASS: 'Class',
  TEMP_STUDENT: 'Student',
  NOTE_TYPE: { STUDENT: 0, CLASS: 1 },
  NOTE_STATUS: { UNDONE: 0, DONE: 1 },
} as const
