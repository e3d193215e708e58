/*
 * Maps route keys to the exam screens, taking in the map of the sheet folder, for registering them
 * together.
 */
import { screensKey } from '../../config/routes'
import { ExamAddOrEdit } from './ExamAddOrEdit'
import { ExamPreview } from './ExamPreview'
import { ExamWorkBook } from './ExamWorkBook'
import { sheetScreens } from './sheet'

export const examScreens = {
  [screensKey.ExamPreview]: ExamPreview,
  [screensKey.ExamAddOrEdit]: ExamAddOrEdit,
  [screensKey.ExamWorkBook]: ExamWorkBook,
  ...sheetScreens,
}
