import { db } from '../database/db'
import type { ToStore } from '../database/tables'
import type { AssignmentAttachmentModel } from '../database/tables/assignmentAttachment'
import { Attachment } from './attachment'
import { writtenKind } from './common/kinds'
import { mayBeKnown, takeBack, storeOwn } from './common/ownRecords'

const linksOf = (assignmentDeviceID: number) =>
  db.with('AssignmentAttachment', 'FK_ClientAssignmentID', assignmentDeviceID).filter(({ IsDeleted }) => !IsDeleted)

/**
 * After links were taken back: a file without an id of the file host that no assignment has any more needn't be sent,
 * and neither need what is left of its links.
 */
export function dropUnusedFiles(links: readonly AssignmentAttachmentModel[]) {
  for (const deviceID of new Set(links.map(({ FK_ClientAttachmentID }) => FK_ClientAttachmentID))) {
    const file = db.get('Attachment', deviceID)
    if (!file || file.AttachmentID) continue
    const ofFile = db.with('AssignmentAttachment', 'FK_ClientAttachmentID', deviceID)
    if (ofFile.some(({ IsDeleted }) => !IsDeleted)) continue
    db.DeleteItems('Attachment', [file])
    db.DeleteItems(
      'AssignmentAttachment',
      ofFile.filter((link) => !mayBeKnown('AssignmentAttachment', link)),
    )
  }
}

/** Which files belong to an assignment. */
export const AssignmentAttachment = {
  ...writtenKind('AssignmentAttachment'),

  /** A new link, ready to be stored. */
  addAssignmentAttachment: (
    fields: Pick<
      ToStore<'AssignmentAttachment'>,
      'FK_ClientAssignmentID' | 'FK_AssignmentID' | 'FK_ClientAttachmentID'
    >,
  ): ToStore<'AssignmentAttachment'> => ({ ...fields, IsDeleted: false }),

  /** Stores new links, and known ones as they are now: a file is taken back by marking its link as deleted. */
  InsertClientAssignmentAttachments: (links: readonly ToStore<'AssignmentAttachment'>[]) =>
    db.write(() => {
      const deleted = storeOwn('AssignmentAttachment', links).filter(({ IsDeleted }) => IsDeleted)
      db.DeleteItems(
        'AssignmentAttachment',
        deleted.filter((link) => !mayBeKnown('AssignmentAttachment', link)),
      )
      dropUnusedFiles(deleted)
    }),

  DeleteByClientAssignmentID: (assignmentDeviceID: number) =>
    db.write(() => {
      const links = db.with('AssignmentAttachment', 'FK_ClientAssignmentID', assignmentDeviceID)
      takeBack('AssignmentAttachment', links)
      dropUnusedFiles(links)
    }),

  GetByClientAssignmentID: linksOf,

  /** The files of an assignment. */
  GetAttachments: (assignmentDeviceID: number) =>
    linksOf(assignmentDeviceID).flatMap(
      ({ FK_ClientAttachmentID }) => Attachment.GetByClientAttachmentID(FK_ClientAttachmentID) ?? [],
    ),

  GetLastClientAssignmentAttachmentID: () => db.greatestKey('AssignmentAttachment'),
  // These two give the record itself, also a deleted one.
  IsExistByClientAssignmentAttachmentID: (deviceID: number) => db.get('AssignmentAttachment', deviceID),
  IsExistByAssignmentAttachmentID: (serverID: number) =>
    db.with('AssignmentAttachment', 'AssignmentAttachmentID', serverID)[0],
}
