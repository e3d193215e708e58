import { DateOfOrigin } from '../../config/constants'
import { db } from '../../database/db'
import { tableNames, type TableName } from '../../database/tables'
import { outdateBaseData } from '../../server/baseData'
import { HeaderModel } from '../../server/header'
import { rejectSession, startNewSession } from '../../server/session'
import { beginSession, keepTeacher } from '../../server/signIn'
import { signOut } from '../../server/signOut'
import { getBaseData, getOlderData } from '../../server/sync/download'
import { synchronise } from '../../server/sync/upload'
import { hostsOf } from '../../standin/hosts'
import { Assignment } from '../../stores/assignment'
import { AssignmentAttachment } from '../../stores/assignmentAttachment'
import { AssignmentClass } from '../../stores/assignmentClass'
import { AssignmentStudent } from '../../stores/assignmentStudent'
import { Attachment } from '../../stores/attachment'
import { Attendance } from '../../stores/attendance'
import { changedSince } from '../../stores/common/arrivals'
import { takeBack } from '../../stores/common/ownRecords'
import { Disciplinary } from '../../stores/disciplinary'
import { Exam } from '../../stores/exam'
import { ExamClass } from '../../stores/examClass'
import { Grade } from '../../stores/grade'
import { Note } from '../../stores/note'
import { discardRefused, refusedRecords } from '../../stores/refused'
import { openTestDatabase } from '../support/database'
import { wordsOf, type Worded } from './kinds'
import { examsOn } from './phone/exams'
import { homeworkOn } from './phone/homework'
import { marksOn } from './phone/marks'
import { publishingOn } from './phone/publishing'
import type { Place } from './places'

const everything = () => tableNames.flatMap((name): readonly object[] => db.query(name))

/**
 * One installed application. Each test loads this module once for every phone, so that phones share nothing but the
 * service. Marks of one day replace each other, so every mark is for a day of its own, on each phone from another year on.
 */
