import { db } from '../database/db'
import type { GuidePageName } from '../database/tables/guide'
import { downloadedKind } from './common/kinds'

/** The help pages of the screens. The server's records never change whether the teacher has closed a help button. */
export const Guide = {
  ...downloadedKind('Guide'),

  GetByGuideName: (page: GuidePageName) => db.live('Guide', { PageName: page })[0],

  Close: (guideID: number) => void db.InsertItem('Guide', { GuideID: guideID, IsClosed: true }),

  /** Brings every help button back. */
  ReopenAll: () =>
    void db.InsertItems(
      'Guide',
      db.query('Guide').map(({ GuideID }) => ({ GuideID, IsClosed: false })),
    ),
}
