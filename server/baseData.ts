import { setExamGradeClear } from '../app/state/actions'
import { clearGradeList } from '../app/state/gradeList'
import { store } from '../app/state/store'
import { db } from '../database/db'
import { startNewSession } from './session'

/** Makes room for a full download. What the service lacks stays, and what was still under way stores nothing more. */
export function clearBaseData() {
  startNewSession()
  clearGradeList()
  store.dispatch(setExamGradeClear())
  db.DeleteAllTableExpectUser()
}
