import { screensKey } from '../../config/routes'
import { NewsAddOrEdit } from './NewsAddOrEdit'
import { NewsContentPage } from './NewsContentPage'
import { NewsList } from './NewsList'
import { NewsPage } from './NewsPage'
import { NewsViewPager } from './NewsViewPager'

export const newsScreens = {
  [screensKey.NewsPage]: NewsPage,
  [screensKey.NewsList]: NewsList,
  [screensKey.NewsViewPager]: NewsViewPager,
  [screensKey.NewsContentPage]: NewsContentPage,
  [screensKey.NewsAddOrEdit]: NewsAddOrEdit,
}
