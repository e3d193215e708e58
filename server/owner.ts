import { db } from '../database/db'
import { files } from '../platform/files'
import { setClassGradeClear, setDraftsClear, setExamGradeClear } from '../state/actions'
import { store } from '../state/store'
import { teacher } from '../stores/common/teacher'
import { forgetUnsentMessages } from './messenger/unsent'

/**
 * Nothing of the last teacher stays: no record, whether the service has it or not, no typed grade, no half-written word, no
 * unsent message and no file.
 */
export function forgetTeacher() {
  store.dispatch(setClassGradeClear())
  store.dispatch(setExamGradeClear())
  store.dispatch(setDraftsClear())
  db.DeleteAllTable({ unsentToo: true })
  forgetUnsentMessages()
  teacher.forget()
  // What a device can't delete now goes with the next teacher.
  files.clear().catch(() => undefined)
}

/**
 * The records on this device belong to one teacher. Those that a rejected session has left unsent are there again for
 * the same one; nobody else ever sees them.
 */
export function takeOverRecords(userID: number) {
  if (teacher.is(userID)) return
  forgetTeacher()
  teacher.set(userID)
}
