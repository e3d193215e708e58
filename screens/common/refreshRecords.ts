import { currentSession } from '../../server/session'
import { getBaseData } from '../../server/sync/download'
import { setChangeSemester } from '../../state/actions'
import { fillValues } from '../../state/selection'
import { credentials, store } from '../../state/store'

/** The quiet download. It gives way to any run that the teacher starts. */
export async function refreshRecords() {
  const session = currentSession()
  const changed = await getBaseData(...credentials(), false)
  if (session.isEnded) return
  fillValues(true)
  if (changed) store.dispatch(setChangeSemester({ isChangeSemester: true, ...changed }))
}
