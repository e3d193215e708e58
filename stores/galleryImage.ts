import { db } from '../database/db'
import type { ToStore } from '../database/tables'
import { GetCurrentDate } from '../utils/dates'
import { storeDownloaded } from './common/downloads'
import { downloadedKind } from './common/kinds'
import { ConvertRealmToArray } from './common/lists'
import { Images, type ChosenPhoto, type ImageRecord } from './images'

/** A photo of an album with its picture, as the server sends it and as the album editor handles it. */
export type GalleryImageRecord = ToStore<'GalleryImage'> & { Image?: ImageRecord | null; temp_isChecked?: boolean }

export const GalleryImage = {
  ...downloadedKind('GalleryImage'),

  /** Also stores the pictures that come with the photos. */
  Insert: (photos: readonly GalleryImageRecord[]) =>
    db.write(() => {
      db.InsertItems(
        'Image',
        photos.flatMap(({ Image }) => (Image?.ImageID ? [Image] : [])),
      )
      storeDownloaded('GalleryImage', photos)
    }),

  /** The photos of an album, as copies that an editor can mark. */
  GetByGalleryID: (galleryID: number): GalleryImageRecord[] =>
    ConvertRealmToArray(photosOf(galleryID)).map((photo) => ({ ...photo, Image: db.get('Image', photo.FK_ImageID) })),

  /** A chosen photo in the form of an album's photo. */
  addGalleryImageForSelect: (photo: ChosenPhoto): GalleryImageRecord => ({ Image: Images.addImage(photo) }),

  /** A new photo of an album, ready to be sent once its picture is uploaded. */
  addGalleryImage: (
    fields: Pick<GalleryImageRecord, 'FK_ImageID' | 'FK_GalleryID' | 'ImageUrl' | 'Image'>,
  ): GalleryImageRecord => ({
    GalleryImageID: null,
    UpdateDate: null,
    ...fields,
    IsDeleted: false,
    CreateDate: GetCurrentDate(),
  }),
}

/** In the order in which they were first stored. */
export const photosOf = (galleryID: number) => db.live('GalleryImage', { FK_GalleryID: galleryID })
