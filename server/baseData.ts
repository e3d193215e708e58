import { db } from '../database/db'
import { setExamGradeClear } from '../state/actions'
import { clearGradeList } from '../state/gradeList'
import { store } from '../state/store'
import { outdate } from '../stores/common/downloads'
import { startNewSession } from './session'

/**
 * Before a full download: everything counts as outdated, and stays in use until it has come anew. What was still under way
 * stores nothing more.
 */
export function outdateBaseData() {
  startNewSession()
  clearGradeList()
  store.dispatch(setExamGradeClear())
  outdate(db.contents)
}
