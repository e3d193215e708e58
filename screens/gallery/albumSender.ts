import type { ToStore } from '../../database/tables'
import {
  callGetGalleriesBySemesterID,
  callGetGalleryClassBySemesterID,
  callGetGalleryImageBySemesterID,
  callPostGallery,
  callPostGalleryClass,
  callPostGalleryImages,
} from '../../server/endpoints/gallery'
import { fetchAll, publishedRecord, sendMissing, type Attempt } from '../../server/publishing'
import { store } from '../../state/store'
import { Class } from '../../stores/class'
import { changedLinks, choiceOf, type ClassChoices, type ClassLink } from '../../stores/common/classLinks'
import { Gallery } from '../../stores/gallery'
import { GalleryClass } from '../../stores/galleryClass'
import { GalleryImage, type GalleryImageRecord } from '../../stores/galleryImage'
import { GetCurrentDate } from '../../utils/dates'

/** What an editor says about an album: all of a new one; of a stored one what the teacher has changed. */
export type AlbumValues = Pick<ToStore<'Gallery'>, 'Title' | 'FK_CategoryID' | 'CategoryName'>

interface Sending {
  /** The album to change; none for a new one. */
  album?: ToStore<'Gallery'>
  /** What earlier tries to send a new one have left. */
  attempt?: Attempt
  onAttempt?: (attempt: Attempt) => void
}

type Photos = readonly GalleryImageRecord[]

/** The service wants the mark of chosen photos with every photo of an album. */
const withMark = (photos: Photos) => photos.map((photo) => ({ ...photo, isChecked_tmp: false }))

/** Sends an album, its links to classes and its photos, each once, on top of what colleagues have made of them by now. */
export function createAlbumSender({ album, attempt, onAttempt }: Sending) {
  const { userID, currentSchool, currentSemesterID } = store.getState().userData
  const place = { FK_SchoolID: currentSchool?.SchoolID, FK_CreatorUserID: userID }
  const semesterID = album?.FK_SemesterID ?? currentSemesterID ?? 0
  const fetchAlbums = (user: number, token: string) => callGetGalleriesBySemesterID(user, token, semesterID)
  const fetchLinks = (user: number, token: string) => callGetGalleryClassBySemesterID(user, token, semesterID)
  const fetchPhotos = (user: number, token: string) => callGetGalleryImageBySemesterID(user, token, semesterID)
  const { stored, send } = publishedRecord({
    edited: album,
    attempt,
    onAttempt,
    fetch: fetchAlbums,
    post: callPostGallery,
    idOf: ({ GalleryID }: ToStore<'Gallery'>) => GalleryID,
    find: Gallery.GetKept,
    findBegun: (CreateDate) => Gallery.GetCreated({ ...place, CreateDate }),
  })
  const missingLinks = (choices: ClassChoices, shown: readonly ClassLink[] = []) => {
    const FK_GalleryID = stored()?.GalleryID ?? 0
    const links = GalleryClass.GetByGalleryID(FK_GalleryID)
    return changedLinks('FK_ClassID', { links, shown }, choices, (FK_ClassID) =>
      GalleryClass.addGalleryClass({
        FK_GalleryID,
        FK_ClassID,
        CreateDate: GetCurrentDate(),
        Class: Class.entriesOf([FK_ClassID])[0],
      }),
    )
  }
  const missingPhotos = (added: Photos, removed: readonly number[], shown: Photos = []) => {
    const FK_GalleryID = stored()?.GalleryID ?? 0
    const links = GalleryImage.GetByGalleryID(FK_GalleryID)
    const choices = { ...choiceOf(added.flatMap(({ FK_ImageID }) => FK_ImageID ?? [])), ...choiceOf(removed, false) }
    return changedLinks('FK_ImageID', { links, shown }, choices, (FK_ImageID) => {
      const { ImageUrl, Image } = [...added, ...shown].find((photo) => photo.FK_ImageID === FK_ImageID) ?? {}
      return GalleryImage.addGalleryImage({ FK_ImageID, FK_GalleryID, ImageUrl, Image })
    })
  }

  return {
    /** Whether the album stands at the service with all it has, or was deleted there; nothing if that can't be read. */
    async isSettled(choices: ClassChoices, added: Photos) {
      if (!(await fetchAll(fetchAlbums, fetchLinks, fetchPhotos))) return undefined
      const made = stored()
      const isComplete = () => missingLinks(choices).length === 0 && missingPhotos(added, []).length === 0
      return !!made && (made.IsDeleted === true || (added.every(({ FK_ImageID }) => FK_ImageID) && isComplete()))
    },

    sendRecord: (values: AlbumValues) =>
      send(values, (CreateDate) => Gallery.addGallery({ ...place, CreateDate, ...values, FK_SemesterID: semesterID })),

    /** `shown` are the links that the editor shows as stored. */
    sendLinks: (choices: ClassChoices, shown?: readonly ClassLink[]) =>
      sendMissing({ fetch: fetchLinks, post: callPostGalleryClass }, () => missingLinks(choices, shown)),

    /** `removed` are the ids of pictures that the album had, `shown` the photos that the editor shows as stored. */
    sendPhotos: (added: Photos, removed: readonly number[], shown?: Photos) =>
      sendMissing({ fetch: fetchPhotos, post: callPostGalleryImages }, () =>
        withMark(missingPhotos(added, removed, shown)),
      ),
  }
}
