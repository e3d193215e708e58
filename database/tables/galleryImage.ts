/*
 * Describes the photos of an album, and derives the row type and the name constants. The album's
 * id is indexed, and it is also the way to the semester, which a photo's row does not hold.
 */
import { describeTable, fieldNames, type RowOf } from '../describe'

/** A photo of an album. */
export const galleryImageTable = describeTable({
  name: 'GalleryImage',
  key: 'GalleryImageID',
  indexes: ['FK_GalleryID'],
  scope: { table: 'Gallery', id: 'FK_GalleryID' },
  columns: {
    GalleryImageID: 'int',
    FK_ImageID: 'int',
    FK_GalleryID: 'int',
    ImageUrl: 'text',
    IsDeleted: 'flag',
    UpdateDate: 'text',
    CreateDate: 'text',
  },
})
export type GalleryImageModel = RowOf<typeof galleryImageTable>

/**
 * IMAGE and TEMP_ISCHECKED name no columns of this table.
 */
export const GALLERYIMAGE = {
  TABLE_NAME: galleryImageTable.name,
  ...fieldNames(galleryImageTable.columns),
  IMAGE: 'Image',
  TEMP_ISCHECKED: 'temp_isChecked',
} as const
