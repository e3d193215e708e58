import { kelvoraPhoneNumber_show } from '../../../config/constants'
import { openOutside } from '../../../utils/links'

/** The phone asks before it dials. */
export const callSupport = () => openOutside(`tel:${kelvoraPhoneNumber_show}`)
