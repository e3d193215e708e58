import { db } from '../../../database/db'
import { openedWith } from '../../../screens/assignments/assignmentForm'
import { Assignment } from '../../../stores/assignment'
import type { ClassChoices } from '../../../stores/common/classLinks'

interface Changes {
  title?: string
  classes?: ClassChoices
  students?: ClassChoices
  /** The id that the service has given a file which is taken away. */
  withoutFile?: number
}

export const homeworkOn = () => ({
  /** Homework in its editor: the files that it shows, and the way to save it, which tells whether it could. */
  edit(assignmentID: number) {
    const stored = db.with('Assignment', 'AssignmentID', assignmentID)[0]
    const edited = stored && openedWith(stored.ClientAssignmentID)
    if (!edited) return undefined
    const { files } = edited
    const save = ({ title, withoutFile, ...changes }: Changes) => {
      const fields = { Title: title, IsDone: false } // The editor stores what has changed, no more.
      const dropped = files.find(({ FK_AttachmentID }) => FK_AttachmentID === withoutFile)?.FK_ClientAttachmentID
      return Assignment.saveAssignment(fields, { ...changes, files: dropped ? { [dropped]: false } : {} }, edited)
    }
    const shown = files.filter(({ FK_ClientAttachmentID }) => FK_ClientAttachmentID)
    return { save, fileIDs: shown.flatMap(({ FK_AttachmentID }) => FK_AttachmentID ?? []) }
  },

  isUnsent: (assignmentID: number) =>
    db.notSynced('Assignment').some(({ AssignmentID }) => AssignmentID === assignmentID),
  /** A link of the homework to a class, a student or a file. */
  isLinkUnsent: (table: 'AssignmentClass' | 'AssignmentStudent' | 'AssignmentAttachment', assignmentID: number) =>
    db.notSynced(table).some(({ FK_AssignmentID }) => FK_AssignmentID === assignmentID),
})
