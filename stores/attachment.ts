import { db } from '../database/db'
import type { ToStore } from '../database/tables'
import { writtenKind } from './common/kinds'
import { live } from './common/lists'
import { storeOwn } from './common/ownRecords'

/**
 * The files of assignments. A file is sent to the file host on its own; the id that the host gives it comes back as the
 * answer to that upload.
 */
export const Attachment = {
  ...writtenKind('Attachment'),

  /**
   * A new file keeps the id that it was given, because the link to its assignment already names it. The file host hears
   * of no deletions: that a file was taken back is told by its link.
   */
  InsertClientAttachment: (files: readonly ToStore<'Attachment'>[]) =>
    db.write(() => {
      const deleted = storeOwn('Attachment', files, { keepsGivenIds: true }).filter(({ IsDeleted }) => IsDeleted)
      db.DeleteItems(
        'Attachment',
        deleted.filter(({ AttachmentID }) => !AttachmentID),
      )
      for (const { ClientAttachmentID, AttachmentID } of deleted) {
        if (AttachmentID) db.InsertItem('Attachment', { ClientAttachmentID, IsSync: true })
      }
    }),

  /** Takes a file back that was never sent, and its links with it. The file itself stays on the device. */
  DeletePhysicalByClientAttachmentID: (deviceID: number) =>
    db.write(() => {
      const file = db.get('Attachment', deviceID)
      db.DeleteItems('Attachment', file ? [file] : [])
      db.DeleteItems('AssignmentAttachment', db.with('AssignmentAttachment', 'FK_ClientAttachmentID', deviceID))
    }),

  /** The file has arrived on this device, which is nothing to tell the server. */
  UpdateStatusDownloadComplete(deviceID: number) {
    if (db.get('Attachment', deviceID)) db.InsertItem('Attachment', { ClientAttachmentID: deviceID, IsDownload: true })
  },

  GetByClientAttachmentID: (deviceID?: number | null) => live(db.get('Attachment', deviceID)),
  GetLastClientAttachmentID: () => db.greatestKey('Attachment'),
  // These two give the record itself, also a deleted one.
  IsExistByClientAttachmentID: (deviceID: number) => db.get('Attachment', deviceID),
  IsExistByAttachmentID: (serverID: number) => db.with('Attachment', 'AttachmentID', serverID)[0],
}
