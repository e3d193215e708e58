import { SnackBars, type SnackBarType } from '../../utils/snackBars'

/** A short message that leaves the home screen's footer free. */
export const showNotice = (type: SnackBarType, text?: string) => SnackBars.show(type, text, { aboveFooter: true })
