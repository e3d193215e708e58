import { screensKey } from '../../../config/routes'
import { AttendanceLightBox } from './AttendanceLightBox'
import { DelayTimeLightBox } from './DelayTimeLightBox'
import { StudentAttendances } from './StudentAttendances'

export const attendanceScreens = {
  [screensKey.StudentAttendances]: StudentAttendances,
  [screensKey.DelayTimeLightBox]: DelayTimeLightBox,
  [screensKey.AttendanceLightBox]: AttendanceLightBox,
}
