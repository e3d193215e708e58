/*
 * Joins the session screen with three groups of screens; if a key occurred twice, the later spread
 * would win.
 */
import { screensKey } from '../../config/routes'
import { attendanceScreens } from './attendance'
import { ClassSession } from './ClassSession'
import { gradeScreens } from './grades'
import { recordScreens } from './records'

export const classBookScreens = {
  [screensKey.Process]: ClassSession,
  ...attendanceScreens,
  ...gradeScreens,
  ...recordScreens,
}
