import { db } from '../database/db'
import type { ToStore } from '../database/tables'
import { CATEGORY, type CategoryModel } from '../database/tables/category'
import type { NewsModel } from '../database/tables/news'
import { newestCategories } from './category'
import type { ClassEntry } from './class'
import { downloadedKind } from './common/kinds'
import { DistinctByProp, lastMadeFirst, live, madeAt, orNothing } from './common/lists'

/** A news item on its way to the server, which wants the title as its name, too, and its classes. */
type NewsRecord = ToStore<'News'> & { Name?: string | null; ClassList?: readonly ClassEntry[] | null }

type NewsCategory = CategoryModel & { readonly NewsCount: number }

/** The newest first, each once, also where two phones have linked an item to the class. */
const newsOfClass = (classID: number): readonly NewsModel[] =>
  lastMadeFirst(
    DistinctByProp(db.live('NewsClass', { FK_ClassID: classID }), 'FK_NewsID').flatMap(
      ({ FK_NewsID }) => live(db.get('News', FK_NewsID)) ?? [],
    ),
    ({ NewsID }) => NewsID,
  )

/** The newest first. */
const newsOfSchool = (schoolID?: number | null) =>
  lastMadeFirst(db.live('News', schoolID == null ? undefined : { FK_SchoolID: schoolID }), ({ NewsID }) => NewsID)

export const News = {
  ...downloadedKind('News'),

  /**
   * The news of a category, the newest first: those of a class, else of a school, else of all schools. The list is empty
   * where the class has news of other categories only.
   */
  GetByCategoryID(categoryID: number, schoolID?: number | null, classID?: number | null) {
    const isMeant = (news: NewsModel) => news.FK_CategoryID === categoryID
    if (classID) return orNothing(newsOfClass(classID))?.filter(isMeant)
    return orNothing(newsOfSchool(schoolID).filter(isMeant))
  },

  /** The latest news of a class, or of the whole school for the class id 0. */
  GetLastNews(
    _semesterID: number | null | undefined,
    schoolID?: number | null,
    classID?: number | null,
    count?: number,
  ) {
    if (!classID && schoolID == null) return undefined
    return orNothing(classID ? newsOfClass(classID) : newsOfSchool(schoolID))?.slice(0, count)
  },

  /** The categories of a school with the number of news in each, for a class or for the whole school. */
  GetNewsCategory(schoolID: number, classID?: number | null): readonly NewsCategory[] | undefined {
    const news = classID ? newsOfClass(classID) : newsOfSchool(schoolID)
    return orNothing(
      newestCategories(schoolID, CATEGORY.CATEGORY_SECTIONS.NEWS).map((category) => ({
        ...category,
        NewsCount: news.filter(({ FK_CategoryID }) => FK_CategoryID === category.CategoryID).length,
      })),
    )
  },

  GetByNewsID: (newsID?: number | null) => live(db.get('News', newsID)),
  /** Also an item that was deleted. */
  GetKept: (newsID?: number | null) => db.get('News', newsID),

  GetCreated: ({ CreateDate, FK_SchoolID, FK_CreatorUserId }: ToStore<'News'>) =>
    madeAt(db.query('News', { FK_SchoolID, FK_CreatorUserId }), CreateDate),

  /** A new item, ready to be sent. */
  addNews: (fields: Omit<NewsRecord, 'NewsID' | 'IsDeleted' | 'UpdateDate'>): NewsRecord => ({
    ...fields,
    IsDeleted: false,
  }),
}
