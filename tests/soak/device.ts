import { db } from '../../database/db'
import type { TableName } from '../../database/tables'
import { getBaseData } from '../../server/sync/download'
import { HeaderModel } from '../../server/header'
import { startNewSession } from '../../server/session'
import { synchronise } from '../../server/sync/upload'
import { hostsOf } from '../../standin/hosts'
import { Assignment } from '../../stores/assignment'
import { AssignmentAttachment } from '../../stores/assignmentAttachment'
import { AssignmentClass } from '../../stores/assignmentClass'
import { AssignmentStudent } from '../../stores/assignmentStudent'
import { Attachment } from '../../stores/attachment'
import { Attendance } from '../../stores/attendance'
import { softDelete, takeBack } from '../../stores/common/ownRecords'
import { Disciplinary } from '../../stores/disciplinary'
import { Exam } from '../../stores/exam'
import { ExamClass } from '../../stores/examClass'
import { Grade } from '../../stores/grade'
import { Note } from '../../stores/note'
import { openTestDatabase } from '../support/database'

/** Where the words of a record stand, for the kinds that have some. */
export const wordsOf = {
  Attendance: 'TeacherComment',
  Disciplinary: 'Description',
  Note: 'Description',
  Grade: 'TeacherComment',
  Exam: 'Name',
  Assignment: 'Title',
} as const satisfies Partial<Record<TableName, string>>
export type Worded = keyof typeof wordsOf
export const worded = Object.keys(wordsOf) as Worded[] // The type of `keys` loses the names.

export interface Place {
  semesterID: number
  schoolID: number
  courseID: number
  classIDs: readonly number[]
  studentIDs: readonly number[]
  /** Marks of one day replace each other, so every mark is for a day of its own, on each phone from another year on. */
  firstYear: number
}

/**
 * One installed application. Each test loads this module once for every phone, so that phones share nothing but the
 * service.
 */
