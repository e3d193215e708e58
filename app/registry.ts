/*
 * Puts the screens of all groups into one table, from which the component of a route is looked up.
 * Later groups win over earlier ones with the same name, so the kit's screen has to stay last to
 * take the dashboard's place; where `showsKit` is false, spreading it adds nothing.
 */
import type { ComponentType } from 'react'

import { kitScreens } from '../components/kitScreens'
import { screensKey } from '../config/routes'
import type { ScreenName } from '../navigation/routes'
import { assignmentScreens } from '../screens/assignments'
import { classBookScreens } from '../screens/classBook'
import { classesScreens } from '../screens/classes'
import { commonScreens } from '../screens/common'
import { examScreens } from '../screens/exams'
import { galleryScreens } from '../screens/gallery'
import { homeScreens } from '../screens/home'
import { messengerScreens } from '../screens/messenger'
import { newsScreens } from '../screens/news'
import { reportScreens } from '../screens/reports'
import { startScreens } from '../screens/start'
import { syncScreens } from '../screens/sync'
import { webAppScreens } from '../screens/webApps'
import { KitScreen, showsKit } from './KitScreen'

/** The screen behind each route name. Each group of screens names its own. */
const screens: { readonly [name in ScreenName]: ComponentType } = {
  ...kitScreens,
  ...commonScreens,
  ...startScreens,
  ...homeScreens,
  ...classBookScreens,
  ...assignmentScreens,
  ...examScreens,
  ...galleryScreens,
  ...classesScreens,
  ...messengerScreens,
  ...newsScreens,
  ...reportScreens,
  ...webAppScreens,
  ...syncScreens,
  ...(showsKit && { [screensKey.Dashboard]: KitScreen }),
}

/**
 * Needs no fallback: the table's type demands a component for each `ScreenName`, so a route
 * without a screen fails the type check.
 */
export const screenOf = (name: ScreenName): ComponentType => screens[name]
