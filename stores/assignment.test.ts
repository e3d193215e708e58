import { db } from '../database/db'
import type { ToStore } from '../database/tables'
import { openTestDatabase } from '../tests/support/database'
import { Assignment } from './assignment'
import { AssignmentAttachment } from './assignmentAttachment'
import { AssignmentClass } from './assignmentClass'
import { AssignmentStudent } from './assignmentStudent'
import { Attachment } from './attachment'
import { choiceOf } from './common/classLinks'
import { prepareUpload } from './common/uploads'
import { Students } from './students'

beforeEach(() => openTestDatabase())

interface Receivers {
  classes?: readonly number[]
  students?: readonly number[]
  files?: readonly string[]
}

/** Stores an assignment as its editor does, and tells its device id. */
function give(Title: string, { classes = [], students = [], files = [] }: Receivers, more: ToStore<'Assignment'> = {}) {
  const assignment: ToStore<'Assignment'> = { Title, FK_SemesterID: 5, FK_CourseID: 11, ...more }
  Assignment.InsertClientAssignments([assignment])
  const FK_ClientAssignmentID = assignment.ClientAssignmentID ?? 0
  const firstFile = Attachment.GetLastClientAttachmentID() + 1
  Attachment.InsertClientAttachment(
    files.map((Name, at) => ({ ClientAttachmentID: firstFile + at, Name, Uri: `file:${Name}` })),
  )
  AssignmentAttachment.InsertClientAssignmentAttachments(
    files.map((_, at) =>
      AssignmentAttachment.addAssignmentAttachment({ FK_ClientAssignmentID, FK_ClientAttachmentID: firstFile + at }),
    ),
  )
  AssignmentClass.InsertClientAssignmentClass(
    classes.map((FK_ClassID) => AssignmentClass.addAssignmentClass({ FK_ClientAssignmentID, FK_ClassID })),
  )
  AssignmentStudent.InsertClientAssignmentStudent(
    students.map((FK_StudentID) => AssignmentStudent.addAssignmentStudent({ FK_ClientAssignmentID, FK_StudentID })),
  )
  return FK_ClientAssignmentID
}
const titles = (rows: readonly { Title?: string }[]) => rows.map(({ Title }) => Title).sort()
const fileNames = (assignment: number) => AssignmentAttachment.GetAttachments(assignment).map(({ Name }) => Name)
const markDeleted = (assignment: number, isMeant: (file: number | undefined) => boolean) =>
  AssignmentAttachment.InsertClientAssignmentAttachments(
    AssignmentAttachment.GetByClientAssignmentID(assignment).map((link) => ({
      ...link,
      IsDeleted: isMeant(link.FK_ClientAttachmentID),
    })),
  )

test('a class sees what it or one of its students was given, sent or not, and nothing else', () => {
  Students.Insert([
    { StudentID: 1, ClassList: [{ ClassID: 10 }] },
    { StudentID: 2, IsDeleted: true, ClassList: [{ ClassID: 10 }] },
    { StudentID: 3, ClassList: [{ ClassID: 20 }] },
  ])
  give('class', { classes: [10, 20], files: ['a'] })
  give('student', { students: [1] })
  give('both', { classes: [10], students: [1] })
  give('other class', { classes: [20], students: [3] })
  give('student who left', { students: [2] })
  give('other course', { classes: [10] }, { FK_CourseID: 12 })
  const deleted = give('deleted', { classes: [10] })
  Assignment.DeleteByClientAssignmentID(deleted)
  const takenBack = give('taken back', { classes: [10], students: [1] })
  AssignmentClass.DeleteByClientAssignmentID(takenBack)
  AssignmentStudent.DeleteByClientAssignmentID(takenBack)
  expect(titles(Assignment.GetAssignmentsOfClass(5, 11, 10))).toEqual(['both', 'class', 'student'])

  prepareUpload('Assignment', db.notSynced('Assignment').slice(0, 2)).store([
    { ClientAssignmentID: 1, AssignmentID: 50 },
    { ClientAssignmentID: 2, AssignmentID: 51 },
  ])
  const shown = Assignment.GetAssignmentsOfClass(5, 11, 10)
  expect(titles(shown)).toEqual(['both', 'class', 'student'])
  expect(shown.filter(({ WithAttachment }) => WithAttachment)).toMatchObject([{ Title: 'class' }])
  expect(Assignment.GetAssignmentsOfClass(5, 11, 30)).toEqual([])
  expect(titles(Assignment.GetAssignments(5, 11, [50]))).toEqual(['class'])
  expect(Assignment.GetAssignments(5, 11, [50, null])).toHaveLength(5)
  expect(Assignment.GetAssignments(5, 11)).toHaveLength(6)
})

test('a file is sent first; its id and that of the assignment reach the link, which is sent last', () => {
  const assignment = give('read', { files: ['a', 'b'] })
  const [file] = Attachment.GetNotSynced()
  prepareUpload('Attachment', file ? [file] : []).store([{ ClientAttachmentID: 1, AttachmentID: 90 }])
  expect(db.get('Attachment', 1)).toMatchObject({ AttachmentID: 90, Name: 'a', Uri: 'file:a', IsSync: true })
  const sendable = () => prepareUpload('AssignmentAttachment', AssignmentAttachment.GetNotSynced()).records
  expect(sendable()).toEqual([])
  prepareUpload('Assignment', Assignment.GetNotSynced()).store([{ ClientAssignmentID: assignment, AssignmentID: 50 }])
  expect(sendable()).toMatchObject([{ FK_AssignmentID: 50, FK_AttachmentID: 90 }])

  Attachment.UpdateStatusDownloadComplete(1)
  Attachment.UpdateStatusDownloadComplete(7)
  Attachment.Insert([{ AttachmentID: 90, Url: 'https://files/a', Uri: null, IsDownload: null }])
  expect(db.query('Attachment')).toHaveLength(2)
  expect(db.get('Attachment', 1)).toMatchObject({
    Uri: 'file:a',
    Url: 'https://files/a',
    IsDownload: true,
    IsSync: true,
  })
})

