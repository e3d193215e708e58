/*
 * Describes the stored pictures, each with an address for the full image and one for its
 * thumbnail, and derives the row type and the name constants.
 */
import { describeTable, fieldNames, type RowOf } from '../describe'

/** A picture on the file host. */
export const imageTable = describeTable({
  name: 'Image',
  key: 'ImageID',
  columns: {
    ImageID: 'int',
    Name: 'text',
    Url: 'text',
    ThumbUrl: 'text',
    IsDeleted: 'flag',
    UpdateDate: 'text',
    CreateDate: 'text',
  },
})
export type ImagesModel = RowOf<typeof imageTable>

export const IMAGES = { TABLE_NAME: imageTable.name, ...fieldNames(imageTable.columns) } as const
