import { ApiLabel } from '../../config/constants'
import { Assignment } from '../../stores/assignment'
import { AssignmentAttachment } from '../../stores/assignmentAttachment'
import { AssignmentClass } from '../../stores/assignmentClass'
import { AssignmentStudent } from '../../stores/assignmentStudent'
import { Attachment } from '../../stores/attachment'
import { rowsUpload, semesterDownload } from './downloads'

export const assignment_response = { assignmentSuccess: 'assignmentSuccess', assignmentError: 'assignmentError' } as const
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
export const attachment_response = { attachmentSuccess: 'attachmentSuccess', attachmentError: 'attachmentError' } as const

const assignmentTypes = { success: assignment_response.assignmentSuccess, error: assignment_response.assignmentError }
const studentTypes = {
  success: assignmentStudent_response.assignmentStudentSuccess,
  error: assignmentStudent_response.assignmentStudentError,
}
const attachmentLinkTypes = {
  success: assignmentAttachment_response.assignmentAttachmentSuccess,
  error: assignmentAttachment_response.assignmentAttachmentError,
}
const classTypes = {
  success: assignmentClass_response.assignmentClassSuccess,
  error: assignmentClass_response.assignmentClassError,
}

const v1 = ApiLabel()

export const callGetAssignment = semesterDownload(
  assignmentTypes,
  'Assignment',
  `${v1}Assignment/GetAssignmentsBySemesterID`,
  Assignment.Insert,
)
export const callPostAssignment = rowsUpload(assignmentTypes, 'Assignment', `${v1}Assignment/PostAssignments`)

export const callGetAssignmentStudent = semesterDownload(
  studentTypes,
  'AssignmentStudent',
  `${v1}AssignmentStudent/GetAssignmentStudentsBySemesterID`,
  AssignmentStudent.Insert,
)
export const callPostAssignmentStudent = rowsUpload(
  studentTypes,
  'AssignmentStudent',
  `${v1}AssignmentStudent/PostAssignmentStudents`,
)

export const callGetAssignmentAttachment = semesterDownload(
  attachmentLinkTypes,
  'AssignmentAttachment',
  `${v1}AssignmentAttachment/GetAssignmentAttachmentsBySemesterID`,
  AssignmentAttachment.Insert,
)
export const callPostAssignmentAttachment = rowsUpload(
  attachmentLinkTypes,
  'AssignmentAttachment',
  `${v1}AssignmentAttachment/PostAssignmentAttachments`,
)

export const callGetAssignmentClass = semesterDownload(
  classTypes,
  'AssignmentClass',
  `${v1}AssignmentSchoolClass/GetAssignmentSchoolClassesBySemesterID`,
  AssignmentClass.Insert,
)
export const callPostAssignmentClass = rowsUpload(
  classTypes,
  'AssignmentClass',
  `${v1}AssignmentSchoolClass/PostAssignmentSchoolClasses`,
)

/** The records of files; the files themselves are uploaded one by one. */
export const callGetAttachment = semesterDownload(
  { success: attachment_response.attachmentSuccess, error: attachment_response.attachmentError },
  'Attachment',
  `${v1}Attachment/GetAttachmentsForAssignmentBySemesterID`,
  Attachment.Insert,
)
