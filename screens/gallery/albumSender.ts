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
import { changedLinks, choiceOf, type ClassChoices, type ClassLink } from '../../stores/common/classLinks'
import { Gallery } from '../../stores/gallery'
import { GalleryClass } from '../../stores/galleryClass'
import { GalleryImage, type GalleryImageRecord } from '../../stores/galleryImage'
import { GetCurrentDate } from '../../utils/dates'

/** What an editor says about an album: all of a new one; of a stored one what the teacher has changed. */
export type AlbumValues = Pick<Draft<'Gallery'>, 'Title' | 'FK_CategoryID' | 'CategoryName'>

interface Sending {
  /** The album to change; none for a new one. */
  album?: Draft<'Gallery'>
  /** When a new one was sent first: by it the album is known as long as no answer has told its id. */
  begun: string
  /** The id of a new one that the service has taken. */
  sentID?: number
  onSent?: (id: number) => void
}

/** The service wants the mark of chosen photos with every photo of an album. */
const withMark = (photos: readonly GalleryImageRecord[]) => photos.map((photo) => ({ ...photo, isChecked_tmp: false }))

/** Sends an album, its links to classes and its photos, each once, on top of what colleagues have made of them by now. */
export function createAlbumSender({ album, begun, sentID, onSent }: Sending) {
  const { userID, currentSchool, currentSemesterID } = store.getState().userData
  const place = { FK_SchoolID: currentSchool?.SchoolID, FK_CreatorUserID: userID, CreateDate: begun }
  const semesterID = album?.FK_SemesterID ?? currentSemesterID ?? 0
  let id = album?.GalleryID ?? sentID
  const stored = () => Gallery.GetKept(id) ?? album ?? Gallery.GetCreated(place)
  const noteID = ([record]: readonly Draft<'Gallery'>[]) => {
    if (!record?.GalleryID) return
    id = record.GalleryID
    onSent?.(id)
  }

  return {
    sendRecord: (values: AlbumValues) =>
      sendMissing(
        { fetch: (user, token) => callGetGalleriesBySemesterID(user, token, semesterID), post: callPostGallery, onSent: noteID },
        () => {
          const known = stored()
          return known ? changedRecord(known, values) : [Gallery.addGallery({ ...place, ...values, FK_SemesterID: semesterID })]
        },
      ),

    /** `shown` are the links that the editor shows as stored. */
    sendLinks: (choices: ClassChoices, shown: readonly ClassLink[] = []) =>
      sendMissing(
        { fetch: (user, token) => callGetGalleryClassBySemesterID(user, token, semesterID), post: callPostGalleryClass },
        () => {
          const FK_GalleryID = stored()?.GalleryID ?? 0
          const links = GalleryClass.GetByGalleryID(FK_GalleryID)
          return changedLinks('FK_ClassID', { links, shown }, choices, (FK_ClassID) =>
            GalleryClass.addGalleryClass({ FK_GalleryID, FK_ClassID, CreateDate: GetCurrentDate(), Class: Class.GetByClassID(FK_ClassID) }),
          )
        },
      ),

    /** `removed` are the ids of pictures that the album had, `shown` the photos that the editor shows as stored. */
    sendPhotos(added: readonly GalleryImageRecord[], removed: readonly number[], shown: readonly GalleryImageRecord[] = []) {
      const choices = { ...choiceOf(added.flatMap(({ FK_ImageID }) => FK_ImageID ?? [])), ...choiceOf(removed, false) }
      return sendMissing(
        { fetch: (user, token) => callGetGalleryImageBySemesterID(user, token, semesterID), post: callPostGalleryImages },
        () => {
          const FK_GalleryID = stored()?.GalleryID ?? 0
          return withMark(
            changedLinks('FK_ImageID', { links: GalleryImage.GetByGalleryID(FK_GalleryID), shown }, choices, (FK_ImageID) => {
              const { ImageUrl, Image } = [...added, ...shown].find((photo) => photo.FK_ImageID === FK_ImageID) ?? {}
              return GalleryImage.addGalleryImage({ FK_ImageID, FK_GalleryID, ImageUrl, Image })
            }),
          )
        },
      )
    },
  }
}
