import { screensKey } from '../../config/routes'

/** What the screens of this group are opened with. */
export interface NewsParams {
  [screensKey.NewsPage]: object | undefined
  [screensKey.NewsViewPager]: object | undefined
  [screensKey.NewsAddOrEdit]: object | undefined
  [screensKey.NewsList]: object | undefined
  [screensKey.NewsContentPage]: object | undefined
}
