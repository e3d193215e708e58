/*
 * Describes the news items of a semester, and derives the row type and the name constants. The
 * creator's column ends in `Id` here, not in `ID` as in the exam or gallery table, so the names
 * are not interchangeable.
 */
import { describeTable, fieldNames, type RowOf } from '../describe'

export const newsTable = describeTable({
  name: 'News',
  key: 'NewsID',
  scope: 'FK_SemesterID',
  columns: {
    NewsID: 'int',
    Title: 'text',
    FK_SchoolID: 'int',
    FK_SemesterID: 'int',
    FK_CategoryID: 'int',
    FK_CreatorUserId: 'int',
    Content: 'text',
    ImageUrl: 'text',
    SourceName: 'text',
    CategoryName: 'text',
    FK_ImagesID: 'int',
    IsDeleted: 'bool',
    CreateDate: 'text',
    UpdateDate: 'text',
  },
})
export type NewsModel = RowOf<typeof newsTable>

export const NEWS = {
  TABLE_NAME: newsTable.name,
  ...fieldNames(newsTable.columns),
  CLASSLIST: 'ClassList',
  /** Sent to the server beside the title, but not stored. */
  NAME: 'Name',
  CATEGORY: 'CategoryModel',
} as const
