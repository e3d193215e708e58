import { openRowStorage } from '../platform/rowStorage'
import { createChannel } from '../utils/channel'
import { tableNames } from './tables'
import { readAhead, useStorage } from './transactions'

let isRefusing = false
const changes = createChannel()

/** The browser takes no records at present: what the server lacks rests in this page alone. */
export const storageTrouble = { isOn: () => isRefusing, subscribe: changes.listen }

/**
 * Opens the stored records; must be done before the first store is asked. Where another tab of the browser holds them,
 * nothing opens and `whenFree` tells when a fresh start can take them over.
 */
export async function openDatabase(): Promise<{ isOpen: true } | { isOpen: false; whenFree: Promise<void> }> {
  const opened = await openRowStorage(tableNames, (isTrouble) => {
    isRefusing = isTrouble
    changes.send()
  })
  if (!('storage' in opened)) return { isOpen: false, whenFree: opened.whenFree }
  useStorage(opened.storage)
  readAhead()
  return { isOpen: true }
}
