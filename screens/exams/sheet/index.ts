import { screensKey } from '../../../config/routes'
import { ExamScoreViewPager } from './ExamScoreViewPager'
import { PreviewExamScore } from './PreviewExamScore'

export const sheetScreens = {
  [screensKey.ExamScoreViewPager]: ExamScoreViewPager,
  [screensKey.PreviewExamScore]: PreviewExamScore,
}
