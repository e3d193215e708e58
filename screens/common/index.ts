import { screensKey } from '../../config/routes'
import { CategoryLightBox } from './CategoryLightBox'
import { ClassLightBox } from './ClassChooser'
import { DialogCalendar } from './DialogCalendar'
import { WarningLightBox } from './WarningLightBox'

export const commonScreens = {
  [screensKey.Dialog_choose_class]: ClassLightBox,
  [screensKey.CategoryLightBox]: CategoryLightBox,
  [screensKey.Dialog_calendar]: DialogCalendar,
  [screensKey.WarningLightBox]: WarningLightBox,
}
