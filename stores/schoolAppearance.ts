import { db } from '../database/db'
import { SchoolAppearance as fields } from '../database/tables/schoolAppearance'
import { downloadedKind } from './common/kinds'

/** The switches of a school. */
export const SchoolAppearance = {
  ...downloadedKind('SchoolAppearance'),
  Types: fields.Types,

  /** Whether a switch is on; empty counts as off. One that the server has marked as deleted still counts. */
  GetSchoolAppearanceByID(schoolID: number | null | undefined, type: number) {
    const row = db.isExist('SchoolAppearance', { FK_AppearanceID: type, FK_SchoolID: schoolID })
    return row ? row.IsShow : false
  },
}
