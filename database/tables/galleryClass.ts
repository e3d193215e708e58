/*
 * Describes the link between an album and a class, and derives the row type and the name
 * constants. The semester is found through FK_GalleryID, as the row does not hold it.
 */
import { describeTable, fieldNames, type RowOf } from '../describe'

/** A class that an album is for. */
export const galleryClassTable = describeTable({
  name: 'GalleryClass',
  key: 'GalleryClassID',
  scope: { table: 'Gallery', id: 'FK_GalleryID' },
  columns: {
    GalleryClassID: 'int',
    FK_ClassID: 'int',
    FK_GalleryID: 'int',
    Status: 'int',
    IsDeleted: 'flag',
    UpdateDate: 'text',
    CreateDate: 'text',
  },
})
export type GalleryClassModel = RowOf<typeof galleryClassTable>

export const GALLERYCLASS = {
  TABLE_NAME: galleryClassTable.name,
  ...fieldNames(galleryClassTable.columns),
  CLASS: 'Class',
} as const
