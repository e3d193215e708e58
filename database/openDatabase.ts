import { openRowStorage } from '../platform/rowStorage'
import { global_notStored } from '../texts/keys'
import { SnackBars, snackBarTypes } from '../utils/snackBars'
import { tableNames } from './tables'
import { readAhead, useStorage } from './transactions'

/**
 * Opens the stored records; must be done before the first store is asked. Where another tab of the browser holds them,
 * nothing opens and `whenFree` tells when a fresh start can take them over.
 */
export async function openDatabase(): Promise<{ isOpen: true } | { isOpen: false; whenFree: Promise<void> }> {
  const onRefused = () => SnackBars.show(snackBarTypes.error, global_notStored)
  const opened = await openRowStorage(tableNames, onRefused)
  if (!('storage' in opened)) return { isOpen: false, whenFree: opened.whenFree }
  useStorage(opened.storage)
  readAhead()
  return { isOpen: true }
}
