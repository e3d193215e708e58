import type { Draft } from '../../database/tables'
import {
  callGetGalleriesBySemesterID,
  callGetGalleryClassBySemesterID,
  callGetGalleryImageBySemesterID,
  callPostGallery,
  callPostGalleryClass,
  callPostGalleryImages,
} from '../../server/endpoints/gallery'
import { createPictureSender, createRecordSender } from '../../server/publishing'
import { upload_code } from '../../server/uploads'
import { Gallery } from '../../stores/gallery'
import { GalleryClass } from '../../stores/galleryClass'
import { GalleryImage, type GalleryImageRecord } from '../../stores/galleryImage'
import type { ClassEntry } from '../../stores/class'
import { GetCurrentDate } from '../../utils/dates'
import type { FileRecord } from '../../utils/files'

/** A photo that the album has, or one that the teacher has just picked. */
export type AlbumPhoto = GalleryImageRecord & { picked?: FileRecord }

export interface AlbumForm {
  Title: string
  FK_CategoryID: number
  CategoryName?: string | null
  classes: readonly ClassEntry[]
  photos: readonly AlbumPhoto[]
}

/** Where a new album belongs. */
type Origin = Pick<Draft<'Gallery'>, 'FK_SchoolID' | 'FK_CreatorUserID' | 'FK_SemesterID'>

/**
 * Saves the album of one editor: its pictures, its record, its classes and photos. What is still to be sent is found out
 * by comparing the form with what is stored, so that a save that was interrupted goes on where it stopped.
 */
export function createAlbumSender(origin: Origin, opened?: Draft<'Gallery'>) {
  const own = { ...origin, CreateDate: GetCurrentDate() }
  const semesterID = opened?.FK_SemesterID ?? origin.FK_SemesterID ?? 0
  /** What this editor has shown. Classes and photos that others have added meanwhile stay. */
  const shown = { classes: new Set<number>(), photos: new Set<number>() }

  const pictures = createPictureSender(upload_code.gallery)
  const sendAlbum = createRecordSender({
    post: callPostGallery,
    fetch: (userID, token) => callGetGalleriesBySemesterID(userID, token, semesterID),
  })
  const sendClasses = createRecordSender({
    post: callPostGalleryClass,
    fetch: (userID, token) => callGetGalleryClassBySemesterID(userID, token, semesterID),
  })
  const sendPhotos = createRecordSender({
    post: callPostGalleryImages,
    fetch: (userID, token) => callGetGalleryImageBySemesterID(userID, token, semesterID),
  })

  const storedAlbum = () => (opened ? (Gallery.GetByGalleryID(opened.GalleryID) ?? opened) : Gallery.GetCreated(own))

  const missingAlbum = ({ Title, FK_CategoryID, CategoryName }: AlbumForm) => {
    const stored = storedAlbum()
    if (!stored) return [Gallery.addGallery({ ...own, Title, FK_CategoryID, CategoryName })]
    const isSameCategory = stored.FK_CategoryID === FK_CategoryID
    if (isSameCategory && stored.Title === Title) return []
    return [{ ...stored, Title, ...(!isSameCategory && { FK_CategoryID, CategoryName }) }]
  }

  const missingClasses = ({ classes }: AlbumForm, FK_GalleryID: number) => {
    const links = GalleryClass.GetByGalleryID(FK_GalleryID)
    const isChosen = (id?: number) => classes.some(({ ClassID }) => ClassID === id)
    const isDropped = (id?: number | null) => !!id && shown.classes.has(id) && !isChosen(id)
    const added = classes.filter(({ ClassID }) => !links.some(({ FK_ClassID }) => FK_ClassID === ClassID))
    if (added.length === 0 && !links.some(({ FK_ClassID }) => isDropped(FK_ClassID))) return []
    return [
      ...links.map((link) => ({ ...link, IsDeleted: isDropped(link.FK_ClassID) })),
      ...added.map((Class) =>
        GalleryClass.addGalleryClass({ FK_ClassID: Class.ClassID, FK_GalleryID, CreateDate: GetCurrentDate(), Class }),
      ),
    ]
  }

  const missingPhotos = ({ photos }: AlbumForm, FK_GalleryID: number) => {
    const links = GalleryImage.GetByGalleryID(FK_GalleryID)
    const sent = photos.flatMap(({ picked }) => (picked && pictures.storedAs(picked.res.uri)) ?? [])
    const kept = new Set([...photos.map(({ FK_ImageID }) => FK_ImageID), ...sent.map(({ ImageID }) => ImageID)])
    const isDropped = (id?: number | null) => !!id && shown.photos.has(id) && !kept.has(id)
    const added = sent.filter(({ ImageID }) => !links.some(({ FK_ImageID }) => FK_ImageID === ImageID))
    if (added.length === 0 && !links.some(({ FK_ImageID }) => isDropped(FK_ImageID))) return []
    return [
      ...links.map((link) => ({ ...link, IsDeleted: isDropped(link.FK_ImageID) })),
      ...added.map((Image) =>
        GalleryImage.addGalleryImage({ FK_ImageID: Image.ImageID, FK_GalleryID, ImageUrl: Image.Url, Image }),
      ),
    ]
  }

  const remember = ({ classes, photos }: AlbumForm) => {
    classes.forEach(({ ClassID }) => shown.classes.add(ClassID))
    photos.forEach(({ FK_ImageID, picked }) => {
      const id = FK_ImageID ?? (picked && pictures.storedAs(picked.res.uri)?.ImageID)
      if (id) shown.photos.add(id)
    })
  }

  return {
    /** Notes what the form holds; whatever is taken out of it later is taken off the album. */
    remember,

    hasChanges(form: AlbumForm) {
      const id = storedAlbum()?.GalleryID
      if (!id || missingAlbum(form).length > 0 || form.photos.some(({ picked }) => picked)) return true
      return missingClasses(form, id).length > 0 || missingPhotos(form, id).length > 0
    },

    /** Answers what didn't reach the service; nothing when all did. */
    async save(form: AlbumForm, signal: AbortSignal): Promise<'pictures' | 'records' | undefined> {
      const arePicturesSent = await pictures.send(form.photos.flatMap(({ picked }) => picked ?? []), signal)
      remember(form)
      if (!arePicturesSent) return 'pictures'
      if (!(await sendAlbum(() => missingAlbum(form)))) return 'records'
      const id = storedAlbum()?.GalleryID
      if (!id) return 'records'
      const areLinked =
        (await sendClasses(() => missingClasses(form, id))) && (await sendPhotos(() => missingPhotos(form, id)))
      return areLinked ? undefined : 'records'
    },

    /** Takes the whole album away. */
    remove: () => sendAlbum(() => [{ ...storedAlbum(), IsDeleted: true }]),
  }
}
