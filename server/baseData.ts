import { setClassGradeClear, setExamGradeClear } from '../app/state/actions'
import { store } from '../app/state/store'
import { db } from '../database/db'
import { startNewSession } from './session'

/** Makes room for a full download. What the service lacks stays, and what was still under way stores nothing more. */
export function clearBaseData() {
  startNewSession()
  store.dispatch(setClassGradeClear())
  store.dispatch(setExamGradeClear())
  db.DeleteAllTableExpectUser()
}
