import type { ComponentType } from 'react'

import { kitScreens } from '../components/kitScreens'
import type { RouteName } from '../navigation/routes'
import { classBookScreens } from '../screens/classBook'
import { homeScreens } from '../screens/home'
import { startScreens } from '../screens/start'
import { syncScreens } from '../screens/sync'
import { InPreparation } from './InPreparation'

/** The screen behind each route name. Each group of screens names its own. */
const screens: { readonly [name in RouteName]?: ComponentType } = {
  ...kitScreens,
  ...startScreens,
  ...homeScreens,
  ...classBookScreens,
  ...syncScreens,
}

export const screenOf = (name: RouteName): ComponentType => screens[name] ?? InPreparation
