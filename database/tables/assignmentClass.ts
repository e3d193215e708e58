/*
 * Describes the rows that tie an assignment to a class, and derives the row type and the name
 * constants from that one description, so the columns are listed in a single place. A row points
 * to its assignment twice: by the id on this device and by the server's id.
 */
import { describeTable, fieldNames, writtenColumns, type RowOf } from '../describe'

/** A class that gets an assignment. */
export const assignmentClassTable = describeTable({
  name: 'AssignmentClass',
  key: 'ClientAssignmentClassID',
  serverId: 'AssignmentClassID',
  indexes: ['FK_ClientAssignmentID', 'FK_AssignmentID'],
  parents: [{ table: 'Assignment', serverId: 'FK_AssignmentID', deviceId: 'FK_ClientAssignmentID' }],
  scope: { table: 'Assignment', id: 'FK_ClientAssignmentID' },
  once: { columns: ['FK_ClientAssignmentID', 'FK_ClassID'] },
  columns: {
    ClientAssignmentClassID: 'int',
    AssignmentClassID: 'int',
    FK_ClientAssignmentID: 'int',
    FK_AssignmentID: 'int',
    FK_ClassID: 'int',
    DueDate: 'text',
    Status: 'int',
    IsDone: 'bool',
    ...writtenColumns,
  },
})
export type AssignmentClassModel = RowOf<typeof assignmentClassTable>

/**
 * The spread comes after TABLE_NAME, so a column constant of that name would replace it. CLASS
 * comes last and names no column.
 */
export const ASSIGNMENTCLASS = {
  TABLE_NAME: assignmentClassTable.name,
  ...fieldNames(assignmentClassTable.columns),
  CLASS: 'Class',
} as const
