import { db } from '../database/db'
import type { ToStore } from '../database/tables'
import type { UserModel } from '../database/tables/user'
import { downloadedKind } from './common/kinds'
import { live } from './common/lists'
import { School } from './school'

export const User = {
  ...downloadedKind('User'),

  Insert: (users: readonly ToStore<'User'>[]) =>
    db.write(() => User.InsertSchoolsToUser(db.InsertItems('User', users))),

  /** The first user works in every school that is stored; without one, they keep those that they had. */
  InsertSchoolsToUser([user]: readonly UserModel[]) {
    const schools = School.Get()
    if (!user || !schools) return
    db.InsertItem('User', { UserID: user.UserID, SchoolIDs: schools.map(({ SchoolID }) => SchoolID) })
  },

  GetByUserID: (userID?: number | null) => live(db.get('User', userID)),
}
