/*
 * Describes the link between a news item and a class, and derives the row type and the name
 * constants. Its scope leads through FK_NewsID to the item that holds the semester.
 */
import { describeTable, fieldNames, type RowOf } from '../describe'

/** A class that a news item is for. */
export const newsClassTable = describeTable({
  name: 'NewsClass',
  key: 'NewsClassID',
  scope: { table: 'News', id: 'FK_NewsID' },
  columns: {
    NewsClassID: 'int',
    FK_NewsID: 'int',
    FK_ClassID: 'int',
    IsDeleted: 'bool',
    CreateDate: 'text',
    UpdateDate: 'text',
  },
})
export type NewsClassModel = RowOf<typeof newsClassTable>

export const NEWSCLASS = {
  TABLE_NAME: newsClassTable.name,
  ...fieldNames(newsClassTable.columns),
  CLASS: 'Class',
} as const
