import type { ComponentType } from 'react'

import { kitScreens } from '../components/kitScreens'
import type { RouteName } from '../navigation/routes'
import { startScreens } from '../screens/start'
import { InPreparation } from './InPreparation'

/** The screen behind each route name. Each group of screens names its own. */
const screens: { readonly [name in RouteName]?: ComponentType } = {
  ...kitScreens,
  ...startScreens,
}

export const screenOf = (name: RouteName): ComponentType => screens[name] ?? InPreparation
