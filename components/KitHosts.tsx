import { PortalProvider } from '@gorhom/portal'
import type { ReactNode } from 'react'

import { AlertHost } from './lightBoxes/AlertHost'
import { SnackBarHost } from './SnackBarHost'

/**
 * What is drawn above all screens: sheets, alerts above them, and short messages above everything. Stands once, around the
 * router.
 */
export const KitHosts = ({ children }: { children: ReactNode }) => (
  <>
    <PortalProvider>{children}</PortalProvider>
    <AlertHost />
    <SnackBarHost />
  </>
)
