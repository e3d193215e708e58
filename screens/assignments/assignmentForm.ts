import type { Refusal } from '../../components/useFormFields'
import type { ToStore } from '../../database/tables'
import type { AssignmentModel } from '../../database/tables/assignment'
import { Assignment, type EditedAssignment } from '../../stores/assignment'
import { AssignmentAttachment } from '../../stores/assignmentAttachment'
import { AssignmentClass } from '../../stores/assignmentClass'
import { AssignmentStudent } from '../../stores/assignmentStudent'
import type { ClassChoices } from '../../stores/common/classLinks'
import { Course } from '../../stores/course'
import {
  assignment_add_alert_attachmentordescription,
  assignment_add_alert_classorstudent,
  assignment_add_alert_title,
  assignment_alert_chooseCourse,
} from '../../texts/keys'
import { GetCurrentDate } from '../../utils/dates'
import type { ChosenFile } from '../../utils/fileTypes'

/** What is entered about an assignment. */
export interface AssignmentForm {
  readonly title: string
  /** Missing while an assignment that came without one isn't given one. */
  readonly description?: string
  readonly courseID?: number
  /** Missing until one is chosen: then it is the day on which the assignment is saved. */
  readonly dueDate?: string
  readonly classes: ClassChoices
  readonly students: ClassChoices
  /** Stored files that were taken away here, by their device ids. */
  readonly files: ClassChoices
  /** Files that were chosen here and aren't stored yet. */
  readonly newFiles: readonly ChosenFile[]
}

const noChoices: ClassChoices = {}
const noFiles: readonly ChosenFile[] = []

export const dueDateOf = ({ dueDate }: AssignmentForm) => dueDate ?? GetCurrentDate(5)

/** What the editor opens with; an assignment whose course has gone asks for another one. */
export function formOf(assignment?: AssignmentModel): AssignmentForm {
  return {
    title: assignment?.Title ?? '',
    description: assignment ? (assignment.Content ?? undefined) : '',
    courseID: Course.GetByCourseID(assignment?.FK_CourseID)?.CourseID,
    dueDate: assignment?.DueDate ?? undefined,
    classes: noChoices,
    students: noChoices,
    files: noChoices,
    newFiles: noFiles,
  }
}

export function openedWith(assignmentID: number): EditedAssignment | undefined {
  const assignment = Assignment.GetByClientAssignmentID(assignmentID)
  return (
    assignment && {
      assignment,
      files: AssignmentAttachment.GetByClientAssignmentID(assignmentID),
      classes: AssignmentClass.GetByClientAssignmentID(assignmentID),
      students: AssignmentStudent.GetByClientAssignmentID(assignmentID),
    }
  )
}

export type FieldName = 'title' | 'course' | 'description' | 'receivers'

/** The first thing that keeps an assignment from being stored. */
export function refusalOf(form: AssignmentForm, receivers: number, files: number): Refusal<FieldName> | undefined {
  const { title, courseID, description } = form
  if (!title) return { field: 'title', reason: assignment_add_alert_title }
  if (!courseID) return { field: 'course', reason: assignment_alert_chooseCourse }
  if (receivers === 0) return { field: 'receivers', reason: assignment_add_alert_classorstudent }
  if (description === '' && files === 0) {
    return { field: 'description', reason: assignment_add_alert_attachmentordescription }
  }
  return undefined
}

/** The chosen files as records. */
export const filesOf = ({ newFiles }: AssignmentForm, userID: number) =>
  newFiles.map(({ uri, name, size, type }): ToStore<'Attachment'> => ({
    CreatorUserID: userID,
    Name: name,
    MimeType: type,
    Length: size,
    Uri: uri,
  }))
