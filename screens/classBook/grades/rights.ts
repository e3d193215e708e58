import { store } from '../../../app/state/store'
import { menu_types } from '../../../database/tables/capability'
import { Capability } from '../../../stores/capability'
import { capability_dontAccess } from '../../../texts/keys'
import { SnackBars, snackBarTypes } from '../../../utils/snackBars'

type Right = typeof menu_types.SUBMIT_GRADE | typeof menu_types.SUBMIT_EXAM

export const mayGrade = (right: Right = menu_types.SUBMIT_GRADE) =>
  Capability.IsExist(store.getState().userData.currentSchool, right)

/** The same for a press that would change something: the teacher is told why nothing happens. */
export function mayGradeOrTell(right?: Right) {
  const isAllowed = mayGrade(right)
  if (!isAllowed) SnackBars.show(snackBarTypes.error, capability_dontAccess)
  return isAllowed
}
