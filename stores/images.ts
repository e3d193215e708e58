import type { ToStore } from '../database/tables'
import { GetCurrentDate } from '../utils/dates'
import type { SendType } from '../utils/fileTypes'

/** A picture; a chosen photo has no `ImageID` until it is uploaded, and carries what the upload needs to know. */
export type ImageRecord = ToStore<'Image'> & { sendType?: SendType; mimeType?: string; fileSize?: number }

export type ChosenPhoto = Pick<ImageRecord, 'Name' | 'Url' | 'sendType' | 'mimeType' | 'fileSize'>

export const Images = {
  /** A photo that the teacher has chosen; `Url` is its address on the device. */
  addImage: (photo: ChosenPhoto): ImageRecord => ({
    ...photo,
    ThumbUrl: photo.Url,
    IsDeleted: false,
    CreateDate: GetCurrentDate(),
  }),
}
