/*
 * Gathers the table descriptions into one object and derives from it the types and lists that code
 * for any table can work with. The object's keys become the table names, a name leads to the type
 * of its rows, and the presence of a WasSent column picks out the tables that this device writes.
 * A new table therefore needs only its import and one entry in `tables`; the rest follows.
 */
import type { ToStoreOf, RowOf } from '../describe'
import { appVariableTable } from './appVariable'
import { assignmentTable } from './assignment'
import { assignmentAttachmentTable } from './assignmentAttachment'
import { assignmentClassTable } from './assignmentClass'
import { assignmentStudentTable } from './assignmentStudent'
import { attachmentTable } from './attachment'
import { attendanceTable } from './attendance'
import { capabilityTable } from './capability'
import { categoryTable } from './category'
import { classTable } from './class'
import { classCourseTable } from './classCourse'
import { courseTable } from './course'
import { disciplinaryTable } from './disciplinary'
import { examTable } from './exam'
import { examClassTable } from './examClass'
import { examTypeTable } from './examType'
import { galleryTable } from './gallery'
import { galleryClassTable } from './galleryClass'
import { galleryImageTable } from './galleryImage'
import { gradeTable } from './grade'
import { guideTable } from './guide'
import { imageTable } from './image'
import { newsTable } from './news'
import { newsClassTable } from './newsClass'
import { noteTable } from './note'
import { schoolTable } from './school'
import { schoolAppearanceTable } from './schoolAppearance'
import { schoolBellTable } from './schoolBell'
import { studentTable } from './student'
import { unsentMessageTable } from './unsentMessage'
import { userTable } from './user'
import { userChannelTable } from './userChannel'

/** Every table of the database. */
export const tables = {
  User: userTable,
  School: schoolTable,
  Course: courseTable,
  Class: classTable,
  ClassCourse: classCourseTable,
  News: newsTable,
  NewsClass: newsClassTable,
  Category: categoryTable,
  AppVariable: appVariableTable,
  Capability: capabilityTable,
  Image: imageTable,
  Gallery: galleryTable,
  GalleryImage: galleryImageTable,
  GalleryClass: galleryClassTable,
  Student: studentTable,
  Grade: gradeTable,
  ExamType: examTypeTable,
  Attendance: attendanceTable,
  Exam: examTable,
  ExamClass: examClassTable,
  Disciplinary: disciplinaryTable,
  Assignment: assignmentTable,
  Attachment: attachmentTable,
  AssignmentClass: assignmentClassTable,
  AssignmentStudent: assignmentStudentTable,
  AssignmentAttachment: assignmentAttachmentTable,
  SchoolAppearance: schoolAppearanceTable,
  Note: noteTable,
  SchoolBell: schoolBellTable,
  Guide: guideTable,
  UserChannel: userChannelTable,
  UnsentMessage: unsentMessageTable,
}

export type TableName = keyof typeof tables
/**
 * Gives the row type by table name: Row<'Note'> is the same type as NoteModel. It lets a generic
 * function tie its result to the name it was called with.
 */
export type Row<Name extends TableName> = RowOf<(typeof tables)[Name]>
export type ToStore<Name extends TableName> = ToStoreOf<(typeof tables)[Name]>

/**
 * The names come in the order in which `tables` lists them, starting with User.
 */
export const tableNames = Object.keys(tables) as TableName[] // The type of `keys` loses the names.

/** The tables whose rows this device writes itself and sends to the server. */
export type WrittenTable = {
  /**
   * Maps a name to itself if the table has a WasSent column and to `never` if not; reading the
   * result by TableName then gives a union, from which `never` drops out. Image has no such
   * column, so it is not part of the type.
   */
  [Name in TableName]: 'WasSent' extends keyof (typeof tables)[Name]['columns'] ? Name : never
}[TableName]
/**
 * The same test at run time. The compiler does not check the predicate against the condition, so
 * the column name here and in the type above must change together.
 */
export const writtenTables = tableNames.filter((name): name is WrittenTable => 'WasSent' in tables[name].columns)