export function startDevice(url: string, userID: number, firstYear: number) {
  const storage = openTestDatabase()
  let token = ''
  let day = 0
  /** What was there right after signing out: nothing may touch it until the next sign-in. */
  let leftBehind: readonly object[] | undefined

  const nextDay = () => new Date(Date.UTC(firstYear, 0, ++day)).toISOString().slice(0, 10)
  const ownOf = ({ semesterID }: Place) => ({ FK_SemesterID: semesterID, FK_CreatorUserID: userID })

  /** A test of the course with the grades of some students. */
  function enterExam(words: readonly string[], place: Place) {
    const [name = '', ...scores] = words
    const { schoolID, courseID, classIDs, studentIDs } = place
    const own = ownOf(place)
    const exam = { ...own, Name: name, FK_CourseID: courseID }
    const FK_ClientExamID = Exam.GetLastClientExamID() + 1
    Exam.InsertClientExams([exam])
    ExamClass.InsertClientExamClass(
      classIDs.map((FK_ClassID) => ExamClass.addExamClass({ FK_ClientExamID, FK_ClassID })),
    )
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
  function enterAssignment(Title: string, place: Place) {
    const { schoolID, courseID, classIDs, studentIDs } = place
    const FK_ClientAssignmentID = Assignment.GetLastClientAssignmentID() + 1
    Assignment.InsertClientAssignments([{ ...ownOf(place), Title, FK_SchoolID: schoolID, FK_CourseID: courseID }])
    const ClientAttachmentID = Attachment.GetLastClientAttachmentID() + 1
    Attachment.InsertClientAttachment([
      { ClientAttachmentID, Name: `${Title}.txt`, Uri: '/documents/a.txt', Length: 4 },
    ])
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

  const ofFirst = (place: Place) => ({ ...ownOf(place), FK_StudentID: place.studentIDs[0] })
  return {
    db,
    exams: examsOn(userID),
    marks: marksOn(),
    homework: homeworkOn(),
    publishing: publishingOn(userID, () => token),
    /** Whom a lesson of a class lists, on a day without marks. */
    studentsOf: (classID: number) =>
      (Attendance.GetClassAttendanceStudent(classID, undefined, '2020-01-01') ?? []).map(({ StudentID }) => StudentID),

    enter: {
      Attendance: ([TeacherComment]: readonly string[], place: Place) =>
        Attendance.InsertStudentAttendance([
          { ...Attendance.addAttendance({ ...ofFirst(place), Date: nextDay(), Type: 0 }), TeacherComment },
        ]),
      Disciplinary: ([Description]: readonly string[], place: Place) =>
        Disciplinary.InsertClientDisciplinary([
          Disciplinary.addDisciplinary({ ...ofFirst(place), Date: nextDay(), Description, Type: 1 }),
        ]),
      Note: (words: readonly string[], place: Place) =>
        Note.InsertClientNotes(
          words.map((Description, at) =>
            Note.addNote({
              ...ownOf(place),
              FK_StudentID: place.studentIDs[at],
              Description,
              Date: nextDay(),
              Type: 0,
            }),
          ),
        ),
      Grade: (words: readonly string[], place: Place) =>
        Grade.InsertClientGrades(
          words.map((TeacherComment, at) => ({
            ...ownOf(place),
            FK_StudentID: place.studentIDs[at],
            Score: 15,
            TeacherComment,
          })),
        ),
      Exam: enterExam,
      Assignment: ([title = '']: readonly string[], place: Place) => enterAssignment(title, place),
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
      takeBack(
        table,
        db.query(table).filter((other) => other === row),
      )
    },
    /** New homework among rows that leave, whose files this phone hasn't even tried to send. */
    withoutFiles: (rows: readonly object[]) =>
      db.notSynced('Assignment').flatMap(({ ClientAssignmentID, Title }) => {
        const isLeaving = rows.some((row) => Reflect.get(row, 'Title') === Title && !Reflect.get(row, 'AssignmentID'))
        const files = AssignmentAttachment.GetAttachments(ClientAssignmentID)
        const isWhole = files.every(({ IsSync, WasSent }) => IsSync !== false || WasSent)
        return isLeaving && !isWhole ? [`${String(Title)} left before its file`] : []
      }),
    /** Takes the file off some homework, as its editor does; false when it has none. */
    dropFile(assignment: number) {
      const links = AssignmentAttachment.GetByClientAssignmentID(assignment)
      AssignmentAttachment.InsertClientAssignmentAttachments(links.map((link) => ({ ...link, IsDeleted: true })))
      return links.length > 0
    },

    /** Tells what an ended session has still done to the records. */
    signIn(newToken: string) {
      const now = everything()
      const isTouched =
        leftBehind && (now.length !== leftBehind.length || now.some((row, at) => row !== leftBehind?.[at]))
      leftBehind = undefined
      token = newToken
      beginSession({ UserID: userID, Token: token })
      keepTeacher({ UserID: userID, Token: token })
      HeaderModel.setHostUrl(hostsOf(url).api)
      HeaderModel.setFileHostUrl(hostsOf(url).files)
      return isTouched ? ['records changed after signing out'] : []
    },
    /** On the teacher's wish, or because the service rejects the session, which keeps what is unsent. */
    signOut(isRejected: boolean) {
      storage.setFull(false)
      if (isRejected) rejectSession()
      signOut()
      leftBehind = everything()
    },
    isSignedOut: () => leftBehind !== undefined,
    token: () => token,

    synchronise: () => synchronise(userID, token),
    refused: refusedRecords,
    discardRefused,
    refresh: () => getBaseData(userID, token, false),
    /** From a moment on that the teacher chose, of what has come before. */
    fetchOlder({ semesterID }: Place, since: string) {
      const names = (['Attendance', 'Disciplinary'] as const).filter(
        (name) => changedSince(name, semesterID) !== DateOfOrigin,
      )
      return getOlderData(userID, token, semesterID, names, since)
    },
    /** What grows daily comes only from a day on that the phone knows already. */
    downloadAgain(since?: string) {
      storage.setFull(false)
      outdateBaseData()
      return getBaseData(userID, token, true, since)
    },
    setFull: storage.setFull,
    /** The application ends at once, whatever it was doing, and is opened again. */
    restart() {
      storage.restart()
      startNewSession()
    },
  }
}

export type Device = ReturnType<typeof startDevice>
