import { db } from '../database/db'
import { setExamGradeClear } from '../state/actions'
import { clearGradeList } from '../state/gradeList'
import { store } from '../state/store'
import { startNewSession } from './session'

/** Makes room for a full download. What the service lacks stays, and what was still under way stores nothing more. */
export function clearBaseData() {
  startNewSession()
  clearGradeList()
  store.dispatch(setExamGradeClear())
  db.DeleteAllTableExpectUser()
}
