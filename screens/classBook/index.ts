import { screensKey } from '../../config/routes'
import { attendanceScreens } from './attendance'
import { ClassLightBox } from './ClassChooser'
import { ClassSession } from './ClassSession'
import { DialogCalendar } from './DialogCalendar'
import { gradeScreens } from './grades'
import { recordScreens } from './records'
import { WarningLightBox } from './WarningLightBox'

export const classBookScreens = {
  [screensKey.Process]: ClassSession,
  [screensKey.Dialog_choose_class]: ClassLightBox,
  [screensKey.Dialog_calendar]: DialogCalendar,
  [screensKey.WarningLightBox]: WarningLightBox,
  ...attendanceScreens,
  ...gradeScreens,
  ...recordScreens,
}
