import { screensKey } from '../../config/routes'
import { AlbumEditAdd } from './AlbumEditAdd'
import { AlbumPage } from './AlbumPage'
import { Albums } from './Albums'
import { Gallery } from './Gallery'

export const galleryScreens = {
  [screensKey.Gallery]: Gallery,
  [screensKey.Albums]: Albums,
  [screensKey.AlbumPage]: AlbumPage,
  [screensKey.AlbumEditAdd]: AlbumEditAdd,
}
