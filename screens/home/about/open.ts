import { kelvoraPhoneNumber_show } from '../../../config/constants'
import { openLink } from '../../../utils/links'
import { SnackBars, snackBarTypes } from '../../../utils/snackBars'

/** Opens an address outside the application, and says so where nothing can. */
export async function openOutside(address: string) {
  if (await openLink(address)) return
  SnackBars.show(snackBarTypes.error, "can't open the site", { translate: false })
}

/** The phone asks before it dials. */
export const callSupport = () => openOutside(`tel:${kelvoraPhoneNumber_show}`)
