import { screensKey } from '../../config/routes'

/** What the screens of this group are opened with. */
export interface ExamsParams {
  [screensKey.ExamPreview]: object | undefined
  [screensKey.ExamAddOrEdit]: object | undefined
  [screensKey.ExamWorkBook]: object | undefined
  [screensKey.PreviewExamScore]: object | undefined
  [screensKey.ExamScoreViewPager]: object | undefined
  [screensKey.AssignmentPreview]: object | undefined
  [screensKey.Assignment]: object | undefined
  [screensKey.AssignmentAddOrEdit]: object | undefined
  [screensKey.AssignmentDetail]: object | undefined
}
