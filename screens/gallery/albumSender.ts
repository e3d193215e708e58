import type { Draft } from '../../database/tables'
import {
  callGetGalleriesBySemesterID,
  callGetGalleryClassBySemesterID,
  callGetGalleryImageBySemesterID,
  callPostGallery,
  callPostGalleryClass,
  callPostGalleryImages,
} from '../../server/endpoints/gallery'
import { changedRecord, createRecordSender } from '../../server/publishing'
import { store } from '../../state/store'
import { Class } from '../../stores/class'
import { changedLinks, type ClassChoices } from '../../stores/common/classLinks'
import { Gallery } from '../../stores/gallery'
import { GalleryClass } from '../../stores/galleryClass'
import { GalleryImage, type GalleryImageRecord } from '../../stores/galleryImage'
import { GetCurrentDate } from '../../utils/dates'
import type { Attempt } from '../common/usePublishing'

/** What an editor says about an album. */
export type AlbumValues = Pick<Draft<'Gallery'>, 'Title' | 'FK_CategoryID' | 'CategoryName'>

interface Sending extends Attempt {
  /** The album to change; none for a new one. */
  album?: Draft<'Gallery'>
}

/** The service wants the mark of chosen photos with every photo of an album. */
const withMark = (photos: readonly GalleryImageRecord[]) => photos.map((photo) => ({ ...photo, isChecked_tmp: false }))

/** Sends an album, its links to classes and its photos, each once. What has changed since an attempt is sent as a change. */
export function createAlbumSender({ album, begun, ...attempt }: Sending) {
  const { userID, currentSchool, currentSemesterID } = store.getState().userData
  const place = { FK_SchoolID: currentSchool?.SchoolID, FK_CreatorUserID: userID, CreateDate: begun }
  const semesterID = album?.FK_SemesterID ?? currentSemesterID ?? 0
  const stored = () => (album ? (Gallery.GetByGalleryID(album.GalleryID) ?? album) : Gallery.GetCreated(place))

  const sendRecord = createRecordSender({
    post: callPostGallery,
    fetch: (user, token) => callGetGalleriesBySemesterID(user, token, semesterID),
    ...attempt,
  })
  const sendLinks = createRecordSender({
    post: callPostGalleryClass,
    fetch: (user, token) => callGetGalleryClassBySemesterID(user, token, semesterID),
    ...attempt,
  })
  const sendPhotos = createRecordSender({
    post: callPostGalleryImages,
    fetch: (user, token) => callGetGalleryImageBySemesterID(user, token, semesterID),
    ...attempt,
  })

  return {
    sendRecord: (values: AlbumValues) =>
      sendRecord(() => {
        const known = stored()
        return known ? changedRecord(known, values) : [Gallery.addGallery({ ...place, ...values, FK_SemesterID: semesterID })]
      }),

    sendLinks: (choices: ClassChoices) =>
      sendLinks(() => {
        const FK_GalleryID = stored()?.GalleryID ?? 0
        return changedLinks('FK_ClassID', GalleryClass.GetByGalleryID(FK_GalleryID), choices, (FK_ClassID) =>
          GalleryClass.addGalleryClass({ FK_GalleryID, FK_ClassID, CreateDate: GetCurrentDate(), Class: Class.GetByClassID(FK_ClassID) }),
        )
      }),

    /** `removed` are the ids of pictures that the album had. */
    sendPhotos: (added: readonly GalleryImageRecord[], removed: readonly number[]) =>
      sendPhotos(() => {
        const FK_GalleryID = stored()?.GalleryID ?? 0
        const choices = Object.fromEntries([...added.map(({ FK_ImageID }) => [FK_ImageID, true]), ...removed.map((id) => [id, false])])
        return withMark(
          changedLinks('FK_ImageID', GalleryImage.GetByGalleryID(FK_GalleryID), choices, (FK_ImageID) => {
            const { ImageUrl, Image } = added.find((photo) => photo.FK_ImageID === FK_ImageID) ?? {}
            return GalleryImage.addGalleryImage({ FK_ImageID, FK_GalleryID, ImageUrl, Image })
          }),
        )
      }),
  }
}
