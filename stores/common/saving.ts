import { StorageFailure, write } from '../../database/transactions'
import type { TextKey } from '../../texts/fa'
import { global_notStored } from '../../texts/keys'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'

/**
 * Stores what the teacher has entered, all of it or nothing. False when the device has no room for it: the teacher has
 * been told then, and what was typed must stay on the screen.
 */
export function tryToStore(work: () => void, refusal: TextKey = global_notStored) {
  try {
    write(work)
    return true
  } catch (error) {
    if (!(error instanceof StorageFailure)) throw error
    SnackBars.show(snackBarTypes.error, refusal)
    return false
  }
}
