/*
 * Describes the table of assignments and derives its row type and column names from that one
 * description.
 */
import { describeTable, fieldNames, writtenColumns, type RowOf } from '../describe'

/**
 * `Table.put` demands a number in `ClientAssignmentID`, while `AssignmentID` may be missing. No
 * `indexes` are listed, so `Indexes` accepts `AssignmentID` alone.
 */
export const assignmentTable = describeTable({
  name: 'Assignment',
  key: 'ClientAssignmentID',
  serverId: 'AssignmentID',
  scope: 'FK_SemesterID',
  columns: {
    ClientAssignmentID: 'int',
    AssignmentID: 'int',
    FK_SchoolID: 'int',
    FK_CourseID: 'int',
    FK_SemesterID: 'int',
    FK_CreatorUserID: 'int',
    Title: 'text',
    Content: 'text',
    Type: 'int',
    DueDate: 'text',
    Status: 'int',
    IsDone: 'bool',
    CreatorIp: 'text',
    CreatorPort: 'int',
    ...writtenColumns,
  },
})
export type AssignmentModel = RowOf<typeof assignmentTable>

export const ASSIGNMENT = {
  TABLE_NAME: assignmentTable.name,
  ...fieldNames(assignmentTable.columns),
  TEMP_WITHATTACHMENT: 'WithAttachment',
  ASSIGNMENT_TYPE: { NONE: 0, NECESSARY: 1, OPTIONAL: 2 },
} as const
