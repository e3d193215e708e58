/*
 * Ties each web section's screen key to the component that draws it, so that a screen can be found
 * by its key.
 */
import { screensKey } from '../../config/routes'
import { OnlineExam } from './OnlineExam'
import { AssignmentProfessional, ContentWebApp, ManagementReport, Tamrik } from './sections'

export const webAppScreens = {
  [screensKey.ManagementReport]: ManagementReport,
  [screensKey.OnlineExam]: OnlineExam,
  [screensKey.Tamrik]: Tamrik,
  [screensKey.AssignmentProfessional]: AssignmentProfessional,
  [screensKey.ContentWebApp]: ContentWebApp,
}
