import type { ToStore } from '../../database/tables'
import { setSettingAddedNewPersonalClass } from '../../state/actions'
import { fillValues } from '../../state/selection'
import { store } from '../../state/store'
import { Class } from '../../stores/class'
import { tryToStore } from '../../stores/common/saving'
import { createChannel } from '../../utils/channel'

/** For the list on view: it needn't be the one from which the change went out, which may have been left meanwhile. */
export const classChanges = createChannel()

/** What has become of a class shows in the class book at once; its courses and students come with the next download. */
export function followClass({ ClassID, Name, FK_SchoolID, FK_SemesterID, FK_BaseID, IsDeleted }: ToStore<'Class'>) {
  if (ClassID) tryToStore(() => Class.UpdateClass({ ClassID, Name, FK_SchoolID, FK_SemesterID, FK_BaseID, IsDeleted }))
  fillValues(true)
  store.dispatch(setSettingAddedNewPersonalClass(true))
  classChanges.send()
}
