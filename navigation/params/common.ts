import { screensKey } from '../../config/routes'
import type { CategoryModel } from '../../database/tables/category'
import type { CurrentDate } from '../../state/userData'
import type { CategorySection } from '../../stores/category'
import type { ProcessParams } from './classBook'

export type CalendarParams =
  | { returnType?: false; onGoBack?: () => void }
  /** The chosen day only comes back; the current date of the application stays. The calendar opens on `date`. */
  | { returnType: true; date?: string; onGoBack: (date: CurrentDate) => void }

/** What an editor is opened for. */
export const pageType = { add: 0, edit: 1 } as const

/** An editor for something new, or for what is handed over. */
export type EditorParams<Edited> =
  | ({ pageType?: typeof pageType.add } & { [name in keyof Edited]?: undefined })
  | ({ pageType: typeof pageType.edit } & Edited)

/** What a warning is about: grades that would be replaced, grades that were moved, data that must be sent first. */
export const WorkbookWarning_Type = { replace: 1, success: 2, syncData: 3 } as const

export interface WarningParams {
  pageType?: (typeof WorkbookWarning_Type)[keyof typeof WorkbookWarning_Type]
  /** Two finished texts in place of the usual ones; only where data must be sent first. */
  descriptions?: readonly string[]
  onPressSubmit?: () => void
  isOnPressSubmitWithoutBack?: boolean
  onPressBack?: () => void
  isOnPressBackWithGoBack?: boolean
}

/** The light box of categories lets choose one, or adds one. */
export const categoryLightBoxType = { showCategories: 'showCategories', addCategory: 'addCategory' } as const

export type CategoryParams =
  | {
      displayType: typeof categoryLightBoxType.showCategories
      categorySection: CategorySection
      onGoBack: (category: CategoryModel) => void
    }
  | { displayType: typeof categoryLightBoxType.addCategory; section: CategorySection }

/** What the boxes are opened with that several groups of screens share. */
export interface CommonParams {
  [screensKey.Dialog_choose_class]: { onGoBack?: ProcessParams['onGoBack'] } | undefined
  [screensKey.Dialog_calendar]: CalendarParams
  [screensKey.WarningLightBox]: WarningParams
  [screensKey.CategoryLightBox]: CategoryParams
}
