/*
 * Stores notes through InsertClientNotes and reads them back by student, by class and by day, so
 * filters, order and counts are checked on stored rows. The database is opened again before each
 * test, and the last check relies on that: it finds a note by key 5 because it was the fifth one
 * stored. The second test stores students first, since reminders take their student and class from
 * those tables.
 */
import { db } from '../database/db'
import type { ToStore } from '../database/tables'
import { openTestDatabase } from '../tests/support/database'
import { Note } from './note'
import { Students } from './students'

beforeEach(() => void openTestDatabase())

const [ofStudent, ofClass] = [0, 1]
const [undone, done] = [0, 1]
const day = '2024-01-10 08:15:00.000'
const about = (Description: string, more: ToStore<'Note'> = {}): ToStore<'Note'> => ({
  ...Note.addNote({ FK_SemesterID: 5, FK_StudentID: 1, Description, Date: day, Type: ofStudent, Status: undone }),
  ...more,
})
/**
 * The default covers a summary that is undefined because no note was found.
 */
const texts = (notes: readonly { Description?: string }[] = []) => notes.map(({ Description }) => Description)

test("a student's and a class's notes, the newest first, with what is done", () => {
  Note.InsertClientNotes([
    about('first'),
    about('second', { Status: done }),
    about('deleted', { Status: done, IsDeleted: true }),
    about('later', { Date: '2024-01-11', Status: null }),
    about('class', { FK_StudentID: null, FK_ClassID: 10, Type: ofClass }),
    about('other semester', { FK_SemesterID: 6 }),
  ])
  // "first" and "second" share a moment, so the one stored later leads. "later" has a null status:
  // three notes are listed, but the counts are 1 and 1.
  const summary = Note.GetNoteByStudentID(1, 5)
  expect(texts(summary?.NoteList)).toEqual(['later', 'second', 'first'])
  expect(summary).toMatchObject({ DoneCount: 1, UnDoneCount: 1 })
  expect(texts(Note.GetNoteByClassID(10, 5)?.NoteList)).toEqual(['class'])
  expect(Note.GetNoteByStudentID(2, 5)).toBeUndefined()
})

test("the day's reminders carry their student or class while these are not deleted", () => {
  Students.Insert([
    { StudentID: 1, FirstName: 'Sara', ClassList: [{ ClassID: 10, Name: 'A' }] },
    { StudentID: 2, IsDeleted: true },
  ])
  Note.InsertClientNotes([
    about('sara'),
    about('done', { Status: done }),
    about('yesterday', { Date: '2024-01-09 23:59:00.000' }),
    about('gone', { FK_StudentID: 2 }),
    about('class', { FK_StudentID: null, FK_ClassID: 10, Type: ofClass, Status: null }),
  ])
  // Of five notes, "done" falls out by status and "yesterday" by its day. The other three have the
  // same Date, so they come back in reverse order of storing: class, gone, sara. A null status
  // passes as not done.
  const [first, second, third, ...others] = Note.GetNoteByDate(day, 5)
  expect([first, third]).toMatchObject([{ Class: { Name: 'A' } }, { Student: { FirstName: 'Sara' } }])
  // A deleted student takes only the Student away, not the reminder itself.
  expect([second?.Description, second?.Student, others]).toEqual(['gone', undefined, []])
  expect(Note.GetClassNoteStudent(10, 'SAR')).toHaveLength(1)
  expect(Note.GetClassNoteStudent(0)).toBeUndefined()
  // A reminder can be ticked off as it was read.
  Note.InsertClientNotes([{ ...first, Status: done }])
  expect(db.get('Note', 5)).toMatchObject({ Status: done, IsSync: false })
  // The record was spread with its Class still attached, and that extra field must not reach the
  // table.
  expect(db.get('Note', 5)).not.toHaveProperty('Class')
})
