import { screensKey } from '../../config/routes'
import type { Album, GalleryCategory } from '../../stores/gallery'
import type { EditorParams } from './common'

/** What the screens of this group are opened with. */
export interface GalleryParams {
  [screensKey.Gallery]: undefined
  [screensKey.Albums]: { category: GalleryCategory }
  /** The school's rights decide whether the album can be changed. */
  [screensKey.AlbumPage]: { album: Album; schoolId?: number }
  /** A new album may already know its category. */
  [screensKey.AlbumEditAdd]: EditorParams<{ album: Album }> & { category?: GalleryCategory }
}
