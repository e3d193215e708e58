/*
 * Ties the tables around assignments to their endpoints on the server. The factories of `common`
 * build each function once, while the module loads, from response words, a table name, a path and,
 * for downloads, the `Insert` that stores the rows. What remains for the caller is the user, the
 * token and either a semester or the rows to send. Attachments can only be downloaded here.
 */
import { ApiLabel } from '../../config/constants'
import { Assignment } from '../../stores/assignment'
import { AssignmentAttachment } from '../../stores/assignmentAttachment'
import { AssignmentClass } from '../../stores/assignmentClass'
import { AssignmentStudent } from '../../stores/assignmentStudent'
import { Attachment } from '../../stores/attachment'
import { rowsUpload, semesterDownload } from './common'

/**
 * An answer's `type` is one of these words. `as const` keeps them as literal types, which the
 * factories pass on to the caller.
 */
export const assignment_response = {
  assignmentSuccess: 'assignmentSuccess',
  assignmentError: 'assignmentError',
} as const
export const assignmentStudent_response = {
  assignmentStudentSuccess: 'assignmentStudentSuccess',
  assignmentStudentError: 'assignmentStudentError',
} as const
export const assignmentAttachment_response = {
  assignmentAttachmentSuccess: 'assignmentAttachmentSuccess',
  assignmentAttachmentError: 'assignmentAttachmentAttachmentError',
} as const
export const assignmentClass_response = {
  assignmentClassSuccess: 'assignmentClassSuccess',
  assignmentClassError: 'assignmentClassError',
} as const
export const attachment_response = {
  attachmentSuccess: 'attachmentSuccess',
  attachmentError: 'attachmentError',
} as const

/**
 * Each path below starts with this prefix.
 */
const v1 = ApiLabel()

/**
 * Called with semester 12, it sends 12 as `semesterID` and also uses it as the scope of the
 * download, so that semesters are kept apart.
 */
export const callGetAssignment = semesterDownload(
  assignment_response,
  'Assignment',
  `${v1}Assignment/GetAssignmentsBySemesterID`,
  Assignment.Insert,
)
/**
 * Gets no store function, unlike the download: it takes rows that the device already has.
 */
export const callPostAssignment = rowsUpload(assignment_response, 'Assignment', `${v1}Assignment/PostAssignments`)

export const callGetAssignmentStudent = semesterDownload(
  assignmentStudent_response,
  'AssignmentStudent',
  `${v1}AssignmentStudent/GetAssignmentStudentsBySemesterID`,
  AssignmentStudent.Insert,
)
export const callPostAssignmentStudent = rowsUpload(
  assignmentStudent_response,
  'AssignmentStudent',
  `${v1}AssignmentStudent/PostAssignmentStudents`,
)

export const callGetAssignmentAttachment = semesterDownload(
  assignmentAttachment_response,
  'AssignmentAttachment',
  `${v1}AssignmentAttachment/GetAssignmentAttachmentsBySemesterID`,
  AssignmentAttachment.Insert,
)
export const callPostAssignmentAttachment = rowsUpload(
  assignmentAttachment_response,
  'AssignmentAttachment',
  `${v1}AssignmentAttachment/PostAssignmentAttachments`,
)

/**
 * The table is called `AssignmentClass`, the service's path says `AssignmentSchoolClass`. Both
 * names are needed as they are.
 */
export const callGetAssignmentClass = semesterDownload(
  assignmentClass_response,
  'AssignmentClass',
  `${v1}AssignmentSchoolClass/GetAssignmentSchoolClassesBySemesterID`,
  AssignmentClass.Insert,
)
export const callPostAssignmentClass = rowsUpload(
  assignmentClass_response,
  'AssignmentClass',
  `${v1}AssignmentSchoolClass/PostAssignmentSchoolClasses`,
)

/** The records of files; the files themselves are uploaded one by one. */
export const callGetAttachment = semesterDownload(
  attachment_response,
  'Attachment',
  `${v1}Attachment/GetAttachmentsForAssignmentBySemesterID`,
  Attachment.Insert,
)
