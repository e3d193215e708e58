import type { OnlineStudent } from '../../server/endpoints/classManagement'
import { setSettingAddedNewStudent } from '../../state/actions'
import { store } from '../../state/store'
import { createChannel } from '../../utils/channel'

export interface AddedStudent {
  readonly classID: number
  readonly student: OnlineStudent
}

/** For the list on view, as `classChanges`. */
export const studentChanges = createChannel<AddedStudent | undefined>()

/** What has become of students shows in their list at once; the class book fetches it. */
export function followStudents(added?: AddedStudent) {
  studentChanges.send(added)
  store.dispatch(setSettingAddedNewStudent(true))
}
