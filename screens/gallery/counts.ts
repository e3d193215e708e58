import type { GalleryCategory } from '../../stores/gallery'
import { gallery_album, gallery_photo } from '../../texts/keys'
import { t } from '../../texts/translator'

/** "2 albums - 8 photos". */
export const countsOf = ({ GalleryCount, ImagesCount }: GalleryCategory) =>
  `${GalleryCount} ${t(gallery_album)} - ${ImagesCount} ${t(gallery_photo)}`
