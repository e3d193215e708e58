/*
 * Pairs the assignment screens with their route keys, the same screensKey values by which
 * `navigate` and `useParams` name a screen.
 */
import { screensKey } from '../../config/routes'
import { Assignment } from './Assignment'
import { AssignmentAddOrEdit } from './AssignmentAddOrEdit'
import { AssignmentDetail } from './AssignmentDetail'
import { AssignmentPreview } from './AssignmentPreview'

export const assignmentScreens = {
  [screensKey.Assignment]: Assignment,
  [screensKey.AssignmentPreview]: AssignmentPreview,
  [screensKey.AssignmentDetail]: AssignmentDetail,
  [screensKey.AssignmentAddOrEdit]: AssignmentAddOrEdit,
}
