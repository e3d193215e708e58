import { screensKey } from '../../config/routes'

/** What the screens of this group are opened with. */
export interface ReportsParams {
  [screensKey.DailyReport]: object | undefined
  [screensKey.ManagementReport]: object | undefined
  [screensKey.StatisticalReport]: object | undefined
  [screensKey.StudentStatisticalReport]: object | undefined
  [screensKey.StudentStatisticalReportDetail]: object | undefined
  [screensKey.OnlineExam]: object | undefined
  [screensKey.Tamrik]: object | undefined
  [screensKey.AssignmentProfessional]: object | undefined
  [screensKey.ContentWebApp]: object | undefined
}
