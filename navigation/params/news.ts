import { screensKey } from '../../config/routes'
import type { CategoryModel } from '../../database/tables/category'
import type { NewsModel } from '../../database/tables/news'
import type { EditorParams } from './common'

/** A category of news; one of the demo school's leads out of it. */
export type ShownCategory = Pick<CategoryModel, 'CategoryID' | 'Name'> & { readonly FOR_LOGIN_IN_IOS?: boolean }

/** What the screens of this group are opened with. */
export interface NewsParams {
  [screensKey.NewsPage]: undefined
  [screensKey.NewsList]: { category: ShownCategory }
  /** The list in the opener's order, and the place of the item that shows first. */
  [screensKey.NewsViewPager]: { newsList: readonly NewsModel[]; index?: number }
  [screensKey.NewsAddOrEdit]: EditorParams<{ news: NewsModel }>
  /** The content is HTML. */
  [screensKey.NewsContentPage]: Pick<NewsModel, 'Title' | 'Content'>
}
