import { db } from '../database/db'
import { where } from '../database/filter'
import type { GuidePageName } from '../database/tables/guide'
import { downloadedKind } from './common/kinds'

/** The help pages of the screens. The server's records never change whether the teacher has closed a help button. */
export const Guide = {
  ...downloadedKind('Guide'),

  GetByGuideName: (page: GuidePageName) => db.isExist('Guide', where`PageName = ${page} and IsDelete != true`),

  Close: (guideID: number) => void db.InsertItem('Guide', { GuideID: guideID, IsClosed: true }),

  /** Brings every help button back. */
  ReopenAll: () =>
    void db.InsertItems('Guide', db.query('Guide').map(({ GuideID }) => ({ GuideID, IsClosed: false }))),
}
