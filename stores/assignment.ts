import { db } from '../database/db'
import { where, type Filter } from '../database/filter'
import type { Draft } from '../database/tables'
import { AssignmentAttachment } from './assignmentAttachment'
import { AssignmentClass } from './assignmentClass'
import { AssignmentStudent } from './assignmentStudent'
import { firstUpdateDate, writtenKind } from './common/kinds'
import { live } from './common/lists'
import { softDelete, storeOwn } from './common/ownRecords'
import { findStudents } from './students'

/** The assignments of a course, the newest first, each with whether it has files. */
const ofCourse = (semesterID: number, courseID: number, filters: readonly Filter[]) =>
  db
    .QueryByMultiFilter(
      'Assignment',
      [where`FK_SemesterID = ${semesterID} and FK_CourseID = ${courseID} and IsDeleted != true`, ...filters],
      'CreateDate',
    )
    .map((assignment) => ({
      ...assignment,
      WithAttachment: Assignment.GetAttachmentCount(assignment.ClientAssignmentID) > 0,
    }))

export const Assignment = {
  ...writtenKind('Assignment'),
  GetFirstUpdateDate: (semesterID: number) => firstUpdateDate('Assignment', semesterID),

  InsertClientAssignments: (assignments: readonly Draft<'Assignment'>[]) => void storeOwn('Assignment', assignments),

  /** Its links are taken back by their own stores. */
  DeleteByClientAssignmentID: (deviceID: number) =>
    void softDelete('Assignment', db.query('Assignment', where`ClientAssignmentID = ${deviceID}`)),

  /** The assignments of a course, or those of them with these server ids; an empty id asks for those not sent yet. */
  GetAssignments: (semesterID: number, courseID: number, serverIDs: readonly (number | null | undefined)[] = []) =>
    ofCourse(semesterID, courseID, serverIDs.length > 0 ? [where`AssignmentID in ${serverIDs}`] : []),

  /** The assignments of a course that a class or one of its students gets, whether the server has them yet or not. */
  GetAssignmentsOfClass(semesterID: number, courseID: number, classID: number) {
    const students = (classID && findStudents(classID)) || []
    const studentIDs = students.filter(({ IsDeleted }) => !IsDeleted).map(({ StudentID }) => StudentID)
    const links = [
      ...AssignmentClass.GetAssignmentListByClassID(classID).filter(({ IsDeleted }) => !IsDeleted),
      ...(studentIDs.length > 0 ? AssignmentStudent.GetAssignmentListByStudentID(studentIDs) : []),
    ]
    const serverIDs = links.flatMap(({ FK_AssignmentID }) => FK_AssignmentID || [])
    const deviceIDs = links.flatMap((link) => (link.FK_AssignmentID ? [] : (link.FK_ClientAssignmentID ?? [])))
    return ofCourse(semesterID, courseID, [where`AssignmentID in ${serverIDs} or ClientAssignmentID in ${deviceIDs}`])
  },

  GetByClientAssignmentID: (deviceID?: number | null) => live(db.get('Assignment', deviceID)),
  GetAttachmentCount: (deviceID: number) => AssignmentAttachment.GetByClientAssignmentID(deviceID).length,

  GetLastClientAssignmentID: () => db.greatestKey('Assignment'),
  IsExistByClientAssignmentID: (deviceID: number) => db.get('Assignment', deviceID),
  IsExistByAssignmentID: (serverID: number) => db.with('Assignment', 'AssignmentID', serverID)[0],
}
