import { class_notExistClass } from '../../texts/keys'
import { SnackBars, snackBarTypes, type SnackBarType } from '../../utils/snackBars'
import type { Home } from './useDashboard'

/** A short message that leaves the home screen's footer free. */
export const showNotice = (type: SnackBarType, text?: string) => SnackBars.show(type, text, { aboveFooter: true })

/** Where a balloon above the footer leads to a first class, the message leaves that free instead. */
export const showNoClass = ({ isAddClassGuide }: Home) =>
  SnackBars.show(snackBarTypes.error, class_notExistClass, { aboveFooter: !isAddClassGuide })
