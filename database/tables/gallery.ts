/*
 * Describes the albums and derives the row type and the name constants. An album belongs to a
 * semester directly; the tables of its photos and classes have no semester column and reach it
 * through the album's id.
 */
import { describeTable, fieldNames, type RowOf } from '../describe'

/** An album. */
export const galleryTable = describeTable({
  name: 'Gallery',
  key: 'GalleryID',
  scope: 'FK_SemesterID',
  columns: {
    GalleryID: 'int',
    FK_CategoryID: 'int',
    FK_SchoolID: 'int',
    FK_CreatorUserID: 'int',
    FK_SemesterID: 'int',
    CategoryName: 'text',
    Title: 'text',
    Description: 'text',
    Type: 'int',
    Status: 'int',
    IsDeleted: 'flag',
    UpdateDate: 'text',
    CreateDate: 'text',
  },
})
export type GalleryModel = RowOf<typeof galleryTable>

export const GALLERY = {
  TABLE_NAME: galleryTable.name,
  ...fieldNames(galleryTable.columns),
  /** On a copy: the address of the album's last photo. */
  TEMP_IMAGE: 'Image',
} as const