test('a link that is added to an assignment which the server has need not wait', () => {
  Assignment.Insert([{ AssignmentID: 50, Title: 'read' }])
  AssignmentClass.InsertClientAssignmentClass([{ FK_ClientAssignmentID: 1, FK_ClassID: 10 }])
  expect(prepareUpload('AssignmentClass', AssignmentClass.GetNotSynced()).records).toMatchObject([
    { FK_AssignmentID: 50 },
  ])
})

test('a file that was never sent goes with its last link; others stay', () => {
  const assignment = give('read', { files: ['a', 'b', 'c'] })
  const other = give('write', {})
  AssignmentAttachment.InsertClientAssignmentAttachments([{ FK_ClientAssignmentID: other, FK_ClientAttachmentID: 2 }])
  const [first, , third] = Attachment.GetNotSynced()
  prepareUpload('Attachment', first ? [first] : []) // The answer never comes.
  prepareUpload('Attachment', third ? [third] : []).store([{ ClientAttachmentID: 3, AttachmentID: 93 }])

  markDeleted(assignment, () => true)
  expect(fileNames(assignment)).toEqual([])
  expect(fileNames(other)).toEqual(['b'])
  expect(db.query('Attachment')).toMatchObject([{ Name: 'b' }, { Name: 'c' }])
  expect(AssignmentAttachment.GetNotSynced()).toHaveLength(1)

  AssignmentAttachment.DeleteByClientAssignmentID(other)
  expect(db.query('Attachment')).toMatchObject([{ Name: 'c' }])
  expect(db.query('AssignmentAttachment')).toEqual([])
  expect(Attachment.GetLastClientAttachmentID()).toBe(3)

  // The file host takes no deletions: there is nothing to send.
  Attachment.InsertClientAttachment([{ ClientAttachmentID: 3, IsDeleted: true }])
  expect(Attachment.GetNotSynced()).toEqual([])
})

test('a link that the server may know is taken back as a deletion', () => {
  Assignment.Insert([{ AssignmentID: 50 }])
  Attachment.Insert([
    { AttachmentID: 90, Name: 'a' },
    { AttachmentID: 91, Name: 'b' },
  ])
  AssignmentAttachment.Insert([
    { AssignmentAttachmentID: 1, FK_AssignmentID: 50, FK_AttachmentID: 90 },
    { AssignmentAttachmentID: 2, FK_AssignmentID: 50, FK_AttachmentID: 91 },
  ])
  markDeleted(1, (file) => file === 1)
  expect(fileNames(1)).toEqual(['b'])
  expect(AssignmentAttachment.GetNotSynced()).toMatchObject([{ IsDeleted: true }, { IsDeleted: false }])
  Attachment.DeletePhysicalByClientAttachmentID(2)
  expect(db.query('AssignmentAttachment')).toMatchObject([{ AssignmentAttachmentID: 1 }])
})

test('an edited assignment keeps what was not touched, also when a colleague has changed it meanwhile', () => {
  const file = (Name: string) => ({ Name, Uri: `file:${Name}` })
  const given = { classes: choiceOf([10, 20]), students: choiceOf([1]), newFiles: [file('a'), file('b')] }
  expect(Assignment.saveAssignment({ Title: 'read', FK_SemesterID: 5, DueDate: 'monday' }, given)).toBe(true)
  prepareUpload('Assignment', db.notSynced('Assignment')).store([{ ClientAssignmentID: 1, AssignmentID: 50 }])
  prepareUpload('AssignmentClass', db.notSynced('AssignmentClass')).store([
    { ClientAssignmentClassID: 1, AssignmentClassID: 60 },
    { ClientAssignmentClassID: 2, AssignmentClassID: 61 },
  ])
  const assignment = Assignment.GetByClientAssignmentID(1)
  if (!assignment) throw new Error('The assignment is not stored.')
  const edited = {
    assignment,
    files: AssignmentAttachment.GetByClientAssignmentID(1),
    classes: AssignmentClass.GetByClientAssignmentID(1),
    students: AssignmentStudent.GetByClientAssignmentID(1),
  }

  AssignmentClass.Insert([{ AssignmentClassID: 61, IsDeleted: true }])
  Assignment.saveAssignment(
    { Title: 'write' },
    { classes: { 10: false, 30: true }, files: { 1: false }, newFiles: [file('c')] },
    edited,
  )
  expect(db.query('Assignment')).toMatchObject([{ AssignmentID: 50, Title: 'write', DueDate: 'monday', IsSync: false }])
  expect(fileNames(1)).toEqual(['b', 'c'])
  expect(db.query('Attachment')).toHaveLength(2)
  expect(db.query('AssignmentClass')).toMatchObject([
    { FK_ClassID: 10, IsDeleted: true },
    { FK_ClassID: 20, IsDeleted: true },
    { FK_ClassID: 30, FK_AssignmentID: 50, IsDeleted: false },
  ])

  Assignment.deleteAssignment(1)
  expect([fileNames(1), AssignmentStudent.GetByClientAssignmentID(1)]).toEqual([[], []])
})

test('the files of homework that was taken back before it left go with it', () => {
  Assignment.saveAssignment(
    { Title: 'read', FK_SemesterID: 5 },
    { classes: choiceOf([10]), students: {}, newFiles: [{ Name: 'a', Uri: 'file:a' }] },
  )
  Assignment.deleteAssignment(1)
  expect([db.notSynced('Assignment'), db.notSynced('Attachment')]).toEqual([[], []])
})
