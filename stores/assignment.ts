import { db } from '../database/db'
import { not } from '../database/filter'
import type { ToStore } from '../database/tables'
import type { AssignmentModel } from '../database/tables/assignment'
import type { AssignmentAttachmentModel } from '../database/tables/assignmentAttachment'
import type { AssignmentClassModel } from '../database/tables/assignmentClass'
import type { AssignmentStudentModel } from '../database/tables/assignmentStudent'
import { assignmentDetail_delete_error } from '../texts/keys'
import { AssignmentAttachment, dropUnusedFiles } from './assignmentAttachment'
import { AssignmentClass } from './assignmentClass'
import { AssignmentStudent } from './assignmentStudent'
import { choiceOf, type ClassChoices } from './common/classLinks'
import { firstUpdateDate, writtenKind } from './common/kinds'
import { storeLinks } from './common/links'
import { live } from './common/lists'
import { changeOf, deletionOf, takeBack, storeOwn } from './common/ownRecords'
import { tryToStore } from './common/saving'
import { studentsOfLesson } from './students'

/** The assignments of a course, the newest first, each with whether it has files. */
const ofCourse = (
  semesterID: number,
  courseID: number,
  isMeant: (assignment: AssignmentModel) => boolean = () => true,
) =>
  db
    .QueryByMultiFilter(
      'Assignment',
      [{ FK_SemesterID: semesterID, FK_CourseID: courseID, IsDeleted: not(true) }],
      'CreateDate',
    )
    .filter(isMeant)
    .map((assignment) => ({
      ...assignment,
      WithAttachment: Assignment.GetAttachmentCount(assignment.ClientAssignmentID) > 0,
    }))

/** Who gets an assignment, and with what. */
interface Contents {
  classes?: ClassChoices
  students?: ClassChoices
  /** By the device ids of stored files. */
  files?: ClassChoices
  newFiles?: readonly ToStore<'Attachment'>[]
}

/** An assignment in the editor: the record and its links as they were when it opened. */
export interface EditedAssignment {
  assignment: AssignmentModel
  files: readonly AssignmentAttachmentModel[]
  classes: readonly AssignmentClassModel[]
  students: readonly AssignmentStudentModel[]
}

export const Assignment = {
  ...writtenKind('Assignment'),
  GetFirstUpdateDate: (semesterID: number) => firstUpdateDate('Assignment', semesterID),

  InsertClientAssignments: (assignments: readonly ToStore<'Assignment'>[]) => void storeOwn('Assignment', assignments),

  /** Stores an assignment with its files and receivers, all of it or nothing; false when the device is full. */
  saveAssignment: (fields: ToStore<'Assignment'>, contents: Contents, edited?: EditedAssignment) =>
    tryToStore(() => {
      const { classes = {}, students = {}, files = {}, newFiles = [] } = contents
      const deletedOn = edited && deletionOf('Assignment', edited.assignment)
      const [assignment] = storeOwn('Assignment', [edited ? changeOf('Assignment', edited.assignment, fields) : fields])
      const added = storeOwn('Attachment', newFiles).map(({ ClientAttachmentID }) => ClientAttachmentID)
      const owner = { of: 'FK_ClientAssignmentID', id: assignment?.ClientAssignmentID, deletedOn } as const
      const link = { FK_ClientAssignmentID: assignment?.ClientAssignmentID }
      // Receivers that are added later have no day of their own: they get the assignment's.
      const receiver = { ...link, DueDate: edited ? undefined : fields.DueDate }
      storeLinks('AssignmentAttachment', {
        ...owner,
        column: 'FK_ClientAttachmentID',
        choices: { ...files, ...choiceOf(added) },
        seen: edited?.files,
        create: (FK_ClientAttachmentID) => ({ ...link, FK_ClientAttachmentID }),
      })
      dropUnusedFiles(edited?.files ?? [])
      storeLinks('AssignmentClass', {
        ...owner,
        column: 'FK_ClassID',
        choices: classes,
        seen: edited?.classes,
        create: (FK_ClassID) => ({ ...receiver, FK_ClassID }),
      })
      storeLinks('AssignmentStudent', {
        ...owner,
        column: 'FK_StudentID',
        choices: students,
        seen: edited?.students,
        create: (FK_StudentID) => ({ ...receiver, FK_StudentID }),
      })
    }),

  /** Takes an assignment back with all that belongs to it; false when the device is full. */
  deleteAssignment: (deviceID: number) =>
    tryToStore(() => {
      AssignmentAttachment.DeleteByClientAssignmentID(deviceID) // Files that nobody needs any more go with their links.
      AssignmentClass.DeleteByClientAssignmentID(deviceID)
      AssignmentStudent.DeleteByClientAssignmentID(deviceID)
      Assignment.DeleteByClientAssignmentID(deviceID)
    }, assignmentDetail_delete_error),

  /** Its links are taken back by their own stores. */
  DeleteByClientAssignmentID: (deviceID: number) =>
    void takeBack('Assignment', db.query('Assignment', { ClientAssignmentID: deviceID })),

  /** The assignments of a course, or those of them with these server ids; an empty id asks for those not sent yet. */
  GetAssignments: (semesterID: number, courseID: number, serverIDs: readonly (number | null | undefined)[] = []) =>
    ofCourse(
      semesterID,
      courseID,
      ({ AssignmentID }) => serverIDs.length === 0 || serverIDs.some((id) => (id ?? undefined) === AssignmentID),
    ),

  /** The assignments of a course that a class or one of its students gets, whether the server has them yet or not. */
  GetAssignmentsOfClass(semesterID: number, courseID: number, classID: number) {
    const studentIDs = (studentsOfLesson(classID) ?? []).map(({ StudentID }) => StudentID)
    const links = [
      ...AssignmentClass.GetAssignmentListByClassID(classID).filter(({ IsDeleted }) => !IsDeleted),
      ...(studentIDs.length > 0 ? AssignmentStudent.GetAssignmentListByStudentID(studentIDs) : []),
    ]
    const serverIDs = new Set(links.flatMap(({ FK_AssignmentID }) => FK_AssignmentID || []))
    const deviceIDs = new Set(links.flatMap((link) => (link.FK_AssignmentID ? [] : (link.FK_ClientAssignmentID ?? []))))
    return ofCourse(
      semesterID,
      courseID,
      ({ AssignmentID = 0, ClientAssignmentID }) => serverIDs.has(AssignmentID) || deviceIDs.has(ClientAssignmentID),
    )
  },

  GetByClientAssignmentID: (deviceID?: number | null) => live(db.get('Assignment', deviceID)),
  GetAttachmentCount: (deviceID: number) => AssignmentAttachment.GetByClientAssignmentID(deviceID).length,

  GetLastClientAssignmentID: () => db.greatestKey('Assignment'),
  // These two give the record itself, also a deleted one.
  IsExistByClientAssignmentID: (deviceID: number) => db.get('Assignment', deviceID),
  IsExistByAssignmentID: (serverID: number) => db.with('Assignment', 'AssignmentID', serverID)[0],
}
