/*
 * Joins route keys to the home area's components. The keys come from screensKey, so navigate and
 * this table can't drift apart in spelling.
 */
import { screensKey } from '../../config/routes'
import { AboutUs } from './about/AboutUs'
import { NewIdeas } from './about/NewIdeas'
import { ClassOfficePage } from './ClassOffice'
import { Dashboard } from './Dashboard'
import { Profile } from './profile/Profile'

export const homeScreens = {
  [screensKey.Dashboard]: Dashboard,
  [screensKey.ClassOffice]: ClassOfficePage,
  [screensKey.Profile]: Profile,
  [screensKey.AboutUs]: AboutUs,
  [screensKey.NewIdeas]: NewIdeas,
}
