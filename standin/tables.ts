/**
 * The tables of the service. `id` names the column of the server's id, `deleted` the mark of a deleted row, and
 * `belongs` the column that says where a row belongs: to a semester, to a school or to a row of another table.
 */
interface Table {
  id: string
  deleted?: string
  belongs?: readonly [column: string, table: string]
}

const table = (id: string, belongs?: readonly [column: string, table: string], deleted = 'IsDeleted'): Table => ({
  id,
  belongs,
  deleted,
})

const semester = ['FK_SemesterID', 'Semester'] as const
const school = ['FK_SchoolID', 'School'] as const

export const tables = {
  // What the application downloads
  School: table('SchoolID'),
  SchoolAppearance: table('SchoolAppearanceID', school, 'IsDelete'),
  Capability: table('GrantID', school),
  SchoolBell: table('SchoolBellID', ['SemesterId', 'Semester']),
  Class: table('ClassID', semester),
  Course: table('CourseID', school),
  ClassCourse: table('ClassCourseID', ['FK_ClassID', 'Class']),
  Student: table('StudentID', ['FK_CurrentSemesterID', 'Semester']),
  Category: table('CategoryID', school),
  Attendance: table('AttendanceID', semester),
  Disciplinary: table('DisciplinaryID', semester),
  ExamType: table('ExamTypeID', school),
  Exam: table('ExamID', semester),
  ExamClass: table('ExamClassID', ['FK_ExamID', 'Exam']),
  Grade: table('GradeID', semester),
  Attachment: table('AttachmentID', semester),
  Assignment: table('AssignmentID', semester),
  AssignmentAttachment: table('AssignmentAttachmentID', ['FK_AssignmentID', 'Assignment']),
  AssignmentClass: table('AssignmentClassID', ['FK_AssignmentID', 'Assignment']),
  AssignmentStudent: table('AssignmentStudentID', ['FK_AssignmentID', 'Assignment']),
  Note: table('NoteID', semester),
  News: table('NewsID', semester),
  NewsClass: table('NewsClassID', ['FK_NewsID', 'News']),
  Gallery: table('GalleryID', semester),
  GalleryClass: table('GalleryClassID', ['FK_GalleryID', 'Gallery']),
  GalleryImage: table('GalleryImageID', ['FK_GalleryID', 'Gallery']),
  Image: table('ImageID'),
  AppVariable: table('AppVariableID', undefined, 'IsDelete'),
  Guide: table('GuideID', undefined, 'IsDelete'),

  // What the service alone keeps
  User: table('UserID'),
  Account: table('AccountID'),
  Session: table('SessionID'),
  Teaching: table('TeachingID', school),
  Semester: table('SemesterID', school),
  ClassBase: table('ClassBaseID', school),
  ImagePack: table('ImagePackID'),
  AppUpdate: table('AppVersionID', undefined, 'IsDelete'),
  UserChannel: table('UserChannelID', undefined, 'IsDelete'),
  Conversation: table('MessengerID', school),
  Message: table('MessageID', ['MessengerID', 'Conversation'], 'IsDelete'),
  UserToken: table('UserTokenID'),
  Topic: table('TopicID'),
  WorkBook: table('WorkBookID', school),
  WorkBookScore: table('WorkBookScoreID'),
  ConfirmedAttendance: table('ConfirmedAttendanceID', semester),
  Invitation: table('InvitationID'),
  Ticket: table('TicketID'),
  UserAppActivity: table('UserAppActivityID'),
} as const satisfies Record<string, Table>

export type TableName = keyof typeof tables

export const tableNames = Object.keys(tables) as TableName[]
export const isTableName = (name: string): name is TableName => Object.hasOwn(tables, name)

export const definitionOf = (name: TableName): Table => tables[name]

/** Where each reference column of a record leads. */
export const references = {
  FK_SchoolID: 'School',
  SchoolId: 'School',
  FK_SemesterID: 'Semester',
  FK_ClassID: 'Class',
  FK_StudentID: 'Student',
  FK_CourseID: 'Course',
  FK_CategoryID: 'Category',
  FK_ExamType: 'ExamType',
  FK_ExamID: 'Exam',
  FK_AssignmentID: 'Assignment',
  FK_NewsID: 'News',
  FK_GalleryID: 'Gallery',
  FK_AttachmentID: 'Attachment',
} as const satisfies Record<string, TableName>
