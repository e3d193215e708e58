import { db } from '../database/db'
import { not } from '../database/filter'
import type { ToStore } from '../database/tables'
import { CATEGORY } from '../database/tables/category'
import { downloadedKind } from './common/kinds'
import { live, madeAt, orNothing } from './common/lists'

export type CategorySection = (typeof CATEGORY.CATEGORY_SECTIONS)[keyof typeof CATEGORY.CATEGORY_SECTIONS]

const ofSection = (schoolID: number, section: CategorySection) => ({
  FK_SchoolID: schoolID,
  Section: section,
  IsDeleted: not(true),
})

/** The categories of news and of albums. */
export const Category = {
  ...downloadedKind('Category'),

  GetByCategoryID: (categoryID?: number | null) => live(db.get('Category', categoryID)),

  GetBySection: (schoolID: number, section: CategorySection) =>
    orNothing(db.query('Category', ofSection(schoolID, section))),

  GetCreated: ({ CreateDate, FK_SchoolID, Section }: ToStore<'Category'>) =>
    madeAt(db.query('Category', { FK_SchoolID, Section }), CreateDate),

  /** A new category, ready to be sent. */
  addCategory: (
    fields: Pick<ToStore<'Category'>, 'Name' | 'FK_SchoolID' | 'Section' | 'Type' | 'CreateDate'>,
  ): ToStore<'Category'> => ({
    ...fields,
    Type: fields.Type ?? CATEGORY.CATEGORY_TYPE.TEXT,
    Status: CATEGORY.CATEGORY_STATUS.ACTIVE,
    IsDeleted: false,
  }),
}

/** The newest first: ids grow. */
export const newestCategories = (schoolID: number, section: CategorySection) =>
  db.QueryByMultiFilter('Category', [ofSection(schoolID, section)], 'CategoryID')
