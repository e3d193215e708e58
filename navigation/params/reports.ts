import { screensKey } from '../../config/routes'

/** Called when the screen closes. */
interface Opened {
  onGoBack?: () => void
}

/** What the screens of this group are opened with. Web sections hand nothing back. */
export interface ReportsParams {
  [screensKey.StatisticalReport]: Opened | undefined
  [screensKey.DailyReport]: undefined
  [screensKey.StudentStatisticalReport]: undefined
  [screensKey.StudentStatisticalReportDetail]: { studentID: number; studentName: string }
  [screensKey.ManagementReport]: undefined
  /** The test mode tries other addresses than that of the section. */
  [screensKey.OnlineExam]: { isTestWebApp?: boolean } | undefined
  [screensKey.Tamrik]: undefined
  [screensKey.AssignmentProfessional]: undefined
  [screensKey.ContentWebApp]: undefined
}
