import { describeTable, fieldNames, writtenColumns, type RowOf } from '../describe'

/** A file of an assignment: where it lies on this device and on the file host. */
export const attachmentTable = describeTable({
  name: 'Attachment',
  key: 'ClientAttachmentID',
  serverId: 'AttachmentID',
  ownColumns: ['Uri', 'IsDownload'],
  sameIn: ['Name', 'Length'],
  scope: { table: 'AssignmentAttachment', id: 'ClientAttachmentID', column: 'FK_ClientAttachmentID' },
  columns: {
    ClientAttachmentID: 'int',
    AttachmentID: 'int',
    CreatorUserID: 'int',
    Name: 'text',
    Uri: 'text',
    Url: 'text',
    Length: 'int',
    ExtensionType: 'int',
    MimeType: 'text',
    Visibility: 'int',
    Description: 'text',
    CreatorIp: 'text',
    Status: 'int',
    IsDownload: 'bool',
    ...writtenColumns,
  },
})
export type AttachmentModel = RowOf<typeof attachmentTable>

export const ATTACHMENT = {
  TABLE_NAME: attachmentTable.name,
  ...fieldNames(attachmentTable.columns),
  SENDTYPE: 'SendType',
  STATUSFILE: 'StatusFile',
  /** There is no type 2. */
  ATTACHMENT_EXTENSIONTYPE: { Other: 0, Document: 1, Pdf: 3, Audio: 4, Image: 5, Video: 6, Text: 7, URL: 8 },
  /** Whether a file's row offers to download it, opens it, or waits for a download under way. */
  TEMP_STATUS_FILE_TYPE: { DOWNLOAD: 'download', SHOW: 'show', LOADING: 'loading' },
} as const
