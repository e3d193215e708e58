import type { ComponentType } from 'react'

import type { RouteName } from '../../navigation/routes'

export const examScreens: { readonly [name in RouteName]?: ComponentType } = {}
