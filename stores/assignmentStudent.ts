import { db } from '../database/db'
import type { ToStore } from '../database/tables'
import { writtenKind } from './common/kinds'
import { takeBack, storeOwn } from './common/ownRecords'
import { Students } from './students'

const linksOf = (assignmentDeviceID: number) =>
  db.with('AssignmentStudent', 'FK_ClientAssignmentID', assignmentDeviceID).filter(({ IsDeleted }) => !IsDeleted)

/** Which single students get an assignment. */
export const AssignmentStudent = {
  ...writtenKind('AssignmentStudent'),

  /** A new link, ready to be stored. */
  addAssignmentStudent: (
    fields: Pick<ToStore<'AssignmentStudent'>, 'FK_ClientAssignmentID' | 'FK_StudentID' | 'DueDate'>,
  ): ToStore<'AssignmentStudent'> => ({ ...fields, IsDeleted: false }),

  /** Stores new links, and known ones as they are now: a student is taken back by marking the link as deleted. */
  InsertClientAssignmentStudent: (links: readonly ToStore<'AssignmentStudent'>[]) =>
    void storeOwn('AssignmentStudent', links),

  DeleteByClientAssignmentID: (assignmentDeviceID: number) =>
    void takeBack('AssignmentStudent', db.with('AssignmentStudent', 'FK_ClientAssignmentID', assignmentDeviceID)),

  GetByClientAssignmentID: linksOf,

  /** The students of an assignment. */
  GetStudentByClientAssignmentID: (assignmentDeviceID: number) =>
    linksOf(assignmentDeviceID).flatMap(({ FK_StudentID }) => Students.GetByStudentID(FK_StudentID) ?? []),

  /** The links of some students; an empty list asks for those of all. */
  GetAssignmentListByStudentID: (studentIDs: readonly number[]) =>
    studentIDs.length > 0 ? db.live('AssignmentStudent', { FK_StudentID: studentIDs }) : db.live('AssignmentStudent'),

  GetLastClientAssignmentStudentID: () => db.greatestKey('AssignmentStudent'),
  // These two give the record itself, also a deleted one.
  IsExistByClientAssignmentStudentID: (deviceID: number) => db.get('AssignmentStudent', deviceID),
  IsExistByAssignmentStudentID: (serverID: number) => db.with('AssignmentStudent', 'AssignmentStudentID', serverID)[0],
}
