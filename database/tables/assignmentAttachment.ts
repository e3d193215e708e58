/*
 * Describes the rows that link an assignment to an attachment, and derives their type and column
 * names. Either side is named by a device id and a server id, and these four columns are indexed,
 * so links can be found by whichever id is at hand. The scope and the `once` pair go by the device
 * ids.
 */
import { describeTable, fieldNames, writtenColumns, type RowOf } from '../describe'

/** A file that belongs to an assignment. */
export const assignmentAttachmentTable = describeTable({
  name: 'AssignmentAttachment',
  key: 'ClientAssignmentAttachmentID',
  serverId: 'AssignmentAttachmentID',
  changeDate: 'CreateDate',
  indexes: ['FK_ClientAssignmentID', 'FK_AssignmentID', 'FK_ClientAttachmentID', 'FK_AttachmentID'],
  parents: [
    { table: 'Assignment', serverId: 'FK_AssignmentID', deviceId: 'FK_ClientAssignmentID' },
    { table: 'Attachment', serverId: 'FK_AttachmentID', deviceId: 'FK_ClientAttachmentID' },
  ],
  scope: { table: 'Assignment', id: 'FK_ClientAssignmentID' },
  once: { columns: ['FK_ClientAssignmentID', 'FK_ClientAttachmentID'] },
  columns: {
    ClientAssignmentAttachmentID: 'int',
    AssignmentAttachmentID: 'int',
    FK_ClientAssignmentID: 'int',
    FK_AssignmentID: 'int',
    FK_ClientAttachmentID: 'int',
    FK_AttachmentID: 'int',
    ...writtenColumns,
  },
})
export type AssignmentAttachmentModel = RowOf<typeof assignmentAttachmentTable>

export const ASSIGNMENTATTACHMENT = {
  TABLE_NAME: assignmentAttachmentTable.name,
  ...fieldNames(assignmentAttachmentTable.columns),
} as const
