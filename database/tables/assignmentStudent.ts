/*
 * Describes the rows that give an assignment to one student, with the row type and the name
 * constants derived from the same description. It is built like the table for classes: the
 * assignment is referred to by a device id and a server id, and the device id together with the
 * student identifies the row.
 */
import { describeTable, fieldNames, writtenColumns, type RowOf } from '../describe'

/** A single student who gets an assignment. */
export const assignmentStudentTable = describeTable({
  name: 'AssignmentStudent',
  key: 'ClientAssignmentStudentID',
  serverId: 'AssignmentStudentID',
  indexes: ['FK_ClientAssignmentID', 'FK_AssignmentID'],
  parents: [{ table: 'Assignment', serverId: 'FK_AssignmentID', deviceId: 'FK_ClientAssignmentID' }],
  scope: { table: 'Assignment', id: 'FK_ClientAssignmentID' },
  once: { columns: ['FK_ClientAssignmentID', 'FK_StudentID'] },
  columns: {
    ClientAssignmentStudentID: 'int',
    AssignmentStudentID: 'int',
    FK_AssignmentID: 'int',
    FK_ClientAssignmentID: 'int',
    FK_StudentID: 'int',
    DueDate: 'text',
    Status: 'int',
    IsDone: 'bool',
    CreatorIp: 'text',
    CreatorPort: 'int',
    ...writtenColumns,
  },
})
/**
 * Follows the description by itself: a column added to or removed from the table changes this type
 * without an edit here.
 */
export type AssignmentStudentModel = RowOf<typeof assignmentStudentTable>

export const ASSIGNMENTSTUDENT = {
  TABLE_NAME: assignmentStudentTable.name,
  ...fieldNames(assignmentStudentTable.columns),
} as const
