import { db } from '../database/db'
import { clearGradeList } from '../state/gradeList'
import { outdate } from '../stores/common/arrivals'
import { startNewSession } from './session'

/**
 * Before a full download: everything counts as outdated, and stays in use until it has come anew. What was still under way
 * stores nothing more.
 */
export function outdateBaseData() {
  startNewSession()
  clearGradeList()
  outdate(db.contents)
}
