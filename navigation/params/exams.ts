import { screensKey } from '../../config/routes'
import type { AssignmentModel } from '../../database/tables/assignment'
import type { CourseModel } from '../../database/tables/course'
import type { ExamModel } from '../../database/tables/exam'
import type { EditorParams } from './common'

/** Who opened a group of screens hears when the teacher leaves it. Inside the group, lists follow the records by themselves. */
interface Opened {
  onGoBack?: () => void
}

/** It stays with its class, whatever is chosen elsewhere meanwhile. */
interface ExamSheetParams {
  examID: number
  classID: number
}

/** Grades one student at a time: those of an exam, or those that stand typed for a class. */
type GradePagerParams =
  /** On request the pager turns to one student. */
  | ({ isClassGrade: false; studentID?: number } & ExamSheetParams)
  | { isClassGrade: true; examID?: undefined; classID?: undefined; studentID?: undefined }

/** What the screens of this group are opened with. Exams and assignments on view are named by their device ids. */
export interface ExamsParams {
  [screensKey.ExamPreview]: Opened | undefined
  [screensKey.ExamAddOrEdit]: EditorParams<{ examObject: ExamModel }>
  [screensKey.ExamWorkBook]: { examObject: ExamModel; classID: number }
  [screensKey.ExamScoreViewPager]: GradePagerParams
  [screensKey.PreviewExamScore]: ExamSheetParams
  [screensKey.Assignment]: Opened | undefined
  [screensKey.AssignmentPreview]: { item: CourseModel }
  [screensKey.AssignmentDetail]: { assignmentID: number }
  [screensKey.AssignmentAddOrEdit]: Opened & EditorParams<{ assignment: AssignmentModel }>
}
