/*
 * Maps the route keys of the sync screens to the components that are shown under them.
 */
import { screensKey } from '../../config/routes'
import { Sync } from './Sync'
import { SyncLightBox } from './SyncLightBox'
import { SyncWithDateLightBox } from './SyncWithDateLightBox'

export const syncScreens = {
  [screensKey.Dialog_sync]: SyncLightBox,
  [screensKey.Sync]: Sync,
  [screensKey.SyncWithDateLightBox]: SyncWithDateLightBox,
}
