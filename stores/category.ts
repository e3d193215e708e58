import { db } from '../database/db'
import { where } from '../database/filter'
import type { Draft } from '../database/tables'
import { CATEGORY } from '../database/tables/category'
import { downloadedKind } from './common/kinds'
import { orNothing } from './common/lists'

export type CategorySection = (typeof CATEGORY.CATEGORY_SECTIONS)[keyof typeof CATEGORY.CATEGORY_SECTIONS]

/** The categories of news and of albums. */
export const Category = {
  ...downloadedKind('Category'),

  GetBySection: (schoolID: number, section: CategorySection) =>
    orNothing(db.query('Category', where`FK_SchoolID = ${schoolID} and Section = ${section} and IsDeleted != true`)),

  /** A new category, ready to be sent. */
  addCategory: (
    fields: Pick<Draft<'Category'>, 'Name' | 'FK_SchoolID' | 'Section' | 'Type' | 'CreateDate'>,
  ): Draft<'Category'> => ({
    Type: CATEGORY.CATEGORY_TYPE.TEXT,
    ...fields,
    Status: CATEGORY.CATEGORY_STATUS.ACTIVE,
    IsDeleted: false,
  }),
}

/** A section's categories, the newest first: their ids grow. */
export const newestCategories = (schoolID: number, section: CategorySection) =>
  [...(Category.GetBySection(schoolID, section) ?? [])].sort((a, b) => b.CategoryID - a.CategoryID)
