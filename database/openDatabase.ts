import { openRowStorage } from '../platform/rowStorage'
import type { StorageTrouble } from '../platform/rowStorageContract'
import { createChannel } from '../utils/channel'
import { tableNames } from './tables'
import { readAhead, setStorage } from './transactions'

let trouble: StorageTrouble | undefined
const changes = createChannel()

/** The browser takes no records at present: what the server lacks rests in this page alone. */
export const storageTrouble = { now: () => trouble, subscribe: changes.listen }

/**
 * Opens the stored records; must be done before the first store is asked. Where another tab of the browser holds them,
 * nothing opens and `whenFree` tells when a fresh start can take them over.
 */
export async function openDatabase(): Promise<{ isOpen: true } | { isOpen: false; whenFree: Promise<void> }> {
  const opened = await openRowStorage(tableNames, (now) => {
    trouble = now
    changes.send()
  })
  if (!('storage' in opened)) return { isOpen: false, whenFree: opened.whenFree }
  setStorage(opened.storage)
  readAhead()
  return { isOpen: true }
}
