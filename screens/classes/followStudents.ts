import type { OnlineStudent } from '../../server/endpoints/classManagement'
import { setSettingAddedNewStudent } from '../../state/actions'
import { store } from '../../state/store'
import { createChannel } from '../../utils/channel'

export interface ChangedStudent {
  /** The class to which the student was added. */
  readonly classID?: number
  /** Of a student who was there before, what has changed. */
  readonly student: OnlineStudent
}

/** For the list on view, as `classChanges`. */
export const studentChanges = createChannel<ChangedStudent | undefined>()

/** What has become of students shows in their list at once; the class book fetches it. */
export function followStudents(changed?: ChangedStudent) {
  studentChanges.send(changed)
  store.dispatch(setSettingAddedNewStudent(true))
}
