/*
 * Describes the categories, with the row type and the name constants taken from the same
 * description. The table has a single id, CategoryID, and no separate device id.
 */
import { describeTable, fieldNames, type RowOf } from '../describe'

/** A category of news or albums. */
export const categoryTable = describeTable({
  name: 'Category',
  key: 'CategoryID',
  columns: {
    CategoryID: 'int',
    ParentID: 'int',
    FK_SchoolID: 'int',
    FK_ImageID: 'int',
    Section: 'int',
    Name: 'text',
    Type: 'int',
    Orders: 'int',
    Status: 'int',
    ImageUrl: 'text',
    IsExam: 'flag',
    IsDeleted: 'flag',
    UpdateDate: 'text',
    CreateDate: 'text',
  },
})
export type CategoryModel = RowOf<typeof categoryTable>

/**
 * The TEMP_ names are not columns. The number for NONE differs between the lists: 3 among the
 * sections, 2 among the types and statuses. In all three lists 0 is a real value, so it must not
 * be read as missing.
 */
export const CATEGORY = {
  TABLE_NAME: categoryTable.name,
  ...fieldNames(categoryTable.columns),
  TEMP_IMAGE: 'Image',
  TEMP_NEWSCOUNT: 'NewsCount',
  TEMP_GALLERYCOUNT: 'GalleryCount',
  TEMP_IMAGESCOUNT: 'ImagesCount',
  /** Marks the one category of the demonstration school that leads out of it. */
  FOR_LOGIN_IN_IOS: 'FOR_LOGIN_IN_IOS',
  CATEGORY_SECTIONS: { NEWS: 0, GALLERY: 1, QUESTIONBANK: 2, NONE: 3, EDUCATIONCONTENT: 4, CHALLENGE: 5 },
  CATEGORY_TYPE: { HTML: 0, IMAGE: 1, NONE: 2, TEXT: 3 },
  CATEGORY_STATUS: { PENDDING: 0, ACTIVE: 1, NONE: 2 },
} as const