export function startDevice(url: string, session: { userID: number; token: string }, place: Place) {
  const storage = openTestDatabase()
  const { semesterID: FK_SemesterID, schoolID, courseID, classIDs, studentIDs, firstYear } = place
  let day = 0

  function signIn() {
    startNewSession()
    HeaderModel.setHostUrl(hostsOf(url).api)
    HeaderModel.setFileHostUrl(hostsOf(url).files)
    HeaderModel.setHeader(session.userID, session.token)
  }
  signIn()
  db.InsertItem('School', { SchoolID: schoolID, FK_CurrentSemesterID: FK_SemesterID })

  const nextDay = () => new Date(Date.UTC(firstYear, 0, ++day)).toISOString().slice(0, 10)
  const own = { FK_SemesterID, FK_CreatorUserID: session.userID }

  /** A test of the course with the grades of some students. */
  function enterExam(words: readonly string[]) {
    const [name = '', ...scores] = words
    const exam = { ...own, Name: name, FK_CourseID: courseID }
    const FK_ClientExamID = Exam.GetLastClientExamID() + 1
    Exam.InsertClientExams([exam])
    ExamClass.InsertClientExamClass(classIDs.map((FK_ClassID) => ExamClass.addExamClass({ FK_ClientExamID, FK_ClassID })))
    Grade.InsertClientGrades(
      scores.map((TeacherComment, at) => ({
        ...own,
        FK_SchoolID: schoolID,
        FK_CourseID: courseID,
        FK_StudentID: studentIDs[at],
        FK_ClientExamID,
        IsExam: true,
        Score: 12,
        TeacherComment,
      })),
    )
  }

  /** Homework with a file, for a class and a student. */
  function enterAssignment(Title: string) {
    const FK_ClientAssignmentID = Assignment.GetLastClientAssignmentID() + 1
    Assignment.InsertClientAssignments([{ ...own, Title, FK_SchoolID: schoolID, FK_CourseID: courseID }])
    const ClientAttachmentID = Attachment.GetLastClientAttachmentID() + 1
    Attachment.InsertClientAttachment([{ ClientAttachmentID, Name: `${Title}.txt`, Uri: '/documents/a.txt', Length: 4 }])
    AssignmentAttachment.InsertClientAssignmentAttachments([
      AssignmentAttachment.addAssignmentAttachment({
        FK_ClientAssignmentID,
        FK_ClientAttachmentID: ClientAttachmentID,
      }),
    ])
    AssignmentClass.InsertClientAssignmentClass([
      AssignmentClass.addAssignmentClass({ FK_ClientAssignmentID, FK_ClassID: classIDs[0] }),
    ])
    AssignmentStudent.InsertClientAssignmentStudent([
      AssignmentStudent.addAssignmentStudent({ FK_ClientAssignmentID, FK_StudentID: studentIDs[0] }),
    ])
  }

  const FK_StudentID = studentIDs[0]
  return {
    db,
    enter: {
      Attendance: ([TeacherComment]: readonly string[]) =>
        Attendance.InsertStudentAttendance([
          { ...Attendance.addAttendance({ ...own, FK_StudentID, Date: nextDay(), Type: 0 }), TeacherComment },
        ]),
      Disciplinary: ([Description]: readonly string[]) =>
        Disciplinary.InsertClientDisciplinary([
          Disciplinary.addDisciplinary({ ...own, FK_StudentID, Date: nextDay(), Description, Type: 1 }),
        ]),
      Note: (words: readonly string[]) =>
        Note.InsertClientNotes(
          words.map((Description, at) =>
            Note.addNote({ ...own, FK_StudentID: studentIDs[at], Description, Date: nextDay(), Type: 0 }),
          ),
        ),
      Grade: (words: readonly string[]) =>
        Grade.InsertClientGrades(
          words.map((TeacherComment, at) => ({ ...own, FK_StudentID: studentIDs[at], Score: 15, TeacherComment })),
        ),
      Exam: enterExam,
      Assignment: ([title = '']: readonly string[]) => enterAssignment(title),
    },
    /** What the teacher sees of a kind. */
    rows: (table: TableName) => db.query(table),
    isUnsent: (table: Worded, row: object) => db.notSynced(table).some((unsent) => unsent === row),

    change(table: Worded, key: number, words: string) {
      const fields = { [wordsOf[table]]: words }
      if (table === 'Attendance') Attendance.InsertStudentAttendance([{ ClientAttendanceID: key, ...fields }])
      if (table === 'Disciplinary') Disciplinary.InsertClientDisciplinary([{ ClientDisciplinaryID: key, ...fields }])
      if (table === 'Note') Note.InsertClientNotes([{ ClientNoteID: key, ...fields }])
      if (table === 'Grade') Grade.InsertClientGrades([{ ClientGradeID: key, ...fields }])
      if (table === 'Exam') Exam.InsertClientExams([{ ClientExamID: key, ...fields }])
      if (table === 'Assignment') Assignment.InsertClientAssignments([{ ClientAssignmentID: key, ...fields }])
    },
    takeBack(table: Worded, row: object) {
      const rows = db.query(table).filter((other) => other === row)
      if (table === 'Exam' || table === 'Assignment') softDelete(table, rows)
      else takeBack(table, rows)
    },
    /** Takes the file off some homework, as its editor does; false when it has none. */
    dropFile(assignment: number) {
      const links = AssignmentAttachment.GetByClientAssignmentID(assignment)
      AssignmentAttachment.InsertClientAssignmentAttachments(links.map((link) => ({ ...link, IsDeleted: true })))
      return links.length > 0
    },

    synchronise: () => synchronise(session.userID, session.token),
    refresh: () => getBaseData(session.userID, session.token, false),
    /** Before everything is downloaded again. */
    wipe: () => db.DeleteAllTableExpectUser(),
    /** The application ends at once, whatever it was doing, and is opened again. */
    restart() {
      storage.restart()
      signIn()
    },
  }
}

export type Device = ReturnType<typeof startDevice>
