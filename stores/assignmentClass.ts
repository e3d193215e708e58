import { db } from '../database/db'
import type { ToStore } from '../database/tables'
import { Class } from './class'
import { classLinkKind, withClass } from './common/classLinks'
import { writtenKind } from './common/kinds'
import { takeBack, storeOwn } from './common/ownRecords'

const linksOf = (assignmentDeviceID: number) =>
  db.with('AssignmentClass', 'FK_ClientAssignmentID', assignmentDeviceID).filter(({ IsDeleted }) => !IsDeleted)

/** Which classes get an assignment. */
export const AssignmentClass = {
  ...writtenKind('AssignmentClass'),
  ...classLinkKind('AssignmentClass'),

  /** A new link, ready to be stored. */
  addAssignmentClass: (
    fields: Pick<ToStore<'AssignmentClass'>, 'FK_ClientAssignmentID' | 'FK_ClassID' | 'DueDate'>,
  ): ToStore<'AssignmentClass'> => ({ ...fields, IsDeleted: false }),

  /** Stores new links, and known ones as they are now: a class is taken back by marking its link as deleted. */
  InsertClientAssignmentClass: (links: readonly ToStore<'AssignmentClass'>[]) =>
    void storeOwn('AssignmentClass', links),

  DeleteByClientAssignmentID: (assignmentDeviceID: number) =>
    void takeBack('AssignmentClass', db.with('AssignmentClass', 'FK_ClientAssignmentID', assignmentDeviceID)),

  /** The links of an assignment, as copies for the editor. */
  GetByClientAssignmentID: (assignmentDeviceID: number) => withClass(linksOf(assignmentDeviceID)),

  /** The classes of an assignment. */
  GetClassByClientAssignmentID: (assignmentDeviceID: number) =>
    linksOf(assignmentDeviceID).flatMap(({ FK_ClassID }) => Class.GetByClassID(FK_ClassID) ?? []),

  /** The links of a class, those that were taken back too. */
  GetAssignmentListByClassID: (classID: number) => db.query('AssignmentClass', { FK_ClassID: classID }),

  GetLastClientAssignmentClassID: () => db.greatestKey('AssignmentClass'),
  // These two give the record itself, also a deleted one.
  IsExistByClientAssignmentClassID: (deviceID: number) => db.get('AssignmentClass', deviceID),
  IsExistByAssignmentClassID: (serverID: number) => db.with('AssignmentClass', 'AssignmentClassID', serverID)[0],
}
