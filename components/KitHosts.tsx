import { PortalProvider } from '@gorhom/portal'
import type { ReactNode } from 'react'

import { AlertHost } from './lightBoxes/AlertHost'
import { SnackBarHost } from './SnackBarHost'

/** What is drawn above all screens: sheets, alerts and snack bars. Stands once, around the router. */
export const KitHosts = ({ children }: { children: ReactNode }) => (
  <PortalProvider>
    {children}
    <AlertHost />
    <SnackBarHost />
  </PortalProvider>
)
