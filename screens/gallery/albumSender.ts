import type { Draft } from '../../database/tables'
import {
  callGetGalleriesBySemesterID,
  callGetGalleryClassBySemesterID,
  callGetGalleryImageBySemesterID,
  callPostGallery,
  callPostGalleryClass,
  callPostGalleryImages,
} from '../../server/endpoints/gallery'
import { changedRecord, sendMissing } from '../../server/publishing'
import { store } from '../../state/store'
import { Class } from '../../stores/class'
import { changedLinks, isUndecided, type ClassChoices } from '../../stores/common/classLinks'
import { Gallery } from '../../stores/gallery'
import { GalleryClass } from '../../stores/galleryClass'
import { GalleryImage, type GalleryImageRecord } from '../../stores/galleryImage'
import { GetCurrentDate } from '../../utils/dates'

/** What an editor says about an album: all of a new one; of a stored one what the teacher has changed. */
export type AlbumValues = Pick<Draft<'Gallery'>, 'Title' | 'FK_CategoryID' | 'CategoryName'>

interface Sending {
  /** The album to change; none for a new one. */
  album?: Draft<'Gallery'>
  /** When a new one was sent first: by it the album is known, whatever id the service gives it. */
  begun: string
  /** Called when a colleague has deleted the album, which comes back now: its links and photos may have gone with it. */
  onRestore?: () => void
}

/** The service wants the mark of chosen photos with every photo of an album. */
const withMark = (photos: readonly GalleryImageRecord[]) => photos.map((photo) => ({ ...photo, isChecked_tmp: false }))

/** Sends an album, its links to classes and its photos, each once, on top of what colleagues have made of them by now. */
export function createAlbumSender({ album, begun, onRestore }: Sending) {
  const { userID, currentSchool, currentSemesterID } = store.getState().userData
  const place = { FK_SchoolID: currentSchool?.SchoolID, FK_CreatorUserID: userID, CreateDate: begun }
  const semesterID = album?.FK_SemesterID ?? currentSemesterID ?? 0
  const stored = () => (album ? (Gallery.GetKept(album.GalleryID) ?? album) : Gallery.GetCreated(place))

  return {
    sendRecord: (values: AlbumValues) =>
      sendMissing(
        { fetch: (user, token) => callGetGalleriesBySemesterID(user, token, semesterID), post: callPostGallery },
        () => {
          const known = stored()
          if (known?.IsDeleted) onRestore?.()
          return known ? changedRecord(known, values) : [Gallery.addGallery({ ...place, ...values, FK_SemesterID: semesterID })]
        },
      ),

    sendLinks: async (choices: ClassChoices) =>
      isUndecided(choices) ||
      sendMissing(
        { fetch: (user, token) => callGetGalleryClassBySemesterID(user, token, semesterID), post: callPostGalleryClass },
        () => {
          const FK_GalleryID = stored()?.GalleryID ?? 0
          return changedLinks('FK_ClassID', GalleryClass.GetByGalleryID(FK_GalleryID), choices, (FK_ClassID) =>
            GalleryClass.addGalleryClass({ FK_GalleryID, FK_ClassID, CreateDate: GetCurrentDate(), Class: Class.GetByClassID(FK_ClassID) }),
          )
        },
      ),

    /** `removed` are the ids of pictures that the album had. */
    async sendPhotos(added: readonly GalleryImageRecord[], removed: readonly number[]) {
      const choices = Object.fromEntries([...added.map(({ FK_ImageID }) => [FK_ImageID, true]), ...removed.map((id) => [id, false])])
      if (isUndecided(choices)) return true
      return sendMissing(
        { fetch: (user, token) => callGetGalleryImageBySemesterID(user, token, semesterID), post: callPostGalleryImages },
        () => {
          const FK_GalleryID = stored()?.GalleryID ?? 0
          return withMark(
            changedLinks('FK_ImageID', GalleryImage.GetByGalleryID(FK_GalleryID), choices, (FK_ImageID) => {
              const { ImageUrl, Image } = added.find((photo) => photo.FK_ImageID === FK_ImageID) ?? {}
              return GalleryImage.addGalleryImage({ FK_ImageID, FK_GalleryID, ImageUrl, Image })
            }),
          )
        },
      )
    },
  }
}
