import { store } from '../../state/store'
import { Capability, type CapabilityCode } from '../../stores/capability'
import { capability_dontAccess } from '../../texts/keys'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'

/** Whether the current school, or another one, lets its teachers do something. */
export const isAllowed = (right: CapabilityCode, school = store.getState().userData.currentSchool) =>
  Capability.IsAllowed(school, right)

/** Tells a teacher why a press changes nothing. */
export const tellNoAccess = (tell = SnackBars.show) => tell(snackBarTypes.error, capability_dontAccess)

/** For a press that needs a right. */
export function isAllowedOrTell(right: CapabilityCode, tell = SnackBars.show) {
  const isGranted = isAllowed(right)
  if (!isGranted) tellNoAccess(tell)
  return isGranted
}
