/*
 * Ties the route keys of the four report screens to their components, so that they can be
 * registered together.
 */
import { screensKey } from '../../config/routes'
import { DailyReport } from './DailyReport'
import { StatisticalReport } from './StatisticalReport'
import { StudentStatisticalReport } from './StudentStatisticalReport'
import { StudentStatisticalReportDetail } from './StudentStatisticalReportDetail'

/**
 * The tabs and cards aren't listed, as they are drawn inside these screens and have no route of
 * their own.
 */
export const reportScreens = {
  [screensKey.StatisticalReport]: StatisticalReport,
  [screensKey.DailyReport]: DailyReport,
  [screensKey.StudentStatisticalReport]: StudentStatisticalReport,
  [screensKey.StudentStatisticalReportDetail]: StudentStatisticalReportDetail,
}
