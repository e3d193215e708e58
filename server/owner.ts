import { db } from '../database/db'
import { files } from '../platform/files'
import { keyValueStore } from '../platform/keyValueStore'
import { setClassGradeClear, setDraftsClear, setExamGradeClear } from '../state/actions'
import { store } from '../state/store'
import { forgetUnsentMessages } from './messenger/unsent'

const ownerKey = 'records.owner'

/**
 * Nothing of the last teacher stays: no record, whether the service has it or not, no typed grade, no half-written word, no
 * unsent message and no file.
 */
export function forgetTeacher() {
  store.dispatch(setClassGradeClear())
  store.dispatch(setExamGradeClear())
  store.dispatch(setDraftsClear())
  forgetUnsentMessages()
  db.DeleteAllTable({ unsentToo: true })
  keyValueStore.remove(ownerKey)
  // What a device can't delete now goes with the next teacher.
  files.clear().catch(() => undefined)
}

/**
 * The records on this device belong to one teacher. Those that a rejected session has left unsent are there again for
 * the same one; nobody else ever sees them.
 */
export function takeOverRecords(userID: number) {
  if (keyValueStore.get(ownerKey) === String(userID)) return
  forgetTeacher()
  keyValueStore.set(ownerKey, String(userID))
}
